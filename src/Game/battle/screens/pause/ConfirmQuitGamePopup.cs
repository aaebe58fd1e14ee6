namespace kwb.UI;

/// <summary>
/// Asks before a battle is given up. A chapter goes back to the wave's morning; every other mode goes back to the lobby.
/// Whoever quits the game itself is asked the same.
/// </summary>
public sealed class ConfirmQuitGamePopup : Panel
{
    private const int Surrendered = 2;

    /// <summary>Real seconds in which nobody has read the question: the window's cross was clicked twice.</summary>
    private const float NoticeTime = 0.8f;

    public Button _confirmButton = null!;
    public Label title = null!,
        descriptionText = null!;

    private float askedAt;
    private bool quitsGame;

    private static PlayMode Mode => GameDataManager.Instance.playMode;
    private static GameController Game => GameController.instance;
    private static bool IsInBattle => LevelManager.Current.IsAlive() && Game.CurrentState is not EndState;

    /// <summary>
    /// Whether the player would lose anything if the game ended now. By day a chapter is resumed as it stands, and a night whose
    /// last enemy has fallen is still won.
    /// </summary>
    public static bool IsAnythingAtStake =>
        IsInBattle
        && (!GameDataManager.IsCampaign || LevelManager.Current is { Phase: RunPhase.Night, IsNightOver: false });

    /// <summary>
    /// Asks a player who closes the window too, where he would lose the battle by it: only a chapter is resumed. Another press
    /// closes it, once he can have seen the question. See <see cref="Loop.AsksBeforeClosing"/>.
    /// </summary>
    public static bool AskBeforeClosing()
    {
        if (!IsInBattle || GameDataManager.IsCampaign)
            return false;
        var popups = UIUtils.SharedInstance;
        if (popups.isPopupActive<ConfirmQuitGamePopup>())
            return Clock.RealTime < popups.GetPopup<ConfirmQuitGamePopup>().askedAt + NoticeTime;
        if (Lobby.loadingScenePanel.Node.IsActive)
            return false;
        (Game.CurrentState as CombatState)?.OnPlayerLeft();
        popups.ShowPopup<ConfirmQuitGamePopup>(question => question.SetUp(quitsGame: true));
        return true;
    }

    public override void Show()
    {
        base.Show();
        askedAt = Clock.RealTime;
        SetUp(quitsGame: false);
    }

    /// <param name="quitsGame">Not only the battle.</param>
    public void SetUp(bool quitsGame)
    {
        this.quitsGame = quitsGame;
        LOCHelper.SetLOCTextAndFontByKey(title, quitsGame ? "MENU_SETTING_QUIT" : "INGAME_QUIT");
        LOCHelper.SetLOCTextAndFontByKey(
            _confirmButton.Node.GetInChildren<Label>()!,
            quitsGame ? "MENU_SETTING_QUIT" : "INGAME_QUIT_CONFIRM"
        );
    }

    public void ConfirmButtonListener()
    {
        Hide();
        if (quitsGame)
        {
            Loop.Quit();
            return;
        }
        SaveSystem.data.countContinueCP = 0;
        SaveSystem.Save();
        if (Mode != PlayMode.Normal)
            TitleScreenController.Instance.loadingScenePanel.Show();
        if (Mode == PlayMode.DailyChallenge)
        {
            Surrender();
            return;
        }

        // Leaving the pause state closes the menu and resumes.
        Game.ChangeState<CombatState>();
        if (Mode == PlayMode.Normal)
        {
            LevelManager.Current.Retreat();
            return;
        }
        PauseController.SharedInstance.UnPause();
        ControlMoveScene.MoveToTitleScreen();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _confirmButton.AddListener(ConfirmButtonListener);
        LOCHelper.SetLOCTextAndFontByKey(
            descriptionText,
            Mode switch
            {
                PlayMode.Normal => "INGAME_QUIT_WAVE",
                PlayMode.Trials => "INGAME_QUIT_BATTLE",
                PlayMode.GoldMine or PlayMode.MeteorFall => "INGAME_QUIT_HAUL",
                _ => "INGAME_QUIT_TRY",
            }
        );
    }

    [Template("Popups/ConfirmQuitGamePopup")]
    private static Node Build() =>
        Ui.Popup<ConfirmQuitGamePopup>(
            "INGAME_QUIT",
            popup =>
                Ui.Column(
                    Ui.Body(out popup.descriptionText),
                    Ui.Row(
                        Ui.Button(out popup.closeButton, "INGAME_QUIT_CANCEL", Tone.Neutral),
                        Ui.Button(out popup._confirmButton, "INGAME_QUIT_CONFIRM", Tone.Danger)
                    )
                ),
            closable: false,
            heading: (popup, label) => popup.title = label
        );

    private static void Surrender() =>
        Protocol_Set.Protocol_EndDailyChallenge_Request(
            0,
            LevelManager.Current.currentWave,
            MapInitializer.instance.EnemyKilled,
            Game.playerGold.Gold,
            HalvoTracking.Instance.game_session_id,
            Surrendered,
            _ =>
            {
                HalvoTracking.Instance.Track_Client_Reachability_Funnel_FTUE(FUNNEL_DEFAULT_STEP.GAME_FINISH);
                EventTracking.Instance.Track_Stage_End(SelectedMap.Stage, "surrender");
                ControlMoveScene.MoveToTitleScreen();
            },
            ControlMoveScene.MoveToTitleScreen
        );
}

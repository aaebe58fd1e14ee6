/*
 * Tells the player of a new account level and sums up the rewards of the levels gained since the
 * last time. The stored PlayerDataPrefabs.levelPlayer is the level last announced, and IsDue
 * compares it with the profile. AwaitNextLevel queues the popup until it is due, Show fixes the
 * span of levels, and Hide stores the announced level and queues the next wait. Nothing is stored
 * before Hide, so a popup that was not closed is still due.
 */
namespace kwb.UI;

/// <summary>Announces the account's new level, and what the levels passed have paid.</summary>
public sealed class LevelUpPanel : Panel
{
    // The places of the two in a level's rewards.
    private const int Gems = 0,
        Energy = 1;

    public Label levelText = null!,
        descriptionLevelText = null!,
        gemText = null!,
        energyText = null!;

    /// <summary>
    /// The level announced before this one, read in Show before Hide overwrites the stored value.
    /// </summary>
    private int lastLevel;

    /// <summary>The level on show. One that arrives meanwhile gets a popup of its own.</summary>
    private int newLevel;

    /// <summary>The profile has a level that the player has not been told of.</summary>
    public static bool IsDue => PlayerDataPrefabs.levelPlayer < Reached;

    /// <summary>
    /// An active popup that is fully transparent does not count as showing.
    /// </summary>
    public bool isShowing => Node.IsActive && canvasGroup.Alpha > 0;

    /// <summary>
    /// Capped, so that a profile beyond the highest level does not keep the popup due for ever.
    /// </summary>
    private static int Reached => Math.Min(GameDataManager.LoginData.level, Header.MAX_PLAYER_LEVEL);

    /// <summary>
    /// Leaves out the old level and includes the new: from 4 to 7 it gives 5, 6 and 7. The Max
    /// guards against a new level below the old one, as Range throws on a negative count.
    /// </summary>
    private IEnumerable<int> LevelsPassed => Enumerable.Range(lastLevel + 1, Math.Max(newLevel - lastLevel, 0));

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        AudioManager.Instance.PlaySound(SoundName.Account_LeveUp);
        (lastLevel, newLevel) = (PlayerDataPrefabs.levelPlayer, Reached);
        // Set after both levels are fixed, since the texts and the sums below are all worked out
        // from them.
        levelText.Text = $"{newLevel}";
        LOCHelper.SetTextAndLOCFont(descriptionLevelText, LOCHelper.Format("MENU_MISSION_REACHED_ADVENTURE", newLevel));
        (gemText.Text, energyText.Text) = (SumOf(Gems), SumOf(Energy));
        Lobby.TryLoadIAPValuePack(IAPValuePackType.Adventure);
    }

    public override void Hide()
    {
        // A second Hide, or one before the first Show, would otherwise store a stale level and
        // queue another wait.
        if (!Node.IsActive)
            return;
        // Stores the level that was shown, not Reached: if 8 arrives while 7 is on show, 7 is
        // stored and 8 is still due.
        PlayerDataPrefabs.levelPlayer = newLevel;
        CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.ACCOUNT_LEVEL] = newLevel;
        Lobby.crmPopupPanel.multiLevelUp = [.. LevelsPassed];
        Lobby.mainGameUI.SetValueCRM(CRMLocationCheckEnum.EXIT_LEVEL_UP, true);
        // Queued after the level is stored, so that IsDue no longer holds for the level just
        // announced.
        AwaitNextLevel(Lobby);
        base.Hide();
    }

    /// <summary>
    /// The level itself is the index into the config, and the reward's place the index into its
    /// list. A gap at any step gives null, which Sum skips, so amounts of 5, nothing and 10 make
    /// 15, and no config at all makes 0.
    /// </summary>
    private string SumOf(int reward) =>
        LOCHelper.Format(
            "LEVEL_UP_AMOUNT",
            LevelsPassed.Sum(level =>
                GameDataManager
                    .playerAccountLevelData?.config?.ElementAtOrDefault(level)
                    ?.reward?.ElementAtOrDefault(reward)
                    ?.value
            )
        );

    /// <summary>Due as the next scene opens, before a new chapter is announced, or when the town is next in view.</summary>
    [LobbySetUp]
    private static void AwaitNextLevel(TitleScreenController lobby) =>
        lobby.popupQueue.Enqueue(PopupTurn.LevelUp, () => lobby.levelUpPanel.Show(), when: () => IsDue);

    [Template("Popups/LevelUpPanel")]
    private static Node Build() =>
        Ui.Overlay<LevelUpPanel>(popup =>
                Ui.Column(
                        Ui.Ribbon("LEVEL_UP_TITLE"),
                        Ui.Stack(
                            600,
                            480,
                            Ui.Rays(760),
                            Ui.Glow(560),
                            Ui.Picture("Account/Laurel").At(Spot.Centre, 0, -40),
                            Ui.Icon("Account/Crest", 400).With(Ui.Title(out popup.levelText).TextScale(2.2f)).Bobbing(8)
                        ),
                        Ui.Title(out popup.descriptionLevelText).TextScale(0.72f),
                        Ui.Row(
                            Prize(ResourceType.Gem, out popup.gemText),
                            Prize(ResourceType.Energy, out popup.energyText)
                        ),
                        Ui.Spacer(16),
                        Ui.Button(out var onwards, "LEVEL_UP_ONWARDS", Tone.Confirm)
                            .Means(Role.Onward)
                            .Set<Button>(_ => popup.closeButton = onwards)
                    )
                    .Width(960)
                    .At(Spot.Centre, 0, 80)
                    .PopsIn()
            )
            .Hidden();

    private static Node Prize(ResourceType currency, out Label amount) =>
        Ui.IconFrame(Theme.IconOf(currency), currency == ResourceType.Gem ? Tone.Epic : Tone.Primary, 230)
            .With(Ui.Number(out amount).At(Spot.BottomRight, -14, 6));

    // Nothing in the game calls what follows.

    public void SetCloseCallback(Action? closeCB) => closeCallback = closeCB;
}

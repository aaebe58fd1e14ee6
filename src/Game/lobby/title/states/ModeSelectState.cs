namespace kwb.TitleScreen;

/// <summary>Where the lobby rests, until the player sets out for the selected chapter.</summary>
public sealed class ModeSelectState : TitleScreenState
{
    public const int EnergyCost = 5;

    /// <summary>The server was told of a journey, and may still believe in it.</summary>
    private bool isMisled;

    /// <summary>What setting out takes now.</summary>
    public static int Price => GameDataManager.userEnergyData is { isStagePaid: true } ? 0 : EnergyCost;

    public override void Enter()
    {
        if (!UIUtils.SharedInstance.isPopupActive<DailyChallengePanel>())
            owner.modeSelectPanel.Show();
        owner.loadingPanel.Hide();
    }

    public override void Exit() => owner.modeSelectPanel.Hide();

    public void OnPlayAtCheckPoint()
    {
        var chosen = SelectedMap.Stage;
        if (GameDataManager.userEnergyData?.energy >= Price)
            this.SendChange<UserEnergyDataResponse>(Protocol_Set.Protocol_PlayMainStage_Request, SetOut);

        // He may have chosen to stay meanwhile, or another chapter.
        bool IsWanted() => owner.travelPrompt.active && SelectedMap.Stage == chosen;

        void SetOut(UserEnergyDataResponse answer)
        {
            // The server keeps the unused session for the next battle.
            if (!IsWanted())
                return;
            // The energy has paid for this session, so the battle is reported under it.
            HalvoTracking.Instance.KeepGameSession(answer.data.gameSessionID);
            // Not before: the next start would drop the town of whoever had closed the game at the question.
            owner.loadingPanel.OnLoad();
            isMisled = true;
            Select(chosen.stageID, Leave, owner.travelPrompt.Refresh);
        }

        void Leave()
        {
            if (IsWanted())
                owner.ChangeState<LoadingState>();
            else
                TakeBack();
        }
    }

    /// <summary>Also once both answers to a journey were lost: the next start would lead there, and drop the town.</summary>
    private void TakeBack()
    {
        if (isMisled && !this.IsSending)
            Select(LevelManager.Current.currentStageID, () => isMisled = false);
    }

    /// <summary>Tells the server where the player is: a start resumes only the battle of that chapter.</summary>
    private void Select(int stageID, Action done, Action? failed = null)
    {
        var stage = GameDataManager.LoginData.dataStage;
        var earlier = stage.idStageSelect;
        stage.idStageSelect = stageID;
        this.SendChange<LoginDataResponse>(
            (success, fail) => Protocol_Set.Protocol_UpdateProfile_Request(GameDataManager.LoginData, success, fail),
            _ => done(),
            failed
        );
        stage.idStageSelect = earlier;
    }

    protected override void OnCreate()
    {
        owner.modeSelectStartButton.AddListener(OnPlayAtCheckPoint);
        owner.travelPrompt.Stayed.Add(TakeBack);
    }
}

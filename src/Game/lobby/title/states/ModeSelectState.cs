namespace kwb.TitleScreen;

/// <summary>Where the lobby rests, until the player sets out for the selected chapter.</summary>
public sealed class ModeSelectState : TitleScreenState
{
    public const int EnergyCost = 5;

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
        if (GameDataManager.userEnergyData?.energy >= Price)
            this.SendChange<UserEnergyDataResponse>(Protocol_Set.Protocol_PlayMainStage_Request, SetOut);

        void SetOut(UserEnergyDataResponse answer)
        {
            // He may have chosen to stay meanwhile; the server keeps the unused session for the next battle.
            if (!owner.travelPrompt.active)
                return;
            // The energy has paid for this session, so the battle is reported under it.
            HalvoTracking.Instance.KeepGameSession(answer.data.gameSessionID);
            // Not before: the next start would drop the town of whoever had closed the game at the question.
            var profile = GameDataManager.LoginData;
            profile.dataStage.idStageSelect = SelectedMap.Stage.stageID;
            this.SendChange<LoginDataResponse>(
                (done, failed) => Protocol_Set.Protocol_UpdateProfile_Request(profile, done, failed),
                _ => { }
            );
            owner.ChangeState<LoadingState>();
        }
    }

    protected override void OnCreate() => owner.modeSelectStartButton.AddListener(OnPlayAtCheckPoint);
}

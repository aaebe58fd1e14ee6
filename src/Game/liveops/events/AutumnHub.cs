namespace kwb.UI.LiveOpsLottery;

/// <summary>The harvest festival, which has no board: its tokens come from signing in and from missions.</summary>
public sealed class AutumnHub : LiveOpsGeneralPanel
{
    [Template("Popups/AutumnHub")]
    private static Node Build() =>
        Build<AutumnHub>(
            SeasonLook.Autumn,
            hub => new("SEASON_TAB_SIGN_IN", TabItem.TabType.Signin, hub.SignInPage(out var header), header),
            hub =>
                new(
                    "SEASON_TAB_MISSIONS",
                    TabItem.TabType.Mission,
                    LiveOpsGeneralMission.Build(out hub.mission, hub.Look),
                    new()
                )
        );
}

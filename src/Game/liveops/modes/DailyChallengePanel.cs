namespace kwb.UI.DailyChallenge;

/// <summary>The day's challenge, with its buffs and rewards.</summary>
// TODO(liveops/later): a stand-in. Its battles also lack their buff button, MapInitializer.buffBtn.
public sealed class DailyChallengePanel : UnbuiltPopup
{
    public Button? startDailyChallenge;
}

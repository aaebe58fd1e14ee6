namespace kwb;

/// <summary>The tab that leads to the challenge modes.</summary>
// TODO(liveops/later): an empty stand-in. The server keeps its tab locked.
public sealed class ModeChallengePanel : Panel
{
    public Button? dailyEventBtn,
        DailyChallengeBtn,
        farmBtn;

    public static Node Build() => Ui.Panel<ModeChallengePanel>(_ => Ui.Layer());

    /// <summary>Stops the highlight that would compete with a guide's hand.</summary>
    public void CancelSuperAnimation() { }
}

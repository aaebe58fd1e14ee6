namespace kwb.UI;

/// <summary>Shows the panel of its node for a while, unasked.</summary>
public sealed class AutoShowPanel : Component
{
    /// <summary>Real seconds until it shows, and then until it hides.</summary>
    public float startTime,
        duration;

    protected override void OnFirstFrame() => Run(ShowAndHide(Node.Require<Panel>()));

    private IEnumerator<Wait> ShowAndHide(Panel panel)
    {
        yield return Wait.RealSeconds(startTime);
        panel.Show();
        yield return Wait.RealSeconds(duration);
        panel.Hide();
    }
}

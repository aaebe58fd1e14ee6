namespace kwb.UI;

/// <summary>Holds the app's version in a label that only a developer's tools bring to light.</summary>
public sealed class ShowVersionText : Component
{
    public Label tmp = null!;

    protected override void OnFirstFrame()
    {
        tmp.Text = LOCHelper.Format("UI_VERSION", AppInfo.Version);
        this.Hide();
    }
}

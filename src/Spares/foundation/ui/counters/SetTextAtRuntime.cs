namespace kwb.UI;

/// <summary>Shows a fixed text from its first frame on.</summary>
public sealed class SetTextAtRuntime : Component
{
    public Label tmp = null!;
    public string text = "";

    protected override void OnFirstFrame() => tmp.Text = text;
}

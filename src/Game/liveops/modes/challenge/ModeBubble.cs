namespace kwb.UI.DailyChallenge;

/// <summary>A bubble at the button that opened it. A touch anywhere but on the two takes it away.</summary>
public abstract class ModeBubble : Component, IPassing
{
    /// <summary>Canvas units from the button's middle.</summary>
    private const float Lift = 90;

    public Callout callout = null!;

    private Component? opener;

    public bool IsOpenAt(Component button) => Node.IsActive && opener == button;

    public void Close() => this.Hide();

    protected void OpenAt(Component button, bool hangs = false)
    {
        opener = button;
        callout.PointAt(button.Node.Box().ScreenBounds.Center, Lift, hangs);
    }

    protected override void OnFrame()
    {
        if (
            Input.Click.WasPressed
            && !callout.card.Contains(Input.Pointer)
            && opener?.Node.Box().Contains(Input.Pointer) != true
        )
            Close();
    }
}

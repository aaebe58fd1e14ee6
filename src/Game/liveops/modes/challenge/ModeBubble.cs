namespace kwb.UI.DailyChallenge;

/// <summary>A bubble at the button that opened it. A touch anywhere but on the two takes it away.</summary>
public abstract class ModeBubble : Component
{
    public Box bubble = null!;

    private Component? opener;

    public bool IsOpenAt(Component button) => Node.IsActive && opener == button;

    /// <param name="offset">Canvas units from the button to the middle of the bubble's lower edge.</param>
    protected void OpenAt(Component button, Vector2 offset)
    {
        opener = button;
        this.Show();
        Position = button.Position + offset;
        BlockInfo.KeepOnCanvas(bubble, Position);
    }

    protected override void OnFrame()
    {
        if (
            Input.Click.WasPressed
            && !bubble.Contains(Input.Pointer)
            && opener?.Node.Box().Contains(Input.Pointer) != true
        )
            this.Hide();
    }
}

namespace kwb;

/// <summary>A hint that the next touch takes away.</summary>
public sealed class SideKickToastUnlock : Component
{
    public Label text = null!;

    protected override void OnFrame()
    {
        if (Input.IsPointerDown)
            this.Hide();
    }

    public static Node Build(out SideKickToastUnlock built) =>
        Ui.Piece(out built, toast => Ui.Bubble(Ui.Small(out toast.text)).Width(300)).Hidden();
}

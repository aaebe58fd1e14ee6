namespace kwb;

/// <summary>Says when a locked slot opens.</summary>
public sealed class SideKickToastUnlock : Toast
{
    public Label text = null!;

    public static Node Build(out SideKickToastUnlock built) =>
        Ui.Piece(out built, toast => Ui.Bubble(Ui.Small(out toast.text)).Width(300)).Hidden();
}

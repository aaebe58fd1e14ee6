namespace kwb.UI;

/// <summary>A line that tells of a bonus, lit once it has been earned and locked before.</summary>
public sealed class PerkRow : Component
{
    private static readonly Color Earned = Color.Hex(0xc6ecb4);

    public Label text = null!;
    public Image bg = null!;
    public Node lockMark = null!;

    public void Set(string line, bool isEarned)
    {
        LOCHelper.SetTextAndLOCFont(text, line);
        text.Color = isEarned ? Theme.Ink : Theme.SoftInk;
        bg.Color = isEarned ? Earned : Theme.DeepPaper;
        lockMark.SetActive(!isEarned);
    }

    /// <param name="lead">Stands before the text.</param>
    public static Node Build(out PerkRow built, Node lead) =>
        Ui.Piece(
            out built,
            row =>
                Ui.Well(Ui.Row(lead, Ui.Small(out row.text).Left(), row.lockMark = Ui.Icon("Icons/Lock", 52)).Gap(16))
                    .As(out row.bg)
                    .Pad(16, 12)
        );
}

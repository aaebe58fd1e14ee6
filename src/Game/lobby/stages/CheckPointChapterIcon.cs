namespace kwb.UI;

/// <summary>The mark of one check-point: a full star once it is reached.</summary>
// TODO(lobby/later): the button, glow and cleared look that the check-point picker needs.
public sealed class CheckPointChapterIcon : Component
{
    public Image star = null!;

    public static Node Build() => Ui.Piece<CheckPointChapterIcon>(mark => Ui.Icon(out mark.star, size: 64));

    public void Active(bool enableBtn) => star.Sprite = Art.Get("Icons/Star");

    public void Deactive(bool enableBtn) => star.Sprite = Art.Get("Icons/StarEmpty");
}

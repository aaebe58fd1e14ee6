/*
 * Shows a check-point in one of three looks, and sets with the look whether it takes taps and
 * glows. The public methods each pick a look and leave the switching to Draw, which keeps the
 * looks exclusive. A newly built mark shows the empty star.
 */
namespace kwb.UI;

/// <summary>The mark of one check-point: out of reach, reached, or left behind.</summary>
public sealed class CheckPointChapterIcon : Component
{
    public Button click = null!;
    public Node img_glow = null!,
        img_ON = null!,
        img_OFF = null!,
        img_Clear = null!;

    public void Active(bool enableBtn)
    {
        // Deactive does not do this, so a hidden mark stays hidden there.
        Node.Show();
        Draw(img_ON, enableBtn, glows: enableBtn);
    }

    /// <summary>
    /// Taps are separate from the look: with true, the mark is still drawn as off, without glow,
    /// but can be tapped.
    /// </summary>
    public void Deactive(bool enableBtn) => Draw(img_OFF, enableBtn, glows: false);

    private void Draw(Node look, bool takesTaps, bool glows)
    {
        click.Enabled = takesTaps;
        img_glow.SetActive(glows);
        // The look is compared by reference, so it has to be one of these three nodes; the other
        // two are hidden.
        foreach (var each in (Node[])[img_ON, img_OFF, img_Clear])
            each.SetActive(each == look);
    }

    public static Node Build(float size = 64) =>
        Ui.Piece<CheckPointChapterIcon>(mark =>
            Ui.Stack(
                    size,
                    size,
                    mark.img_glow = Ui.Glow(size * 1.6f).Hidden(),
                    mark.img_OFF = Ui.Icon("Icons/StarEmpty", size),
                    mark.img_ON = Ui.Icon("Icons/Star", size).Hidden(),
                    mark.img_Clear = Ui.Icon("Lobby/Flag", size).Hidden()
                )
                .Clickable(out mark.click)
        );

    // Nothing in the game calls what follows.

    public void SetClear() => Draw(img_Clear, takesTaps: true, glows: true);
}

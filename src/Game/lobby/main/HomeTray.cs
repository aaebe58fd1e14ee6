/*
 * Builds the popup into which HomeButtons.Arrange moves the buttons that found no room in a
 * column. The tray keeps no list of its own: it holds what Arrange last placed under the grid, and
 * Arrange hides it when nothing is left over.
 */
namespace kwb.UI;

/// <summary>Holds the home buttons for which the sides have no room. Any tap closes it.</summary>
public sealed class HomeTray : Panel, IBrowsingPopup
{
    /// <summary>
    /// Also caps the columns that Arrange sets from the number of folded buttons: three make one
    /// row of three, six make a row of four and one of two.
    /// </summary>
    public const int MostInRow = 4;

    public Node grid = null!;

    /// <summary>
    /// In a wide window the card moves 66 units left (-132 to -198), just as the button that opens
    /// it does (-98 to -164); change both together.
    /// </summary>
    public static Node Build() =>
        Ui.Panel<HomeTray>(tray =>
                Ui.Layer(
                    Ui.Shade()
                        .Tinted(Theme.Night.WithAlpha(0.45f))
                        .Clickable(out var outside, "closeTray")
                        .Means(Role.Outside)
                        .Set<Button>(button => button.Reacts = false)
                        .Set<Box>(_ => tray.defaultCloseBtn = outside),
                    Ui.Card(
                            Tone.Dark,
                            tray.grid = Ui.Grid(MostInRow, HomeButton.Width + 16, HomeButton.Height + 16).Hug()
                        )
                        .Pad(new Padding(24, 72, 24, 32))
                        .With(Ui.CloseButton(out var cross, "Close").Set<Box>(_ => tray.closeButton = cross))
                        .With(Ui.Picture("Ui/Tail").Tinted(Tone.Dark).On(Spot.BottomRight, -44, -11))
                        .Hug()
                        .At(Spot.BottomRight, -132, 430)
                        .InWideWindow(Spot.BottomRight, -198, 430)
                        .PopsIn()
                )
            )
            .OverBars()
            .Hidden();
}

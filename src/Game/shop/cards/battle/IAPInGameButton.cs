/*
 * Shows a package's icon and caption and opens its popup at a tap; the package's Init calls SetUp,
 * which leaves the icon hidden until ShowIcon.
 */
namespace kwb;

/// <summary>The icon of an <see cref="IAPInGamePackage"/>.</summary>
public sealed class IAPInGameButton : Component
{
    public Label nameText = null!;
    public Button btn = null!;

    public void SetUp(IAPInGamePackage package)
    {
        nameText.Text = LOCHelper.GetLOCText(package.packageName);
        // A click skips the bundling and the new ShowTime that an automatic opening gets.
        btn.AddListener(() => package.ShowPopup(isBanner: false, isClick: true));
        this.Hide();
    }

    public static Node Build(out IAPInGameButton icon, string picture) =>
        Ui.Piece(
            out icon,
            made =>
                Ui.RoundButton(out made.btn, picture, Tone.Gold, 104)
                    .With(Ui.Number(out made.nameText).TextScale(0.6f).On(Spot.Bottom))
        );
}

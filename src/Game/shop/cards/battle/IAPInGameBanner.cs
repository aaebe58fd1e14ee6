/*
 * Shows a package's caption on a button that opens the package's popup; SetUp, called from the
 * package's Init, wires the tap and leaves the strip hidden until the package shows it.
 */
namespace kwb;

/// <summary>The strip that an <see cref="IAPInGamePackage"/> shows for a moment in place of its icon.</summary>
public sealed class IAPInGameBanner : Component
{
    public Label nameText = null!;
    public Button btn = null!;

    public void SetUp(IAPInGamePackage package)
    {
        nameText.Text = LOCHelper.GetLOCText(package.packageName);
        btn.AddListener(() =>
        {
            if (ReportNameOf(package.iAPTypeOffer) is { } name)
                IAPInGamePackage.Report(name, "click_banner");
            package.ShowPopup(isBanner: true, isClick: true);
        });
        this.Hide();
    }

    /// <summary>
    /// Null means that no report is sent from here. The range follows the enum's numeric order, so
    /// a kind placed between its two ends goes unreported here too.
    /// </summary>
    private static string? ReportNameOf(IAPTypeOffer kind) =>
        kind switch
        {
            IAPTypeOffer.DayTimeAdsCard => "DayAds",
            >= IAPTypeOffer.TowerPackage and <= IAPTypeOffer.SuperCrewPackage => null,
            _ => $"{kind}",
        };

    public static Node Build(out IAPInGameBanner banner) =>
        Ui.Piece(out banner, made => Ui.Button(out made.btn, out made.nameText, Tone.Teal).Size(140, 80));
}

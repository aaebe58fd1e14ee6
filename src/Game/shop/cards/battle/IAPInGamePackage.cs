/*
 * Switches one offer between icon, banner strip and popup, and reports how the popup was opened.
 * Init wires both parts and hides them; afterwards IAPInGameOffer.Refresh decides through Show or
 * Hide what is visible. Subclasses say when the offer is ready and extend ShowPopup to open their
 * own popup, whose closing calls Refresh again.
 */
namespace kwb;

/// <summary>One thing that the <see cref="IAPInGameOffer"/> sells, with its icon, its banner and its popup.</summary>
public abstract class IAPInGamePackage : Component
{
    private const float BannerSeconds = 5;

    /// <summary>The key of its caption.</summary>
    public string packageName = "";
    public IAPInGameButton button = null!;
    public IAPInGameBanner banner = null!;

    /// <summary>
    /// How the popup last opened; Show passes it on for a placement that is neither icon nor
    /// banner.
    /// </summary>
    private bool _isBanner;

    public abstract IAPTypeOffer iAPTypeOffer { get; }

    /// <summary>When it last opened by itself.</summary>
    public DateTime ShowTime { get; private set; }

    public static void Report(string kind, string action) =>
        HalvoTracking.Instance.Track_Client_Popup($"{kind}_Popup_IAP_in_game", action);

    public abstract bool IsReady();

    public void Init()
    {
        button.SetUp(this);
        banner.SetUp(this);
        Hide();
    }

    public void Show(IAP_INGAME_PLACEMENT placement)
    {
        if (!IsReady())
            Hide();
        else if (placement == IAP_INGAME_PLACEMENT.ICON)
            ShowIcon();
        else if (placement == IAP_INGAME_PLACEMENT.BANNER)
            ShowBanner();
        else
            ShowPopup(_isBanner, isClick: false);
    }

    public void ShowIcon() => ShowParts(icon: true, strip: false);

    /// <summary>
    /// The strip is passing: after 5 seconds the offer's Refresh decides anew, which can bring the
    /// icon back in its place.
    /// </summary>
    public void ShowBanner()
    {
        ShowParts(icon: false, strip: true);
        GameController.instance.StartDelayMethod(BannerSeconds, Offer.Refresh);
    }

    public void Hide() => ShowParts(icon: false, strip: false);

    public virtual void ShowPopup(bool isBanner, bool isClick)
    {
        _isBanner = isBanner;
        if (!isClick)
        {
            // Set before Bundle, which compares these times to choose the package that gives way.
            ShowTime = Clock.LocalNow;
            if (!Offer.Bundle(this))
            {
                Hide();
                return;
            }
            ShowBanner();
        }
        Report(
            $"{iAPTypeOffer}",
            !isClick ? "auto"
                : isBanner ? "click_banner"
                : "click_icon"
        );
        // The strip makes way for the popup. After a click on the strip no part is left showing
        // until a Refresh brings back the icon.
        banner.Hide();
    }

    protected static IAPInGameOffer Offer => GameController.instance.iapInGameOffer;

    /// <summary>
    /// The package's own node is active only along with one of its parts, so hiding both takes the
    /// whole package off the column.
    /// </summary>
    private void ShowParts(bool icon, bool strip)
    {
        Node.SetActive(icon || strip);
        button.Node.SetActive(icon);
        banner.Node.SetActive(strip);
    }

    /// <param name="name">Names its icon after "Cards/Icon" and, in capitals, its caption after "CARD_ICON_".</param>
    public static Node Build<T>(out T package, string name)
        where T : IAPInGamePackage, new() =>
        Ui.Piece(
            out package,
            made =>
            {
                made.packageName = $"CARD_ICON_{name.ToUpperInvariant()}";
                return Ui.Stack(
                        140,
                        120,
                        IAPInGameButton.Build(out made.button, $"Cards/Icon{name}"),
                        IAPInGameBanner.Build(out made.banner)
                    )
                    .Hidden();
            }
        );
}

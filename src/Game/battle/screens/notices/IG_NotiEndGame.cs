namespace kwb.UI;

/// <summary>An end-of-wave banner that flies its wood to the top bar and pays it.</summary>
public sealed partial class IG_NotiEndGame : Banner
{
    public WoodLoanFlight loanFlight = null!;

    /// <summary>Seconds that the top bar counts up.</summary>
    public float animationDuration = 1;

    /// <summary>The flying number lies beside the banner, so that it can outstay it.</summary>
    public static Node Build(out IG_NotiEndGame built, TopUI bar) =>
        Ui.Layer(
            Ui.Piece(out built, banner => banner.Compose(null)),
            WoodLoanFlight.Build(out built.loanFlight, bar, startBelowTop: 580)
        );
}

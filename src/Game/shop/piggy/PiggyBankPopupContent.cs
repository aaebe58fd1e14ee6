/*
 * Draws how full a bank is: a bar between its smallest and largest gem counts, and a gem label
 * that slides to the end of the fill. SetUp does all the work and can be called again at any time,
 * as the popup does on each draw. The bar jumps to its new value at once, while the label takes a
 * fifth of a second to follow.
 */
namespace kwb.UI.NewPiggyBank;

/// <summary>The gauge of a piggy bank, with the gems that it holds riding on the fill.</summary>
public sealed class PiggyBankPopupContent : Component
{
    private const float SlideSeconds = 0.2f;

    public Image _fillProgress = null!;
    public Label _minGemValueTxt = null!,
        _maxGemValueTxt = null!,
        _currentGemValueTxt = null!;

    /// <summary>Spans twice the fill, so that its middle lies over the fill's end.</summary>
    public Box _followFillObject = null!;

    /// <summary>What is shown without a bank.</summary>
    public float _progress = 0.6f;
    public int _minValue = 160,
        _maxValue = 320;

    public void SetUp(PiggyBankUserData? data, bool animation)
    {
        // Progress comes in percent and the bar takes a fraction, so 100 becomes 1. Without data,
        // the fallback of 0.6 is used.
        var fill = _fillProgress.Fill = data?.CurrentProgress / 100 ?? _progress;
        (_minGemValueTxt.Text, _maxGemValueTxt.Text) = ($"{data?.MinGem ?? _minValue}", $"{data?.MaxGem ?? _maxValue}");
        // Only the fill decides here, not the gem count. Without data, the label keeps its last
        // text and colour.
        if (data is not null)
            (_currentGemValueTxt.Text, _currentGemValueTxt.Color) =
                fill >= 1
                    ? (LOCHelper.GetLOCText("PIGGY_COMPLETE"), Theme.ColorOf(Tone.Gold))
                    : ($"{data.CurrentGem}", Color.White);

        var follower = _followFillObject;
        // An earlier slide that is still running would pull the same anchor towards its old
        // target.
        Tween.CancelAll(follower);
        // The right anchor goes to twice the fill: at 0.6 it is 1.2, so a box that starts at 0 has
        // its middle at 0.6.
        var slide = Tween
            .To(
                follower,
                () => follower.AnchorMax.X,
                x => follower.AnchorMax = follower.AnchorMax.WithX(x),
                2 * fill,
                SlideSeconds
            )
            .InRealTime();
        // Completing the slide puts the label in its final place without movement.
        if (!animation)
            slide.Complete();
    }

    public static Node Build(out PiggyBankPopupContent gauge, float width) =>
        Ui.Piece(
            out gauge,
            made =>
                Ui.Stack(
                    width,
                    180,
                    Ui.Bar(out made._fillProgress, Tone.Teal, 48).At(Spot.Centre, 0, -6),
                    Ui.Layer(Ui.Amount(out made._currentGemValueTxt, "Currency/1").Width(300).At(Spot.Top))
                        .As(out made._followFillObject),
                    Ui.Number(out made._minGemValueTxt).TextScale(0.8f).At(Spot.BottomLeft, 0, 8),
                    Ui.Number(out made._maxGemValueTxt).TextScale(0.8f).At(Spot.BottomRight, 0, 8)
                )
        );
}

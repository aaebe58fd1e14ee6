/*
 * Swells the title and settles it back, then grows the choices from nothing, each tween lasting
 * one beat.
 */
namespace kwb.UI;

/// <summary>The entrance of a choice: the title swells, and then the controls spring up.</summary>
public sealed class PowerupMenuTween : UITweener
{
    private const float Beat = 0.15f;

    public Node levelTxt = null!,
        choiceGroup = null!;
    public Group plate = null!;

    public override void Show()
    {
        // Zeroes the choices' scale first, so a repeated showing springs up again instead of
        // starting at full size.
        Hide();
        Play(
            Tween
                .Sequence(this)
                .Then(levelTxt.ScaleTo(1.5f, Beat).Eased(Ease.OutQuad))
                .Then(levelTxt.ScaleTo(1, Beat).Eased(Ease.OutBack))
                .Then(choiceGroup.ScaleTo(1, Beat).Eased(Ease.OutBack))
                .With(plate.FadeTo(1, Beat))
        );
    }

    public override void Hide() => choiceGroup.LocalScale = Vector2.Zero;

    public override void SetOff() { }
}

/*
 * Scales its node between the start scale, which it takes on creation, and 1, easing only the
 * growth. With both start scales left at 1 there is no change to see.
 */
namespace kwb;

/// <summary>Grows from a start scale to full size, and back.</summary>
public sealed class ScaleTween : UITweener
{
    public Ease easeType = Ease.Linear;
    public float startScaleX = 1,
        startScaleY = 1;

    public override void Show() => Play(Node.ScaleTo(1, duration).Eased(easeType));

    public override void Hide() => Play(Node.ScaleTo(new Vector2(startScaleX, startScaleY), duration));

    public override void SetOff() => Hide();

    protected override void OnCreate() => Node.LocalScale = new Vector2(startScaleX, startScaleY);
}

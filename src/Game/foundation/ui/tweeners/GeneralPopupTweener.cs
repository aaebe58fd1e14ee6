/*
 * Grows its node from scale zero to full size along a curve when shown; hiding and switching off
 * do nothing here.
 */
namespace kwb;

/// <summary>Springs up from nothing.</summary>
public sealed class GeneralPopupTweener : UITweener
{
    public Curve animationCurve = Theme.Pop;

    public override void Show()
    {
        Node.LocalScale = Vector2.Zero;
        Play(Node.ScaleTo(1, duration).Eased(animationCurve));
    }

    public override void Hide() { }

    public override void SetOff() { }
}

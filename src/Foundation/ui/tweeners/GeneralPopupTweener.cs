namespace kwb;

/// <summary>Springs up from nothing; without a duration it is simply there.</summary>
public sealed class GeneralPopupTweener : UITweener
{
    public Curve animationCurve = Theme.Pop;

    public override void Show()
    {
        if (duration == 0)
            return;
        Node.LocalScale = Vector2.Zero;
        Play(Node.ScaleTo(1, duration).Eased(animationCurve));
    }

    public override void Hide() { }

    public override void SetOff() { }
}

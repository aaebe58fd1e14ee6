namespace kwb;

/// <summary>Springs up from nothing after a delay, in game time.</summary>
public sealed class ItemRewardPopupTweener : UITweener
{
    /// <summary>Seconds.</summary>
    public float delayTime = 0.5f;
    public Curve animationCurve = Theme.Pop;

    public override void Show()
    {
        Node.LocalScale = Vector2.Zero;
        this.StartDelayMethod(delayTime, () => Node.ScaleTo(1, duration).Eased(animationCurve));
    }

    public override void Hide() { }

    public override void SetOff() { }
}

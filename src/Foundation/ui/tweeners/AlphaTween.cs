namespace kwb.UI;

/// <summary>Fades the group of its node in and out.</summary>
public sealed class AlphaTween : UITweener
{
    private Group canvasGroup => Node.Require<Group>();

    public override void Show() => Play(canvasGroup.FadeTo(1, duration));

    public override void Hide() => Play(canvasGroup.FadeTo(0, duration));

    public override void SetOff() => canvasGroup.Alpha = 0;
}

namespace kwb.UI.Farm;

/// <summary>Switches its node's animator off, as at the end of a clip.</summary>
public sealed class FarmAnimationController : Component
{
    public void CloseUpAnimator() => Node.Require<Animator>().Enabled = false;

    protected override void OnCreate() => Node.Require<Animator>().Ended.Add(_ => CloseUpAnimator());
}

namespace kwb;

/// <summary>Hides the revive flash when it has played.</summary>
public sealed class ReviveEffect : Component
{
    protected override void OnEnable() => this.StartDelayMethod(1.5f, Node.Hide);
}

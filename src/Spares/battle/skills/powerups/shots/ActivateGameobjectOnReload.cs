namespace kwb;

/// <summary>Shows a node at every reload.</summary>
public sealed class ActivateGameobjectOnReload : HeroEffect
{
    public Node obj = null!;

    protected override void OnFirstFrame() => Hero.ammo.OnReload.Add(obj.Show, this);
}

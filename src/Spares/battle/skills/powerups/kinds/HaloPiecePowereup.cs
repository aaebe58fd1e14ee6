namespace kwb.PowerupSystem;

/// <summary>One piece of a halo. The first brings the holder, which counts it.</summary>
public sealed class HaloPiecePowereup : Powerup
{
    public Node haloManagerPrefab = null!;

    protected override void Apply(Node target)
    {
        if (target.GetInChildren<HaloHolder>() is { } holder)
            holder.CollectPiece();
        else
            haloManagerPrefab.Copy(target).LocalPosition = Vector2.Zero;
    }
}

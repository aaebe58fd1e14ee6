namespace kwb.UI;

/// <summary>Holds the gun of one entry of a <see cref="GunMenu"/>.</summary>
public sealed class GunEntry : DataUIBinding<GunData>
{
    public override void Refresh() { }
}

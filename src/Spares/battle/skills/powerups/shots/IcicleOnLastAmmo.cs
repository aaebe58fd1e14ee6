/*
 * Takes a number of icicles from a pool when the last bullet leaves and sends each off in its own
 * random direction.
 */
namespace kwb.PowerupSystem;

/// <summary>The last bullet lets icicles loose.</summary>
public sealed class IcicleOnLastAmmo : HeroEffect
{
    public Node iciclePrefab = null!;
    public int numIcicles;

    protected override void OnFirstFrame()
    {
        Pool(iciclePrefab, 10);
        WhenLastBulletLeaves(Release);
    }

    private void Release()
    {
        for (var i = 0; i < numIcicles; i++)
        {
            var icicle = Take(iciclePrefab, Hero.Position);
            // Set before Show, since a reused icicle may still hold old values.
            icicle.Get<SeekEnemy>()?.player = Hero.Node;
            icicle.Get<MoveComponent2D>()?.vector = Chance.Direction;
            icicle.Show();
        }
    }
}

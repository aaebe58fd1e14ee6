/*
 * Listens for thunder hits and, where the struck node is burning, shows a pooled explosion there
 * and shakes the camera, adding a shaker on first need if the template set none.
 */
namespace kwb.PowerupSystem;

/// <summary>Thunder makes a burning enemy explode.</summary>
public sealed class ExplosionOnBurningThunder : HeroEffect
{
    public Node explosionPrefab = null!;
    public ExplosionShake2D? cameraShaker;

    protected override void OnFirstFrame()
    {
        Pool(explosionPrefab, 5);
        When(ThunderGenerator.ThunderHitEvent, OnThunder);
    }

    private void OnThunder(object? sender, object? args)
    {
        if (args is not Node struck || !BurnSystem.SharedInstance.IsBurning(struck))
            return;
        Take(explosionPrefab, struck.Position).Show();
        (cameraShaker ??= Node.Add<ExplosionShake2D>()).Shake();
    }
}

/*
 * Rolls a chance at each thunder hit and, on success, refills ammunition and spawns a pooled
 * effect on this node.
 */
namespace kwb.PowerupSystem;

/// <summary>Thunder strikes may refill the magazine, with a crackle on the hero.</summary>
public sealed class AmmoOnThunder : HeroEffect
{
    public Node staticPrefab = null!;
    public string staticObjectPoolTag = "";
    public float chanceToActivate;
    public int ammoRefillAmount;

    protected override void OnFirstFrame()
    {
        // The pool is filled under its tag before the first strike can ask for it.
        ObjectPooler.SharedInstance.AddObject(staticObjectPoolTag, staticPrefab, 5);
        Node.LocalPosition = Vector2.Zero;
        When(ThunderGenerator.ThunderHitEvent, OnThunder);
    }

    private void OnThunder(object? sender, object? struck)
    {
        if (!Chance.Roll(chanceToActivate))
            return;
        Hero.ammo.GainAmmo(ammoRefillAmount);
        // When the pool yields nothing, only the effect is skipped.
        ObjectPooler.SharedInstance.Spawn(staticObjectPoolTag, Position)?.SetParent(Node);
    }
}

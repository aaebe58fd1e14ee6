/*
 * Takes requests for lightning and death rays through one shared instance; each call returns at
 * once, with nothing pooled, drawn or hurt.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class ThunderGenerator
{
    public static ThunderGenerator SharedInstance { get; } = new();

    public void PoolLightning() { }

    public void PoolDeathRayEffect() { }

    public void GenerateAtDeathRay(
        AIComponent target,
        ProjectileRecipe recipe,
        Vector2 startPoint,
        Vector2 aimingPoint
    ) { }

    /// <summary>
    /// The chain and discharge arguments are not read, so their values make no difference here.
    /// </summary>
    public void GenerateLightning(
        Node from,
        AIComponent target,
        ProjectileRecipe recipe,
        string poolTag,
        bool isChain,
        float rateExplosionDischarge,
        float damageMultipleExplosionDischarge,
        float radiusExplosionDischarge
    ) { }

    public void GenerateEffectOnly(Node target) { }
}

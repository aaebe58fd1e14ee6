/*
 * Replaces the base attack with a bolt from firePoint, and makes the node grow with the mushroom
 * bonus. The search radius is the recipe's areaSize, which projectileSizeMod alters, instead of
 * the base class's fixed reach.
 */
namespace kwb;

/// <summary>Strikes the closest enemy with evolved chain lightning.</summary>
public class EvoLightningAttackSummon : SkillEvoSummon
{
    /// <summary>Where the lightning starts.</summary>
    public Node firePoint = null!;
    public Particles? particleSystem;

    private MushroomWatch mushroomBonus = new();

    protected override void Prepare() => ThunderGenerator.SharedInstance.PoolLightningEvo();

    protected override bool Attack()
    {
        var recipe = GetProjectileRecipe();
        // Returning false keeps the base class from playing motion and sound.
        if (AIController.SharedInstance.GetClosestAI(Position, recipe.areaSize) is not { } target)
            return false;
        particleSystem?.Play();
        ThunderGenerator.SharedInstance.GenerateLightning(
            firePoint,
            target,
            recipe,
            ThunderEffects.EvolvedLightning,
            isChain: false
        );
        return true;
    }

    protected override void OnLateFrame()
    {
        // Scales only on a change, so the 0.3 second motion is not restarted each frame.
        if (mushroomBonus.Changed())
            Node.ScaleTo(mushroomBonus.Growth, 0.3f);
    }
}

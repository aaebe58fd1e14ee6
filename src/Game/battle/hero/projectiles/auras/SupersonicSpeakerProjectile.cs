/*
 * Supplies the evolved skill's numbers to the inherited refreshes, and runs both again in any late
 * frame where the mushroom watch reports a change.
 */
namespace kwb;

/// <summary>The evolved guitar's aura, which also swells with the hero's mushroom.</summary>
public class SupersonicSpeakerProjectile : StatAuraProjectile
{
    private EvoSkill? skillData;
    private MushroomWatch bonusMushroom = new();

    protected override (int, float, float, float)? Record =>
        skillData is { } skill ? (skill.id, skill.bulletSize, skill.damageMultiplier, skill.interval) : null;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        // Data of another type gives null here, which makes Record null and both refreshes idle.
        skillData = recipe.originalData as EvoSkill;
        base.SetUpPrivateData(recipe, direction, position);
    }

    protected override void OnLateFrame()
    {
        if (!bonusMushroom.Changed())
            return;
        RefreshSize();
        RefreshDamage();
    }
}

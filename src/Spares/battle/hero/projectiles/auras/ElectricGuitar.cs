/*
 * Reads size, damage multiplier, interval and slow from an ActiveSkill, the first three by current
 * level. SetUpPrivateData chooses that skill before the base set-up runs; the first frame then
 * scales the node to its current size and refreshes the damage.
 */
namespace kwb;

/// <summary>The electric guitar's wall of sound.</summary>
public class ElectricGuitar : StatAuraProjectile
{
    private ActiveSkill? skillData;

    protected override float Slow => 1 + (skillData?.slowPercentage ?? 0);

    protected override (int, float, float, float)? Record =>
        skillData is { } skill
            ? (
                skill.id,
                skill.listBulletSize.AtLevel(OnGameCurrentLevel),
                skill.listDamageMultiplier.AtLevel(OnGameCurrentLevel),
                skill.listInterval.AtLevel(OnGameCurrentLevel)
            )
            : null;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        // The building table's skill of the same id wins over the recipe's own record. A recipe
        // with other data leaves skillData as it was.
        if (recipe.originalData is ActiveSkill record)
            skillData =
                BuildingConfigs.ShareInstance?.buildingDictionary.GetValueOrDefault(record.id)?.activeSkill ?? record;
        base.SetUpPrivateData(recipe, direction, position);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (CurrentSize is { } current)
            Node.ScaleTo(current, 0.3f);
        RefreshDamage();
    }
}

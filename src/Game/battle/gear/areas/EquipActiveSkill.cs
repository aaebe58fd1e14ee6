namespace kwb.Equipment;

/// <summary>An aura that travels with the hero. Any copy but the amulet's first doubles all radiation damage.</summary>
public class EquipActiveSkill : Rune
{
    /// <summary>Its damage and owner come from the hero, and its size is scaled by the hero's stats.</summary>
    public ProjectileRecipe data;
    public Projectile _projectile = null!;

    protected override void Init()
    {
        if (!IsTier(GearId.GlowstoneAmulet, GearId.ExcellentTier))
        {
            Replace<EquipActiveSkill>(GearId.GlowstoneAmulet, GearId.ExcellentTier);
            Join(player.radiationBuffs, 2);
        }
        Shine();

        // The aura keeps the numbers that it is given, and the hero grows by day.
        WhenNightFalls(Shine);
    }

    private void Shine()
    {
        var recipe = data;
        recipe.damage = Attack() * player.radiationBuffDamage;
        recipe.size = Sized(data.size) * player.radiationBuffRange;
        recipe.ai_owner = player;
        _projectile.SetUpPrivateData(recipe, Vector2.Zero, Position);
    }
}

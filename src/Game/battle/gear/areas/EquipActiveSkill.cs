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
            player.radiationBuffDamage = 2;
        }
        data.damage = Attack() * player.radiationBuffDamage;
        data.size = Sized(data.size) * player.radiationBuffRange;
        data.ai_owner = player;
        _projectile.SetUpPrivateData(data, Vector2.Zero, Position);
    }
}

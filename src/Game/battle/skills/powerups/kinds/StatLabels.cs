/*
 * Maps stats to localisation keys, which StatPowerup looks up to write a card's lines.
 */
namespace kwb;

/// <summary>The text keys of the stats that power-up descriptions name.</summary>
public static class StatLabels
{
    /// <summary>
    /// A stat without an entry is still changed by its power-up but gets no line on the card, so a
    /// new stat that should show needs a key here. The values are keys and not display text; they
    /// are resolved each time a description is read, not when this table is built.
    /// </summary>
    public static readonly IReadOnlyDictionary<StatType, string> Labels = new Dictionary<StatType, string>
    {
        [StatType.FireRate] = "fire_rate_label",
        [StatType.ReloadRate] = "reload_rate_label",
        [StatType.MaxAmmo] = "max_ammo_label",
        [StatType.BulletDamage] = "bullet_damage_label",
        [StatType.SummonDamage] = "summon_damage_label",
        [StatType.SummonAttackSpeed] = "summon_attack_speed_label",
        [StatType.Projectiles] = "projectiles_label",
        [StatType.ProjectileSpeed] = "projectile_speed_label",
        [StatType.ProjectileSize] = "projectile_size_label",
        [StatType.Knockback] = "knockback_label",
        [StatType.MoveSpeed] = "move_speed_label",
        [StatType.WalkSpeed] = "walk_speed_label",
        [StatType.Spread] = "spread_label",
        [StatType.Bounce] = "bounce_label",
        [StatType.Piercing] = "piercing_label",
        [StatType.MaxHP] = "max_hp_label",
        [StatType.CharacterSize] = "character_size_label",
        [StatType.PickupRange] = "pickup_range_label",
        [StatType.VisionRange] = "vision_range_label",
    };
}

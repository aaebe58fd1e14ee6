/*
 * Adds to MountConfig the values that depend on the player's progress, worked out at each call
 * from server_data and the configuration in MountsManager. Nothing is cached, so once
 * MountsManager.BindData has put new progress in place, the next redraw shows it. The screens read
 * their figures, prices and conditions here, and the attack and health values come together in
 * WithRunes.
 */
namespace kwb;

/// <summary>A mount's figures and prices, as far as the player has brought it.</summary>
public static class MountProgress
{
    private static MountsManager Mounts => MountsManager.ShareInstance;

    extension(MountConfig mount)
    {
        // Null if no skill has the mount's skill_id; Strikes is then false.
        public MountSkill? skill => Mounts.congfig.skills.Find(skill => skill.id == mount.skill_id);
        public Sprite? preview => Art.Find($"mount_{mount.id}");
        public Sprite? shard_preview => MountsManager.GetShardSprite(mount.id);
        // The evolution level carries the lock: below 0 is locked, 0 is unlocked without a step
        // taken.
        public bool IsLocked => mount.GetEvolveLevel() < 0;
        public bool IsRidden => mount.id == Mounts.congfig.equiped;

        /// <summary>Its skill hits enemies, so its attack counts for something. A gallop reaches none.</summary>
        public bool Strikes => mount.skill is { area_size: > 0 };
        // Prices are indexed by the level they lead to, entry 0 being the unlocking. With 7
        // entries, level 5 has a next step (6 < 7) and level 6 has none.
        public bool HasNextStep => mount.GetEvolveLevel() + 1 < Mounts.congfig.evolve_cost.Count;

        /// <summary>Or be unlocked, if it is locked.</summary>
        public bool CanEvolve => mount.HasNextStep && mount.server_data.shard >= mount.GetShardCostEvolve();
        public bool CanLevelUp => !mount.IsLocked && Mounts.congfig.mount_token >= mount.GetTokenCostLevelup();

        public int GetLevel() => mount.server_data.current_level;

        public int GetEvolveLevel() => mount.server_data.current_evolve;

        // Without any runes. MountsManager.BindData passes this figure of the ridden mount to the
        // global stats as their base.
        public int GetCurrentAtkBase() => Maths.Round(mount.server_data.atk_base);

        public int GetNextLevelAttackBase() => Maths.Round(mount.server_data.atk_next_level);

        public int GetHPBase() => Maths.Round(mount.server_data.hp_base);

        public int GetNextLevelHPBase() => Maths.Round(mount.server_data.hp_next_level);

        public int GetAtkValue() => mount.WithRunes(mount.GetCurrentAtkBase(), StatType.BulletDamage);

        public int GetHPValue() => mount.WithRunes(mount.GetHPBase(), StatType.MaxHP);

        public int GetNextLevelAttackValue() => mount.WithRunes(mount.GetNextLevelAttackBase(), StatType.BulletDamage);

        public int GetNextLevelHPValue() => mount.WithRunes(mount.GetNextLevelHPBase(), StatType.MaxHP);

        // The price of going from the present level to the next.
        public int GetTokenCostLevelup() => Mounts.congfig.TokensAfter(mount.GetLevel());

        /// <summary>0 after the last step.</summary>
        public int GetShardCostEvolve() => Mounts.congfig.evolve_cost.ElementAtOrDefault(mount.GetEvolveLevel() + 1);

        /// <summary>With what all mounts add to it, and this one's own steps.</summary>
        private int WithRunes(int value, StatType stat)
        {
            // Adds up the runes of the steps taken; a step without a template or without a
            // MountStatsRune adds nothing. Max turns the -1 of a locked mount into 0, as Range
            // throws on a negative count.
            var own = Enumerable
                .Range(1, Math.Max(mount.GetEvolveLevel(), 0))
                .SelectMany(step =>
                    Templates.Find($"{MountRune.Folder}{mount.id}_{step}")?.Get<MountStatsRune>()?.statChanges ?? []
                )
                .Where(change => change.type == stat)
                .Sum(change => change.value);
            // The mount's own shares are added together before they multiply. For a value of 100,
            // a global factor of 1.2 and own changes of 0.05 and 0.1, that gives 100 * 1.2 * 1.15
            // = 138.
            return Maths.Round(value * Mounts.global_stats[stat].GetEquipmentBonusValue() * (1 + own));
        }
    }
}

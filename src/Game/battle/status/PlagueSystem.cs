namespace kwb;

/// <summary>
/// A stacking poison that grows with the main base's level and may burst from the dead. Its kills are nobody's. A record is visited once a
/// second but ages half a second: the durations and intervals of its callers are tuned to that.
/// </summary>
public class PlagueSystem : FactoryPoolBase
{
    private const float TickSeconds = 0.5f;

    /// <summary>The damage factor by the main base's level.</summary>
    public List<float> base_on_main = [0, 1, 2, 3];

    private readonly StatusRoster<PlagueInstance> infected = new(Cleanup);
    private Routine? ticking;

    public static PlagueSystem SharedInstance => Scene.Sole<PlagueSystem>()!;

    private static IG_Battle_Bonus.PlagueBonus Bonus => Town.Bonus.plagueBonus;

    public void ApplyImpact(AIComponent target, int burnDamage, float duration, float interval)
    {
        ticking ??= Run(StatusActions.Every(Wait.Seconds(TickSeconds), () => infected.TickNextGroup(Tick)));
        var damage = Maths.Round(
            base_on_main.AtLevel(LevelManager.Current.mainBuilding.current_buildding_level) * burnDamage
        );
        if (infected.Find(target.Node) is { } plague)
            UpdateImpacts(plague, damage, duration);
        else if (Bonus.die_immediately > 0 && target.enemyType == EnemyType.Mob && Chance.Roll(Bonus.die_immediately))
        {
            AutoKill(target);
            Explosion(target);
        }
        else
            Infect(
                target,
                new()
                {
                    damage = damage,
                    remainingDuration = duration,
                    interval = interval,
                }
            );
    }

    public void AutoKill(AIComponent target) => target.Execute();

    /// <summary>Rolls for a burst that hurts and infects the enemies around a dead one.</summary>
    public void Explosion(AIComponent dead)
    {
        if (Bonus.explosion_percent <= 0 || !Chance.Roll(Bonus.explosion_percent))
            return;
        ObjectPooler.SharedInstance.Spawn(
            StatusEffects.PlagueExplosion,
            dead.Position,
            new Vector2(Bonus.explosion_area)
        );
        var damage = Maths.Round(GunUtility.GetPlayerDamage(Battlefield.Hero) * Bonus.damage_percent_projectile);
        AIController.SharedInstance.ActionOnEnemiesInArea(
            dead.Position,
            Bonus.explosion_area,
            enemy =>
            {
                enemy.enemyHealth.Hurt(-Bonus.explosion_damage * damage, from_collision: true);
                if (!enemy.enemyHealth.isDead)
                    ApplyImpact(enemy, damage, Bonus.global_duration, 1);
            }
        );
    }

    public override void PoolOnBattle(int index) =>
        PreloadPools(index, 10, StatusEffects.PlagueExplosion, StatusEffects.Plague);

    private static void UpdateImpacts(PlagueInstance plague, int damage, float duration)
    {
        Weaken(plague);
        if (Bonus.stack < 1)
            (plague.damage, plague.remainingDuration) = (damage, duration);
        else if (plague.stack < Bonus.stack)
        {
            plague.damage += damage;
            plague.remainingDuration = duration / 2;
            plague.target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.PLAGUE, ++plague.stack);
        }
    }

    // A killing bite rolls for the explosion through the unit's death, like any other.
    private static bool Tick(PlagueInstance plague)
    {
        plague.remainingDuration -= TickSeconds;
        if ((plague.tickTimer += TickSeconds) >= plague.interval)
        {
            plague.tickTimer = 0;
            plague.health.Hurt(-plague.damage, from_collision: true);
        }
        return plague.remainingDuration > 0;
    }

    private static void Cleanup(PlagueInstance plague)
    {
        plague.target.is_plague = false;
        plague.target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.PLAGUE, 0);
        plague.target.AddIncreaseReciveDamage(-plague.weakness);
    }

    private void Infect(AIComponent target, PlagueInstance plague)
    {
        if (!infected.Add(target.enemyHealth, plague, StatusEffects.Plague))
            return;
        target.is_plague = true;
        target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.PLAGUE, plague.stack);
        Weaken(plague);
    }

    private static void Weaken(PlagueInstance plague)
    {
        var weakness = MathF.Max(Bonus.weakness, 0);
        plague.target.AddIncreaseReciveDamage(weakness - plague.weakness);
        plague.weakness = weakness;
    }

    private sealed class PlagueInstance : StatusRecord
    {
        public int damage,
            stack = 1;
        public float remainingDuration,
            interval,
            tickTimer;

        /// <summary>What it has added to the bullet damage that the unit takes.</summary>
        public float weakness;
    }
}

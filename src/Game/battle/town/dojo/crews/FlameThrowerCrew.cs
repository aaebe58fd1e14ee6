/*
 * Rolls on impact to set the target burning, and on death lays a damaging area where the crew
 * fell; Town.Bonus holds the figures for both.
 */
namespace kwb;

/// <summary>A flame thrower; with its runes, hits may set enemies alight and its fall leaves a blaze.</summary>
public sealed class FlameThrowerCrew : CrewController
{
    public const string BlazePool = "PF_OnDeath_FlameThrower_Molotov";
    private const float BlazeInterval = 0.5f;

    public override void ProjectileImpactEnemyEvent(AIComponent target)
    {
        var bonus = Town.Bonus;
        // The burn bonus is added to 1: at 0.5 the flame gets 1.5 times GetDamage().
        if (Chance.Roll(bonus.FlameThrower_ChanceToBurn))
            FlameSystem.SharedInstance.Flame(
                target.enemyHealth,
                GetDamage() * (1 + bonus.FlameThrower_BurnMultiplierDamage),
                bonus.FlameThrower_BurnTime,
                null,
                true,
                Color.Black
            );
    }

    public override void OnDeath(IAI? sender)
    {
        base.OnDeath(sender);
        var bonus = Town.Bonus;
        // A timer of 0 means no blaze.
        if (bonus.FlameThrower_OnDeath_Molotov_Timer <= 0)
            return;
        // Here the bonus is the whole factor, so 0.5 gives half of GetDamage().
        var damage = GetDamage() * bonus.FlameThrower_OnDeath_Molotov_Damage;
        HarmfulHelper.Spawn_AOEIntervalHarmful(
            Position,
            damage,
            bonus.FlameThrower_OnDeath_Molotov_AOE,
            bonus.FlameThrower_OnDeath_Molotov_Timer,
            BlazeInterval,
            null,
            BlazePool
        );
    }
}

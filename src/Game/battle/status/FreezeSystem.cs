/*
 * Halts enemies for a time and deals frost damage. Freeze files a record in the roster and stops
 * the unit; one shared routine then melts all records. However a record ends, by time, Free, death
 * or the unit being hidden, the roster calls RemoveFreeze to set the unit going again, except
 * while the scene unloads. IcyBlast freezes nobody: it hurts an area and hands survivors to
 * ChillSystem.
 */
namespace kwb;

/// <summary>Holds enemies in ice.</summary>
public class FreezeSystem : FactoryPoolBase
{
    public const string InflictFreezeEvent = "FreezeSystem.InflictFreezeEvent";
    private const float TickSeconds = 0.1f;
    private const float ChampionResistance = 10;

    /// <summary>An icy blast's damage, as a share of the main base's hit points.</summary>
    private const float BlastShare = 0.01f;

    public readonly StatMod durationMod = new();

    private readonly StatusRoster<FreezeTarget> freezeTargets = new(RemoveFreeze);
    private Routine? ticking;

    public static FreezeSystem SharedInstance => Scene.Sole<FreezeSystem>()!;

    /// <summary>Frost damage grows with the town: it is a share of the main base's hit points.</summary>
    public static void Frostbite(AIComponent enemy, float share) =>
        enemy.enemyHealth.Hurt(
            -share * LevelManager.Current.mainBuilding.GetMaxBuildingHP(),
            new Color(0, 0, 1, 1),
            from_collision: true
        );

    public bool IsFrozen(AIComponent target) => freezeTargets.Has(target.Node);

    public void Free(AIComponent target) => freezeTargets.Free(target.Node);

    /// <summary>On a frozen enemy it can only lengthen the freeze, and <paramref name="onFinish"/> is dropped.</summary>
    public void Freeze(AIComponent target, float duration, Action? onFinish = null)
    {
        // Started by the first freeze and then kept: a second routine would melt every record
        // twice as fast.
        ticking ??= Run(StatusActions.Every(Wait.Seconds(TickSeconds), () => freezeTargets.TickAll(Melt)));
        var isChampion = target.Node.Tag.Contains("Champion");
        // The modifier is applied after the division, so a champion's 3 seconds go into it as 0.3.
        var seconds = durationMod.Modify(isChampion ? duration / ChampionResistance : duration);
        if (freezeTargets.Find(target.Node) is { } frozen)
        {
            // With 2 seconds left, a new freeze of 1 changes nothing, and one of 3 leaves 3.
            frozen.remainingTime = MathF.Max(frozen.remainingTime, seconds);
            return;
        }
        var freeze = new FreezeTarget { remainingTime = seconds, onFinish = onFinish };
        // Add refuses a unit that is off the field; it is then not halted, and onFinish never
        // runs.
        if (
            freezeTargets.Add(target.enemyHealth, freeze, isChampion ? StatusEffects.LargeFreeze : StatusEffects.Freeze)
        )
            ApplyFreeze(target);
    }

    /// <summary>Hurts the enemies around one, and chills the others.</summary>
    public void IcyBlast(AIComponent centre)
    {
        var bonus = Town.Bonus.chillBonus;
        if (!bonus.active_icy_blast)
            return;
        ObjectPooler.SharedInstance.Spawn(
            StatusEffects.IcyBlast,
            centre.Position,
            new Vector2(bonus.radius_icy_blast * 1.5f)
        );
        AIController.SharedInstance.ActionOnEnemiesInArea(
            centre.Position,
            bonus.radius_icy_blast,
            enemy =>
            {
                Frostbite(enemy, BlastShare);
                // Death is checked after Frostbite, which may just have killed the enemy. The
                // centre takes the damage, too, but no chill.
                if (enemy != centre && !enemy.enemyHealth.isDead)
                    ChillSystem.SharedInstance.ApplyImpact(enemy);
            }
        );
    }

    public override void PoolOnBattle(int index) =>
        PreloadPools(index, 2, StatusEffects.Freeze, StatusEffects.LargeFreeze, StatusEffects.IcyBlast);

    /// <summary>
    /// The routine's beat is shared, so a freeze begun between two ticks loses its first 0.1
    /// seconds early.
    /// </summary>
    private static bool Melt(FreezeTarget freeze) => (freeze.remainingTime -= TickSeconds) > 0;

    /// <summary>
    /// The record has already left the roster, and onFinish comes last, so a callback can freeze
    /// the same unit anew without this undoing it.
    /// </summary>
    private static void RemoveFreeze(FreezeTarget freeze)
    {
        freeze.target.is_freeze = false;
        freeze.target.ResumeAfterAttack();
        freeze.target.animator.Speed = 1;
        freeze.onFinish?.Invoke();
    }

    private void ApplyFreeze(AIComponent target)
    {
        target.is_freeze = true;
        target.StopAgent();
        target.animator.Speed = 0;
        this.PostNotification(InflictFreezeEvent, target.Node);
    }

    private sealed class FreezeTarget : StatusRecord
    {
        public float remainingTime;
        public Action? onFinish;
    }
}

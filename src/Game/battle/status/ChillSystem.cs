namespace kwb;

/// <summary>Slows enemies in stacks; with the icy strike, a full stack ends in a spike that freezes.</summary>
public class ChillSystem : FactoryPoolBase
{
    /// <summary>An icy spike's damage, as a share of the main base's hit points.</summary>
    private const float SpikeShare = 0.2f;

    private readonly StatusRoster<ChillTarget> chillTargets = new(ResetChill);
    private Routine? ticking;

    public static ChillSystem SharedInstance => Scene.Sole<ChillSystem>()!;

    private static IG_Battle_Bonus.ChillBonus Bonus => Town.Bonus.chillBonus;

    /// <summary>The share of its speed that this takes away.</summary>
    public float ShareOf(AIComponent target) => MathF.Min(chillTargets.Find(target.Node)?.slow ?? 0, 1);

    /// <summary>Adds a stack. The speed follows at the next tick.</summary>
    public void ApplyImpact(AIComponent target)
    {
        ticking ??= Run(TickLoop(Bonus.interval));
        if (chillTargets.Find(target.Node) is { } chill)
            UpdateImpacts(chill);
        else
            AddNewChillTarget(target);
    }

    public void IcySpike(AIComponent target)
    {
        target.is_chill = false;
        ObjectPooler.SharedInstance.Spawn(StatusEffects.IcyBlast, target.Position, new Vector2(target.size));
        FreezeSystem.Frostbite(target, SpikeShare);
        if (!target.enemyHealth.isDead)
            FreezeSystem.SharedInstance.Freeze(target, Bonus.freeze_ice_strike_time);
    }

    public override void PoolOnBattle(int index) => PreloadPools(index, 20, StatusEffects.Chill);

    private static void ResetChill(ChillTarget chill)
    {
        chill.target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.CHILL, 0);
        chill.target.UpdatePace();
        chill.target.is_chill = false;
    }

    private void AddNewChillTarget(AIComponent target)
    {
        var chill = new ChillTarget { slow = Bonus.global_slow_per_stack, duration = Bonus.global_duration };
        if (!chillTargets.Add(target.enemyHealth, chill, StatusEffects.Chill))
            return;
        target.is_chill = true;
        target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.CHILL, chill.stack);
    }

    private void UpdateImpacts(ChillTarget chill)
    {
        if (chill.stack < Bonus.global_stack)
            chill.target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.CHILL, ++chill.stack);
        // By the cards of the moment: one that is picked at night also works on those who are chilled already.
        (chill.slow, chill.duration) = (chill.stack * Bonus.global_slow_per_stack, Bonus.global_duration);
        if (!Bonus.active_icy_strike || chill.stack < Bonus.global_stack)
            return;
        IcySpike(chill.target);
        chill.slow = chill.duration = 0;
    }

    private IEnumerator<Wait> TickLoop(float interval)
    {
        var tick = Tick;
        yield return Wait.EndOfFrame;
        yield return Wait.For(StatusActions.Every(Wait.Seconds(interval), () => chillTargets.TickAll(tick)));

        bool Tick(ChillTarget chill)
        {
            if (chill.duration <= 0)
                return false;
            chill.target.UpdatePace();
            chill.duration -= interval;
            return true;
        }
    }

    private sealed class ChillTarget : StatusRecord
    {
        /// <summary>The share of its speed that is taken away.</summary>
        public float slow;
        public float duration;
        public int stack = 1;
    }
}

/*
 * Keeps a boss's summoned escorts near it and aimed at its target. Init summons the first ones and
 * starts TopUp, which replaces losses, while OnStep steers those listed. Summon's callback fills
 * listEnemy, which the other methods share. Each entry pairs a unit with its life number, because
 * a pooled unit can come back as another enemy.
 */
namespace kwb;

/// <summary>Keeps a few summoned mobs on a leash around a boss, and sets them on the boss's target.</summary>
public sealed class SkillEscortSpawner : Component
{
    private const int FirstEscorts = 2;
    private const float FirstSpread = 3;
    private const float EscortShare = 0.33f;

    /// <summary>The leash for a while after an escort has strayed.</summary>
    private const float ShortLeash = 5;
    private const float ShortLeashTime = 2.5f;

    private readonly List<(AIComponent Unit, int Life)> listEnemy = [];
    private SkillCast? cast;
    private Routine? coroutineSpawnEnemy;
    private float shortLeashUntil;

    /// <summary>Starts a new escort; an earlier one is let off the leash.</summary>
    public void Init(SkillCast newCast)
    {
        cast = newCast;
        listEnemy.Clear();
        shortLeashUntil = 0;
        for (var i = 0; i < FirstEscorts; i++)
            Summon(cast, FirstSpread);
        coroutineSpawnEnemy?.Stop();
        coroutineSpawnEnemy = Run(TopUp(cast));
    }

    protected override void OnStep()
    {
        if (cast?.Caster is not { targetMove: { } target } boss)
            return;
        foreach (var entry in listEnemy)
        {
            if (!Serves(entry))
                continue;
            // Worked out anew for each escort, so one that strays also shortens the leash for
            // those after it in this pass.
            var (escort, isShort) = (entry.Unit, Clock.Time < shortLeashUntil);
            var leash = isShort ? ShortLeash : cast.Skill.spread;
            var hasStrayed = escort.Position.DistanceTo(boss.Position) > leash;
            escort.ForceTargetMove = hasStrayed ? null : target;
            if (!hasStrayed)
                continue;
            // The nearest point on the leash circle: with a leash of 5, an escort 8 away walks 3
            // towards the boss.
            escort.agent?.Destination = boss.Position + leash * boss.Position.DirectionTo(escort.Position);
            // Straying from the short leash does not extend its time.
            if (!isShort)
                shortLeashUntil = Clock.Time + ShortLeashTime;
        }
    }

    protected override void OnDisable()
    {
        foreach (var entry in listEnemy.Where(Serves))
            entry.Unit.ForceTargetMove = null;
        listEnemy.Clear();
        cast = null;
    }

    private static bool Serves((AIComponent Unit, int Life) entry) =>
        entry.Unit.IsActive && entry.Unit.Life == entry.Life;

    private IEnumerator<Wait> TopUp(SkillCast order)
    {
        while (true)
        {
            // Whole seconds, at least one, so the loop cannot spin: 2.9 waits 2, and 0.4 waits 1.
            yield return Wait.Seconds(Math.Max((int)order.Skill.cooldown, 1));
            listEnemy.RemoveAll(static entry => !Serves(entry));
            // One summon per wait: two left call for a third, three for none.
            if (listEnemy.Count <= FirstEscorts)
                Summon(order, order.Skill.spread);
        }
    }

    private void Summon(SkillCast order, float spread) =>
        order.Summon(
            order.Caster.Position + spread * Chance.InCircle,
            EscortShare,
            escort =>
            {
                escort.skill_range = 1;
                escort.baseMaxMoveSpeed = order.Caster.baseMaxMoveSpeed;
                escort.PlayAnim(EnemyClips.Spawn);
                listEnemy.Add((escort, escort.Life));
            }
        );
}

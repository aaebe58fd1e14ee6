namespace kwb;

/// <summary>
/// The one host of all enemy skills: it finds the routine for a skill id and runs it. A skill outlives its caster, but
/// not the night. Whatever a routine puts on the map or changes for a while it holds with <c>using</c> (see
/// <see cref="Prop"/>), so stopping the routines is all the clearing up there is.
/// </summary>
public sealed class SkillEnemySummon : Component
{
    [ProcessWide]
    private static readonly SkillTable Skills = EnemyBossSkills.Register(EnemyMobSkills.Register(new SkillTable()));

    /// <summary>Called as an enemy begins to use a skill.</summary>
    public readonly Signal<SkillCast> onCast = new();

    private readonly Dictionary<(AIComponent Caster, int Life, int SkillId), Routine> lastingCasts = [];

    public static SkillEnemySummon Instance => Scene.Sole<SkillEnemySummon>()!;

    public static IEnumerable<int> KnownIds => Skills.Ids.Append(EnemySkillIds.Cataclysm);

    /// <summary>Counts the times that the field was cleared.</summary>
    public int Clearings { get; private set; }

    public void ActiveSkill(EnemySkill skill, AIComponent? caster, Node? target)
    {
        if (!Battlefield.IsNight)
            return;
        if (skill.id == EnemySkillIds.Cataclysm)
            Run(EnemyBossSkills.Cataclysm(LevelManager.Current!.spawn_zones[0].Position, skill.size, skill.damage));
        else if (caster is not null && Skills.Find(skill.id) is { } routine)
        {
            var cast = new SkillCast(this, skill, caster, target);
            onCast.Invoke(cast);
            routine(cast);
        }
    }

    public void RunUnlessLasting(SkillCast cast, Func<SkillCast, IEnumerator<Wait>> routine)
    {
        var key = (cast.Caster, cast.Caster.Life, cast.Skill.id);
        if (lastingCasts.GetValueOrDefault(key) is not { IsRunning: true })
            lastingCasts[key] = Run(routine(cast));
    }

    /// <summary>Stops every running skill.</summary>
    public void KillAllEnemies()
    {
        Clearings++;
        StopAllRoutines();
        lastingCasts.Clear();
    }
}

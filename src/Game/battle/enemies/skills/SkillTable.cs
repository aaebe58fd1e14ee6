namespace kwb;

/// <summary>Which routine each enemy skill id runs.</summary>
public sealed class SkillTable
{
    private readonly Dictionary<int, Action<SkillCast>> routines = [];

    public IEnumerable<int> Ids => routines.Keys;

    public Action<SkillCast>? Find(int id) => routines.GetValueOrDefault(id);

    /// <summary>A skill that acts at once.</summary>
    public SkillTable Add(Action<SkillCast> routine, params int[] ids)
    {
        foreach (var id in ids)
            routines.Add(id, routine);
        return this;
    }

    /// <summary>A skill that takes time; it runs on the skill host.</summary>
    public SkillTable Timed(Func<SkillCast, IEnumerator<Wait>> routine, params int[] ids) =>
        Add(cast => cast.Run(routine(cast)), ids);

    /// <summary>A skill that stays with its caster, who cannot begin it again while it lasts.</summary>
    public SkillTable Lasting(Func<SkillCast, IEnumerator<Wait>> routine, params int[] ids) =>
        Add(cast => cast.Host.RunUnlessLasting(cast, routine), ids);
}

namespace kwb.Stats;

/// <summary>A named number: the root of a general stat kit. The battle's own stats are <see cref="StatMod"/>s.</summary>
public class Stat
{
    public string StatName { get; set; } = "";
    public virtual float StatBaseValue { get; set; }
    public virtual float StatValue => StatBaseValue;
}

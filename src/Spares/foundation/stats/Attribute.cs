/*
 * Adds two parts to the inherited base value: one set by ScaleStat, one summed from linkers. A
 * change in a linker runs UpdateLinkers, which stores the new sum and reports the change.
 */
namespace kwb.Stats;

/// <summary>A stat whose base also grows with a level and with other stats.</summary>
public class Attribute : StatModifiable, IStatScalable, IStatLinkable
{
    private readonly List<StatLinker> statLinkers = [];

    public float StatLevelValue { get; private set; }
    /// <summary>
    /// The sum as of the last UpdateLinkers; AddLinker and RemoveLinker leave it as it is.
    /// </summary>
    public float StatLinkerValue { get; private set; }
    /// <summary>
    /// An inherited base of 10, a level value of 3 and linkers worth 2 and 1 give 16.
    /// </summary>
    public override float StatBaseValue => base.StatBaseValue + StatLevelValue + StatLinkerValue;

    public virtual void ScaleStat(float level)
    {
        StatLevelValue = level;
        TriggerValueChange();
    }

    public void AddLinker(StatLinker linker)
    {
        statLinkers.Add(linker);
        linker.OnValueChange += OnLinkerChanged;
    }

    public void RemoveLinker(StatLinker linker)
    {
        statLinkers.Remove(linker);
        linker.OnValueChange -= OnLinkerChanged;
    }

    /// <summary>
    /// Works on a copy, since RemoveLinker changes the list during the loop.
    /// </summary>
    public void ClearLinkers() => statLinkers.ToList().ForEach(RemoveLinker);

    public void UpdateLinkers()
    {
        StatLinkerValue = statLinkers.Sum(linker => linker.Value);
        TriggerValueChange();
    }

    private void OnLinkerChanged(object? sender, EventArgs e) => UpdateLinkers();
}

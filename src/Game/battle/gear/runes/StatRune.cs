namespace kwb.RuneSystem;

/// <summary>Changes the hero's stats for the whole battle, once whatever its level.</summary>
public class StatRune : Rune
{
    /// <summary>World units a second for each flat point of move speed.</summary>
    public const float SpeedPerPoint = 0.555f;

    public StatChange[] statChanges = [];

    protected override void Init()
    {
        foreach (var change in statChanges)
            ApplyStat(change);
    }

    private void ApplyStat(StatChange change)
    {
        Add(StatLayer.Equipment, change.type, change.value);
        if (change.isFlatMod)
            Add(
                StatLayer.Flat,
                change.type,
                change.flatValue * (change.type == StatType.MoveSpeed ? SpeedPerPoint : 1)
            );
    }
}

namespace kwb.Equipment;

/// <summary>Changes stats, and makes the hero's critical hits burn.</summary>
public class CritBurnOnHit : Rune
{
    public StatChange[] statChanges = [];

    protected override void Init()
    {
        Add(StatLayer.Equipment, statChanges);
        Set(() => ref player.bleedOnCrit, true);
    }
}

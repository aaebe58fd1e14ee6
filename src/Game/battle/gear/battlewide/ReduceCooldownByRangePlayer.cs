namespace kwb;

/// <summary>Towers and crews near the hero attack sooner.</summary>
public class ReduceCooldownByRangePlayer : Rune
{
    public float range = 10;
    public float bonus = 0.15f;

    protected override void Init()
    {
        // The attack bonus that the lower tier wrote stays, so both act.
        Supersedes<ModifyAtkWithRangePlayer>(GearId.CaptainGauntlets);
        Set(() => ref Bonus.range_reduce_cooldown_crew_tower, range);
        Set(() => ref Bonus.reduce_cooldown_crew_tower, bonus);
    }
}

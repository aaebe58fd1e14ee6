namespace kwb;

/// <summary>Towers and crews near the hero hit harder.</summary>
public class ModifyAtkWithRangePlayer : Rune
{
    public float range = 10;
    public float bonus = 0.2f;

    protected override void Init()
    {
        Set(() => ref Bonus.range_bonus_atk_tower, range);

        // A town mod has the same range, which means nothing without a bonus.
        Bonus.range_bonus_atk_crew = range;
        Raise(() => ref Bonus.bonus_atk_tower, bonus);
        Raise(() => ref Bonus.bonus_atk_crew, bonus);
    }
}

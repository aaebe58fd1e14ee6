namespace kwb.RuneSystem;

/// <summary>The arrow tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class BuildingArrowRune : BuildingRune
{
    public float time_rate = 0.04f,
        cast_time = 4;

    protected override void Init()
    {
        if (buildingBase is BuildingTower)
            (Bonus.POISON_ARROW, Bonus.POISON_ARROW_CASTER, Bonus.POISON_ARROW_INTERVAL) = (1, cast_time, time_rate);
    }
}

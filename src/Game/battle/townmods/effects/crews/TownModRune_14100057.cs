namespace kwb.RuneSystem;

/// <summary>"Lead from the Front": crews near the hero deal X % more damage.</summary>
public sealed class TownModRune_14100057 : TownModRune
{
    public float range_bonus_atk_crew = 10;

    protected override void Init(float x, float y)
    {
        Bonus.range_bonus_atk_crew = range_bonus_atk_crew;
        Raise(() => ref Bonus.bonus_atk_crew, x / 100);
    }
}

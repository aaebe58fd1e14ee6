namespace kwb.RuneSystem;

/// <summary>"Under Inspection": the tower nearest to the hero deals X % more damage.</summary>
public sealed class TownModRune_14100068 : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Bonus.bonus_atk_tower_nearest, x / 100);
}

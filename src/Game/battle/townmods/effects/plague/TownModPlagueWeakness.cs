namespace kwb.RuneSystem;

/// <summary>Plagued enemies take X % more damage.</summary>
public sealed class TownModPlagueWeakness : TownModRune
{
    protected override void Init(float x, float y) => Set(() => ref Plague.weakness, x / 100);
}

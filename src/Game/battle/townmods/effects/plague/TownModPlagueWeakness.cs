namespace kwb.RuneSystem;

/// <summary>Plagued enemies take X % more damage.</summary>
public sealed class TownModPlagueWeakness : TownModRune
{
    protected override void Init(float x, float y) => Set(x / 100, share => Plague.weakness = share);
}

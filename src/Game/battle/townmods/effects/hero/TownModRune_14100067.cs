namespace kwb.RuneSystem;

/// <summary>An X % chance of double experience. No drop heeds it yet, so its row is inactive.</summary>
public sealed class TownModRune_14100067 : TownModRune
{
    protected override void Init(float x, float y) => Add(x / 100, amount => Game.rateDropX2Exp += amount);
}

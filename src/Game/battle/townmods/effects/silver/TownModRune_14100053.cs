namespace kwb.RuneSystem;

/// <summary>"Quicksilver": a silver blast needs X fewer marks, and its damage is divided by Y %.</summary>
public sealed class TownModRune_14100053 : TownModRune
{
    protected override void Init(float x, float y) =>
        SilverBlast.Retune(-Maths.Floor(x), 1 / SilverBlast.FactorOf(y), Undo);
}

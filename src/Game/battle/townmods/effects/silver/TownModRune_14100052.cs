namespace kwb.RuneSystem;

/// <summary>"Sterling": a silver blast needs X more marks, and its damage is Y % of what it was.</summary>
public sealed class TownModRune_14100052 : TownModRune
{
    protected override void Init(float x, float y) => SilverBlast.Retune(Maths.Floor(x), SilverBlast.FactorOf(y), Undo);
}

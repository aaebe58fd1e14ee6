namespace kwb.RuneSystem;

/// <summary>X wood at once, which a victory takes back.</summary>
public sealed class TownModWoodGainRune : TownModRune
{
    public override bool IsSpent => true;

    protected override void Init(float x, float y)
    {
        GrantWood(Maths.Floor(x));
        Undo(() => player.playerWood.GainWood(-Maths.Floor(x)));
    }
}

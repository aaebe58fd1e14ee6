namespace kwb.RuneSystem;

/// <summary>X wood at once, and Y % less from every wave.</summary>
public sealed class TownModInstantGratificationRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        GrantWood(Maths.Floor(x));
        Set(() => ref Game.woodGainReduce, y / 100);
        Refresh(Level.UpdateWoodsNextWave);
    }
}

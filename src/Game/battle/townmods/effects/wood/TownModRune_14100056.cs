namespace kwb.RuneSystem;

/// <summary>"Scavengers": X wood for each enemy that a crew kills.</summary>
public sealed class TownModRune_14100056 : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Game.addonWoodPerTroopKill, Maths.Floor(x));
}

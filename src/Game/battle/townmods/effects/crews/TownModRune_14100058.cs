namespace kwb.RuneSystem;

/// <summary>"Sitting Ducks": crews deal X % more damage to slowed enemies.</summary>
public sealed class TownModRune_14100058 : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Game.moreDamageOnSlowedEnemyByCrew, x / 100);
}

namespace kwb.RuneSystem;

/// <summary>Crews deal X % more damage to enemies slowed to under half their speed.</summary>
public sealed class TownModRune_14100058 : TownModRune
{
    protected override void Init(float x, float y) =>
        Add(x / 100, amount => Game.moreDamageOnSlowedEnemyByCrew += amount);
}

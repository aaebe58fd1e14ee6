namespace kwb.RuneSystem;

/// <summary>"Empty the Quivers": until a wave is won, towers fire twice the projectiles.</summary>
public sealed class TownModRune_14100093 : PassingTownMod
{
    protected override void Begin(float x, float y)
    {
        Switch(on => Game.x2ProjectileOnTower = on);
        Refresh(Town.Refresh);
        ActOnEach(() => TownCensus.BuiltTowers, tower => Switch(tower.Node.Require<BuildingCollider>().SetFeverVFX));
    }
}

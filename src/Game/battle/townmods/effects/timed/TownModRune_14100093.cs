namespace kwb.RuneSystem;

/// <summary>"Empty the Quivers": until a wave is won, towers fire twice the projectiles.</summary>
public sealed class TownModRune_14100093 : PassingTownMod
{
    protected override void Begin(float x, float y) => Switch(SetFever);

    private static void SetFever(bool on)
    {
        Game.x2ProjectileOnTower = on;
        Town.Refresh();
        foreach (var tower in TownCensus.BuiltTowers)
            tower.Get<BuildingCollider>()?.SetFeverVFX(on);
    }
}

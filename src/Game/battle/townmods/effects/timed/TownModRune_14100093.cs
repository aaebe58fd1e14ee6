namespace kwb.RuneSystem;

/// <summary>Until a wave is won, towers fire twice the projectiles.</summary>
public sealed class TownModRune_14100093 : TownModRune
{
    protected override void Init(float x, float y)
    {
        if (IsRestoring)
            return;
        Set(true, SetFever);
        Observe(Notifications.EndWave, OnDetach);
    }

    private static void SetFever(bool on)
    {
        Game.x2ProjectileOnTower = on;
        RearmTowers();
        foreach (var tower in TownCensus.BuiltTowers)
            tower.Get<BuildingCollider>()?.SetFeverVFX(on);
    }
}

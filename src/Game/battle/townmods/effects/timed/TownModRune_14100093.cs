namespace kwb.RuneSystem;

/// <summary>"Empty the Quivers": until a wave is won, towers fire twice the projectiles.</summary>
public sealed class TownModRune_14100093 : PassingTownMod
{
    protected override void Begin(float x, float y)
    {
        Switch(on => Game.x2ProjectileOnTower = on);
        Refresh(Town.Refresh);
        HashSet<BuildingTower> aflame = [];
        SetAflame();
        // What the hero has built since.
        WhenNightFalls(SetAflame);

        void SetAflame()
        {
            foreach (var tower in TownCensus.BuiltTowers.Where(aflame.Add))
                Switch(tower.Node.Require<BuildingCollider>().SetFeverVFX);
        }
    }
}

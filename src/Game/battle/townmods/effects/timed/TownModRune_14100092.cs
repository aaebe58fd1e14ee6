namespace kwb.RuneSystem;

/// <summary>"Sanctuary": every building stands again at full health, and takes no contact damage for X seconds.</summary>
public sealed class TownModRune_14100092 : PassingTownMod
{
    protected override float SecondsOf(float x) => MathF.Floor(x);

    protected override void Begin(float x, float y)
    {
        Level.mainBuilding.RestoreHP();
        Protect(Level.mainBuilding);
        foreach (var building in Level.listBuilding.Where(building => building.current_buildding_level > 0))
        {
            if (building is BuildingWall wall)
                wall.Mend();
            else
                building.Node.Require<BuildingCollider>().ReviveWithTownMod();
            Protect(building);
        }
    }

    private void Protect(BuildingBase building) =>
        Switch(
            building is BuildingWall wall ? wall.SetInvincible : building.Node.Require<BuildingCollider>().SetInvincible
        );
}

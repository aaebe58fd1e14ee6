/*
 * Repairs the main building and whatever is built, then switches on their invincibility, while the
 * base class times the effect.
 */
namespace kwb.RuneSystem;

/// <summary>"Sanctuary": every building stands again at full health, and takes no contact damage for X seconds.</summary>
public sealed class TownModRune_14100092 : PassingTownMod
{
    /// <summary>
    /// Rounded down, so 12.9 gives 12 seconds; a result of 0 equals UntilWaveIsWon and lasts until
    /// the wave is won.
    /// </summary>
    protected override float SecondsOf(float x) => MathF.Floor(x);

    protected override void Begin(float x, float y)
    {
        Level.mainBuilding.RestoreHP();
        foreach (var building in Built)
        {
            if (building is BuildingWall wall)
                wall.Mend();
            else
                building.Node.Require<BuildingCollider>().ReviveWithTownMod();
        }
        ActOnEach(
            () => Built.Prepend(Level.mainBuilding),
            building =>
                Switch(
                    building is BuildingWall wall
                        ? wall.SetInvincible
                        : building.Node.Require<BuildingCollider>().SetInvincible
                )
        );
    }

    /// <summary>
    /// Level 0 counts as not built, so such a building is neither revived nor shielded.
    /// </summary>
    private static IEnumerable<BuildingBase> Built =>
        Level.listBuilding.Where(building => building.current_buildding_level > 0);
}

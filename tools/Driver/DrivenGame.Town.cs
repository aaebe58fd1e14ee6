namespace Duskmere.Testing;

// Shortcuts for setting up a town that no map has.
public partial class DrivenGame
{
    /// <summary>Before the boot: the new player will own every tower and dojo, at an item level.</summary>
    public void OwnEveryBuilding(int itemLevel = 1) =>
        Server.EditNewPlayers(player =>
        {
            foreach (var building in Server.Tables.Buildings)
            {
                var item = player.Inventory.Items.Find(owned => owned.ItemId == building.Id);
                (item ?? player.Inventory.Add(building.Id, building.Rarity)).Level = itemLevel;
            }
        });

    /// <summary>The first day of a stage whose own enemies never come.</summary>
    public void StartEmptyTown()
    {
        StartBattle(SecondStage, Row(1, delay: 9999), Row(2, delay: 9999), Row(3, delay: 9999));
        // Long enough for houses to pay.
        Level.totalWave = 9;
    }

    /// <summary>Raises the whole map's town to its first level, unpaid.</summary>
    public void BuildEverything()
    {
        foreach (var plot in Level.listBuilding)
        {
            // Or the next morning would hide it again.
            plot.requireUnlockMainbaseLevel = 1;
            BuildPlot<BuildingBase>();
        }
        RunFor(1);
    }

    /// <summary>Visits some plot and presses one of its menu's buttons: to build, to raise or to switch.</summary>
    public void BuildSomething(Random dice)
    {
        // What lies about may bring him a level, and its cards.
        PlayUntil(() => !Battle.IsChoosingTownMod);
        var plots = Level.listBuilding.FindAll(plot => plot.upgradeZone.Node.IsActive && !plot.IsRVBulding);
        OpenMenuOf(plots[dice.Next(plots.Count)]);
        var buttons = Scene
            .FindAll<PowerupIcon>()
            .Select(entry => entry.ShownButton)
            .OfType<Button>()
            .Where(button => IsUncovered(button.Node))
            .ToList();
        if (buttons.Count > 0)
            Press(buttons[dice.Next(buttons.Count)]);
        Hero.Position = Level.startBioPosition.Position;
        RunFor(1);
    }

    /// <summary>One more empty plot of a kind that maps name, such as "tower".</summary>
    public BuildingBase AddPlot(string kind, Vector2 at) => AddBuilding(TownBuilder.Plot(kind, unlockLevel: 1), at);

    /// <summary>An unbuilt wall from west to east, with a gate in its middle.</summary>
    public BuildingWall AddWall(Vector2 gateAt, float halfWidth) =>
        (BuildingWall)AddBuilding(TownBuilder.Wall(1, [new(-halfWidth, 0), new(halfWidth, 0)], [Vector2.Zero]), gateAt);

    private BuildingBase AddBuilding(BuildingBase building, Vector2 at)
    {
        Level.Node.AddChild(building.Node.At(at.X, at.Y));
        building.trackingID = Level.listBuilding.Count;
        Level.listBuilding.Add(building);
        building.InitData();
        return building;
    }
}

namespace Duskmere.Testing;

// Shortcuts to the battle's menus and result screens.
public partial class DrivenGame
{
    /// <summary>How many requests have gone to a path.</summary>
    public int RequestsTo(string path) => Requests.Count(call => call.Url.ToString().EndsWith(path));

    /// <summary>Makes the templates of the spares known, for which the game itself never asks.</summary>
    public static void BringSpares()
    {
        if (!Templates.Has("Popups/" + nameof(CheckPointSelectPanel)))
            Templates.RegisterAll(typeof(CheckPointSelectPanel).Assembly);
    }

    /// <summary>Puts the hero into a building's zone, and waits for its menu.</summary>
    public void OpenMenuOf(BuildingBase building)
    {
        // The camera comes first, as it would with a hero on foot.
        Hero.Position = CameraMap.instance.Position = building.upgradeZone.Position;
        RunUntil(() => Battle.powerupMenuPanel.active);
        RunFrames(2);
    }

    /// <summary>Opens the menu of a rocket tower that has grown as high as the main base.</summary>
    public void OpenMenuOfGrownTower(int level)
    {
        OwnEveryBuilding();
        StartEmptyTown();
        // The main base starts with a level.
        Level.mainBuilding.LoadData(level - 1, 0);
        var tower = AddPlot("tower", new Vector2(12, -16));
        tower.LoadData(level, BuildingSkillId.RocketTower);
        OpenMenuOf(tower);
    }

    /// <summary>Starts the night if need be, fells the main base, and plays to the defeat screen.</summary>
    public void LoseNight()
    {
        if (!Level.nightMode)
            StartNight();
        Level.mainBuilding.health.AutoKill();
        AwaitEndScreen();
    }

    /// <summary>Plays to the morning, and takes all that it has for nothing.</summary>
    public void TakeMorningGifts()
    {
        PlayUntil(() => !Level.nightMode && Bot.CanTap(Battle.btn_trader.Node.Require<MorningGifts>().takeAllBtn));
        Tap(nameof(MorningGifts.takeAllBtn));
        RunUntil(() => !MorningGifts.AreAnyLeft, 10);
        // Its video closes.
        RunFor(1);
    }

    /// <summary>Gives the night up from the pause menu, and plays to its morning.</summary>
    public void Retreat()
    {
        var left = Battle;
        Hold(Key.Escape, 0);
        RunFor(0.5f);
        Tap("homeBtn");
        RunFor(0.5f);
        Tap("_confirmButton");
        RunUntil(() => left.IsDestroyed);
        AwaitFirstDay();
    }

    /// <summary>Plays until the victory or the defeat screen has wholly appeared.</summary>
    public void AwaitEndScreen()
    {
        PlayUntil(() => Scene.Find<ResultPopup>() is not null);
        RunFor(3);
    }
}

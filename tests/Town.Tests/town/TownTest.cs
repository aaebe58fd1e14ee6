namespace Duskmere.Game.Tests;

/// <summary>A battle whose player owns every building item, and the steps of a visit to a plot.</summary>
public abstract class TownTest : DrivenGame
{
    /// <summary>Open ground on the second stage's map, out of the keep's range.</summary>
    protected static readonly Vector2 Field = new(-12, 32);

    /// <summary>Far from <see cref="Field"/> and from every pad.</summary>
    private static readonly Vector2 OutOfTheWay = new(5, -34);

    protected static PowerupMenu Menu => Town.Menu;

    protected float Wood
    {
        get => Hero.playerWood.totalWood;
        set => Hero.playerWood.GainWood(value - Wood);
    }

    protected void StartTown(int itemLevel = 1, int keepLevel = 3)
    {
        OwnEveryBuilding(itemLevel);
        StartEmptyTown();
        Level.mainBuilding.LoadData(keepLevel - 1, 0);
        StepOff();
    }

    protected T Plot<T>(int index = 0)
        where T : BuildingBase => Level.listBuilding.OfType<T>().ElementAt(index);

    protected static SkillData Kind(int skillId) => BuildingHelper.FindActive(skillId)!;

    protected void StepOnto(BuildingBase building)
    {
        Hero.Position = building.upgradeZone.Position;
        RunFor(0.1f);
    }

    protected void StepOff()
    {
        Hero.Position = OutOfTheWay;
        RunFor(0.1f);
    }

    /// <summary>A whole visit that confirms a card, as the menu does once it is paid; a tower or dojo needs its kind.</summary>
    protected void Choose(BuildingBase building, int? skillId = null, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            StepOnto(building);
            var card = skillId is { } id ? Kind(id) : building.currentSkill!;
            Menu.SelectedCallback?.Invoke(card);
            Menu.ConfirmCallback!(card);
            StepOff();
            RunFor(1.2f);
        }
    }

    /// <summary>Ends the night as won and plays a moment into the morning.</summary>
    protected void Dawn()
    {
        SkipToDawn();
        RunFor(0.2f);
    }

    /// <summary>A sturdy enemy that hardly hurts.</summary>
    protected AIComponent Dummy(Vector2 at, float hp = 100_000, bool walks = false) =>
        walks ? SpawnEnemy(at, hp: hp, damage: 1) : SpawnDummy(at, hp, damage: 1);

    /// <summary>Counts the posts of a notification from now on.</summary>
    protected Func<int> Count(string notification)
    {
        var posts = 0;
        this.AddObserver((_, _) => posts++, notification);
        return () => posts;
    }
}

/*
 * Shows three teams of side-kicks at work. Fight sets up a night with a house, a wounded hero and
 * three enemies, and returns the team. Each sample then runs until a telling moment, and with
 * Settle at 0 nothing is played after it.
 */
using static kwb.SideKickId;

namespace Duskmere.Playtest;

/// <summary>The side-kicks at work in a night.</summary>
internal static class SideKickSamples
{
    [Sample("SideKickFighters", Settle = 0)]
    private static void Fighters(DrivenGame game)
    {
        var team = Fight(game, WoodKeeper, Doggo, Veteran);
        game.RunUntil(() => team[0].animator.State == ANIM_FIELD.Atk);
        game.RunFor(0.2f);
    }

    [Sample("SideKickHelpers", Settle = 0)]
    private static void Helpers(DrivenGame game)
    {
        var team = Fight(game, CheerLeader, Engineer, HealingDrone);
        game.RunUntil(() => team[2].Node.GetInChildren<LineRenderer>() is not null, 30);
        // Halves a building's health, so there is damage to mend. Fight has built a house, so an
        // active building is there to find.
        game.Level.listBuilding.Find(building => building.IsActive)!.health.HP /= 2;
        game.RunFor(2.5f);
    }

    [Sample("SideKickHealers", Settle = 0)]
    private static void Healers(DrivenGame game)
    {
        var team = Fight(game, Lady, Priest, Doggo);
        game.RunUntil(() => ((SideKickLadySkill)team[0]).healArea.IsActive, 30);
        // Falls only once the healing area is active, so both show together.
        team[2].health.AutoKill();
        game.RunFor(0.6f);
    }

    /// <summary>
    /// Callers index the returned list by the order of the ids: Lady, passed first, is team[0].
    /// </summary>
    private static List<SideKickController> Fight(DrivenGame game, params int[] ids)
    {
        game.OwnSideKicks(20, ids);
        game.StartEmptyTown();
        var house = game.BuildPlot<BuildingHouse>();
        game.StartNight();
        game.Hero.Position = house.Position + new Vector2(0, -6);
        game.RunFor(6);
        game.Hero.playerHealth.HP /= 3;
        // Three enemies stand 4 units below the hero, and with their agents off and 50,000 health
        // they neither walk away nor fall early.
        foreach (var x in (float[])[-4, 0, 4])
            game.SpawnEnemy(game.Hero.Position + new Vector2(x, -4), hp: 50_000).agent!.Enabled = false;
        return SideKickManager.Instance.listSideKick;
    }
}

/*
 * Checks how reports from a battle become lasting counts of a player's deeds. A report carries the
 * battle's totals so far, not what is new since the last one, so the server must add only the
 * growth. Report sends one such request, and Counted reads the sums from the stored player.
 */
using kwb.Manager;

namespace Duskmere.Server.Tests;

public class BattleDeedTests : ServerTest, IAsyncLifetime
{
    /// <summary>
    /// xUnit makes a new instance for each test and awaits this first, so each test begins with a
    /// logged-in player.
    /// </summary>
    public Task InitializeAsync() => LogIn();

    public Task DisposeAsync() => Task.CompletedTask;

    [Fact]
    public async Task WhatABattleHasComeToCountsOnceInWhateverOrderItsReportsCome()
    {
        // Totals of 30, 75, 75 and 40 kills count as 75: the repeat adds nothing, and a late,
        // smaller report takes nothing away.
        await Report("chapter", kills: 30, bosses: 1, upgrades: 1, builds: 4);
        await Report("chapter", kills: 75, bosses: 1, upgrades: 2, builds: 9);
        await Report("chapter", kills: 75, bosses: 1, upgrades: 2, builds: 9);
        await Report("chapter", kills: 40, bosses: 1, upgrades: 1, builds: 4);
        Assert.Equal((75, 1, 2, 9), Counted());

        // The chapter waits, however much else is played meanwhile. What a mode's town builds does not count.
        for (int trial = 1; trial <= 20; trial++)
            await Report($"trial {trial}", kills: 10, bosses: 1, upgrades: 2, builds: 5, mode: PlayMode.Trials);
        // The chapter grows from 75 to 80 kills and from 1 to 2 bosses, so the kills are 75 + 20 ×
        // 10 + 5 = 280 and the bosses 1 + 20 + 1 = 22. The trials' upgrades and builds are left
        // out.
        await Report("chapter", kills: 80, bosses: 2, upgrades: 2, builds: 10);
        Assert.Equal((280, 22, 2, 10), Counted());
    }

    [Fact]
    public async Task AGreedyReportIsCutDownAndThoseAfterItCountOn()
    {
        // Too large a total is cut to 1000 kills or 100 upgrades, and a negative one counts as 0.
        await Report("greedy", kills: int.MaxValue, bosses: -5, upgrades: int.MaxValue, builds: int.MinValue);
        Assert.Equal((1000, 0, 100, 0), Counted());
        await Report("fair", kills: 5);
        await Report("fair", kills: 12);
        // The second battle adds its highest total of 12, not 5 + 12.
        Assert.Equal((1012, 0, 100, 0), Counted());
        Assert.Equal(404, (await Send("POST battle_deeds", """{"battle":"none","play_mode":9,"enemy":5}""")).Status);
    }

    /// <summary>
    /// The format D writes the mode as its number, which is what play_mode carries.
    /// </summary>
    private Task Report(
        string battle,
        int kills,
        int bosses = 0,
        int upgrades = 0,
        int builds = 0,
        PlayMode mode = PlayMode.Normal
    ) =>
        Data(
            "POST battle_deeds",
            $$"""
            {"battle":"{{battle}}","play_mode":{{mode:D}},"enemy":{{kills}},"boss":{{bosses}},
             "upgrade_main_building":{{upgrades}},"build_barrack_or_town":{{builds}}}
            """
        );

    private (int Kills, int Bosses, int Upgrades, int Builds) Counted()
    {
        var deeds = Server.ReadPlayer().Deeds;
        return (
            deeds.Of(Deed.EnemyKilled),
            deeds.Of(Deed.BossKilled),
            deeds.Of(Deed.BaseUpgraded),
            deeds.Of(Deed.DefenceBuilt)
        );
    }
}

/*
 * Plays the dig board and the patrol through the driven game and compares what the screen shows
 * with the player kept by the server. The helpers StartAtDigBoard and StartAtPatrol open the
 * panel, and time is skipped to refill shovels, ripen a claim or reach the next day.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed class PastimeTests : DrivenGame
{
    [Fact]
    public void BoardsOfEveryRarityAreDugOutAndTheirChestsOpened()
    {
        var farm = StartAtDigBoard();
        HashSet<int> rarities = [];
        var bot = new Bot(this);
        var gold = GameDataManager.LoginData.gold;
        while (rarities.Count < 3)
        {
            var site = Server.ReadPlayer().Dig;
            // A rarity met before does not raise the count, so board after board is dug until
            // three different ones have come up.
            rarities.Add(site.Board!.Rarity);
            // A night's rest, as the shovels grow back.
            SkipTime(TimeSpan.FromHours(12));
            RunFor(2);
            bot.PlayUntil(() => farm.farmGachaReward.active);
            bot.PlayUntil(() => !farm.farmGachaReward.active && !Lobby.showRewardItemsPanel.active);
            Assert.True(Shows($"Floor {site.Floor + 1}"));
        }
        Assert.True(GameDataManager.LoginData.gold > gold);
        Assert.Equal(Server.ReadPlayer().Wallet[Currency.Gold], GameDataManager.LoginData.gold);
    }

    [Fact]
    public void ABombOpensItsRowAndColumnForNothingAndARefusedDigIsUndone()
    {
        var farm = StartAtDigBoard(player =>
        {
            player.Dig.Board = new(1, 0, 0, [.. Enumerable.Range(0, DigGrid.Rocks).Select(_ => Rock.Empty)]);
            player.Dig.Board.Rocks[29] = Rock.Empty with { ItemId = FarmDataRewardConfig.CrossBomb };
        });
        Press(farm.RockyList[29].button);
        RunFor(1);
        // The first press opened rock 29 and laid the bomb bare; this one sets it off.
        Press(farm.RockyList[29].button);
        RunFor(2);
        Server.Fail("hidden_treasure_board", errorCode: 409);
        Press(farm.RockyList[1].button);
        RunFor(2);

        // Rows are five wide, so rock 29 ends the row 25 to 29 and the column 4 to 29: 5 + 6 - 1 =
        // 10 rocks. Rock 1 is missing because its dig was refused. 59/60 means that only the first
        // press cost a shovel.
        int[] open = [4, 9, 14, 19, 24, 25, 26, 27, 28, 29];
        Assert.Equal(open, farm.RockyList.Where(rock => rock.isOpened).Select(rock => rock.id));
        Assert.Equal(open.Length, Server.ReadPlayer().Dig.Board!.Rocks.Count(rock => rock.Status > 0));
        Assert.True(Shows("59/60"));
    }

    [Fact]
    public void ThePatrolsClaimOpensByItselfAndMidnightBringsQuickPatrolsBack()
    {
        // Past 2038, where 32 bits of seconds run out.
        Calendar.Skip(TimeSpan.FromDays(5000));
        var patrol = StartAtPatrol(0, player => player.Wallet[Currency.Energy] = 99);
        Assert.False(patrol.claimBtn.Interactable);
        SkipTime(TimeSpan.FromSeconds(PatrolPanel.ClaimAfterSeconds));
        RunFor(2);
        Assert.True(patrol.claimBtn.Interactable);

        var quick = patrol.popupQuickPatrol;
        Press(patrol.quickEarningsBtn);
        // Uses up the day's quick patrols, after which the popup stays but its energy button goes.
        for (var left = PatrolRules.Of(Server.Tables).QuickForEnergyPerDay; left > 0; left--)
            Collect(quick.EnergyBtn);
        Assert.Equal((true, false), (quick.active, quick.EnergyBtn.Node.IsActive));

        Press(quick.closeButton!);
        SkipTime(UntilTomorrow);
        RunFor(2);
        Press(patrol.quickEarningsBtn);
        Assert.True(quick.EnergyBtn.Node.IsActive);
    }
}

/*
 * Sets up the patrol and digging rows that ChangeTests plays. A row starts the game where one tap
 * will pay and hands back a Deal, whose control is looked up afresh before each try and whose
 * count is read from the server's player. Rows passes over methods with parameters, so QuickPatrol
 * can return a Deal without becoming a row itself.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal PatrolClaim()
    {
        var patrol = StartAtPatrol(5);
        return new("offlineEarning", () => patrol.claimBtn, player => player.Deeds.Of(Deed.PatrolClaimed));
    }

    private Deal QuickPatrolForEnergy() => QuickPatrol(quick => quick.EnergyBtn);

    private Deal QuickPatrolForVideo() => QuickPatrol(quick => quick.adsBtn);

    private Deal QuickPatrol(Func<PopupQuickPatrol, Button> way)
    {
        var patrol = StartAtPatrol(0);
        Press(patrol.quickEarningsBtn);
        return new(
            "quickOfflineEarning",
            () => way(patrol.popupQuickPatrol),
            player => player.Deeds.Of(Deed.QuickPatrolClaimed)
        );
    }

    private Deal DigARock()
    {
        var farm = StartAtGoldRocks(DigGrid.Closed);
        return new(
            "hidden_treasure_board",
            () =>
            {
                // A board that was refused has shut, and said so.
                if (Scene.Find<NetworkErrorPanel>() is { } notice)
                    Press(notice.closeBtn);
                // The refusal may have closed the farm, so its own rock is used only while it is
                // active, and otherwise one from a board opened anew.
                return (farm.active ? farm : OpenDigBoard()).RockyList[3].button;
            },
            player => player.Wallet[Currency.Shovel],
            By: -1
        );
    }

    /// <summary>
    /// One tap is expected to pay for the whole opened board: 29 rocks of 25 gold, 725 in all.
    /// </summary>
    private Deal DigClaim()
    {
        var farm = StartAtGoldRocks(DigGrid.Opened);
        return new(
            "claim_hidden_treasure_cell",
            () => farm.RockyList[3].button,
            player => player.Wallet[Currency.Gold],
            By: 29 * 25
        );
    }

    private Deal DigEnd()
    {
        var farm = StartAtGoldRocks(DigGrid.Opened);
        return new("end_hidden_treasure", () => farm.RockyList[0].button, player => player.Dig.Floor);
    }

    private Deal ShovelVideo()
    {
        var farm = StartAtDigBoard(player => player.Dig.ShovelGrowsSince = player.RegisteredAt);
        return new("buy_shovel_energy_ads", () => farm.watchAdsBtn, player => player.Wallet[Currency.Shovel], By: 10);
    }

    /// <summary>
    /// Rock 0 is empty and the others hold 25 gold, so DigEnd has a rock to tap that pays nothing
    /// and DigClaim one that pays. The status is put on all of them alike.
    /// </summary>
    private FarmPanel StartAtGoldRocks(int status)
    {
        var rocks = Enumerable
            .Range(0, DigGrid.Rocks)
            .Select(id =>
                (id == 0 ? Rock.Empty : new(ResourceType.Gold, ItemIds.Gold, default, Rarity.Normal, 25)) with
                {
                    Status = status,
                }
            );
        return StartAtDigBoard(player => player.Dig.Board = new(1, 0, 0, [.. rocks]));
    }
}

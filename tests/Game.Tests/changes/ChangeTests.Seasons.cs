/*
 * Plays the claims, purchases and games of the seasonal events. Most rows go through
 * StartSeasonWith, which fixes the gems, tokens and tickets on the server and only then opens the
 * hub, so the prices are covered and the screens show the edited state. The pack rows go through
 * SeasonPack instead, which opens the season's shop. What a deal changes is read from the season's
 * purse, the wallet or the player's deeds.
 */
using Duskmere.Server;
using static kwb.Data.EventLiveOpsType;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal SeasonMission()
    {
        StartSeasonWith(Autumn, season => season.Deeds[Deed.CrateOpened] = 99);
        OpenSeasonMissions();
        return new("v1/mission/", () => Hub.mission.items[0].claim.button, SeasonTokens, 60);
    }

    private Deal SeasonSignIn()
    {
        StartSeasonWith(Lottery);
        OpenSignIn();
        return new("v1/sign_in/", () => Hub.login.items[0].freeClaim, SeasonTickets, 2);
    }

    private Deal SeasonEarlyDay()
    {
        StartSeasonWith(Autumn);
        Press(Hub.login.items[1].unlockNow.unlockBtn);
        return new(
            "unlock_sign_in",
            () => Hub.confirmUnlockLogin.unlockBtn.button,
            player => player.Wallet[Currency.Gem],
            -200
        );
    }

    /// <summary>
    /// The default change of 1 applies to the purchase deed, so this row also has to leave one
    /// purchase report behind.
    /// </summary>
    private Deal SeasonPass()
    {
        StartSeasonWith(Autumn);
        Press(((LiveOpsGeneralHeaderLogin)Hub.tab1Header).buyMega.button);
        return new("sign_in_mega", () => Hub.confirmBuyMega.btnBuy.button, player => player.Deeds.Of(Deed.Purchase));
    }

    /// <summary>
    /// The 200 tokens of StartSeasonWith cover the price of 60 and leave 140.
    /// </summary>
    private Deal SeasonExchange()
    {
        StartSeasonWith(Autumn);
        OpenHub(2);
        return new("v1/exchange/", () => Hub.exChange.items[5].Exchange.button, SeasonTokens, -60);
    }

    private Deal SeasonVideoPack() => SeasonPack(row: 1, tickets: 1);

    private Deal SeasonPaidPack() => SeasonPack(row: 2, tickets: 3);

    /// <summary>
    /// The number is raised once before buying, and the 240 gems expected for it fit into the 500
    /// given at the start.
    /// </summary>
    private Deal SeasonTicketsForGems()
    {
        StartSeasonWith(Turkey);
        Press(Hub.huntingTurkeyController!.purchaseBtn);
        Press(Hub.buyManyItemPopup.customSlider.add);
        return new("buy_ticket", () => Hub.buyManyItemPopup.buy.button, player => player.Wallet[Currency.Gem], -240);
    }

    private Deal SeasonBingoFlip()
    {
        StartSeasonWith(Lottery);
        return new("event_lottery", () => Hub.lottery!.buyBtn, SeasonTickets, -1);
    }

    /// <summary>
    /// Opened cells and tickets are added up so that one number checks both. It starts at 15 + 3 =
    /// 18 and must end at 3: the cells are closed again and no ticket is taken. A reset that also
    /// cost a ticket would end at 2 and fail.
    /// </summary>
    private Deal SeasonBingoReset()
    {
        StartSeasonWith(Lottery, season => season.Bingo.Opened = [.. Enumerable.Range(0, 15)]);
        return new(
            "event_lottery",
            () => Hub.lottery!.resetBtn,
            player => SeasonOf(player).Bingo.Opened.Count + SeasonTickets(player),
            -15
        );
    }

    private Deal SeasonTurkeySpin()
    {
        StartSeasonWith(Turkey);
        return new("spin_turkey", () => Hub.huntingTurkeyController!.playBtn, SeasonTickets, -1);
    }

    private Deal SeasonTurkeyMilestone()
    {
        StartSeasonWith(Turkey, season => season.Hunt.Turkeys = 1);
        var track = Hub.huntingTurkeyController!.huntungTurkeyMileStone;
        return new(
            "claim_turkey_milestone",
            () => track.Stones[0].claimRewardBtn,
            player => player.Wallet[Currency.Gem],
            50
        );
    }

    /// <summary>
    /// The purse is not preset here, which does no harm, as only the difference in tickets is
    /// compared.
    /// </summary>
    private Deal SeasonPack(int row, int tickets)
    {
        StartSeason(Turkey);
        OpenSeasonShop();
        return new("event_shop", () => Lobby.liveOpsShop.itemList[row].card.price.button, SeasonTickets, tickets);
    }

    private static long SeasonTokens(Player player) => SeasonOf(player).Purse.Of(ResourceType.EventToken);

    private static long SeasonTickets(Player player) => SeasonOf(player).Purse.Of(ResourceType.EventTicket);

    /// <summary>
    /// The order matters: the season is started first, then its purse is replaced, then the
    /// caller's edit runs and may override it, and the hub opens last.
    /// </summary>
    private void StartSeasonWith(EventLiveOpsType kind, Action<SeasonProgress>? edit = null)
    {
        StartSeason(kind, player => player.Wallet[Currency.Gem] = 500);
        Server.EditPlayer(player =>
        {
            SeasonOf(player).Purse = new() { [ResourceType.EventToken] = 200, [ResourceType.EventTicket] = 3 };
            edit?.Invoke(SeasonOf(player));
        });
        OpenHub();
    }
}

/*
 * Shows the side-kick chests with their chances, and opens them for a video, keys or gems. Opening
 * picks the odds by the player's draws so far, then draws and grants one by one. Both endpoints
 * pass the table's odds through OddsFor, which drops rarities that Wanted finds complete, so the
 * chances shown are those in force for the next draw. Draws is the running count that moves the
 * player through the levels.
 */
namespace Duskmere.Server;

/// <summary>The three chests from which side-kicks and their tokens are drawn.</summary>
internal static class SideKickChestEndpoints
{
    /// <summary>
    /// One name for the whole feature, so chests opened by video draw on a single daily count.
    /// </summary>
    private const string VideoLimit = "sidekick_chest_video";

    [Get("sidekick_chest")]
    private static SideKickChestDataResponse Chests(PlayerCall call)
    {
        var table = SideKickChestTable.Of(call.Tables);
        var levels = table.Levels.ConvertAll(odds => OddsFor(call, odds));
        return new()
        {
            data = new()
            {
                chests = Offered(call),
                SideKickData = call.SideKicks(),
                chest_chance =
                [
                    .. levels.Select(
                        (odds, index) =>
                            new ChestChanceElement
                            {
                                level = index + 1,
                                better = odds.Common,
                                excellent = odds.Rare,
                                epic = odds.Epic,
                                opened = odds.From,
                                next_opened = table.LengthOf(index + 1),
                            }
                    ),
                ],
            },
        };
    }

    [Post("sidekick_open_chest")]
    private static SideKickOpenChest Open(PlayerCall call, DataOpenChest order)
    {
        call.Require(GameFeatureUnlock.UNLOCK_SIDEKICK);
        var table = SideKickChestTable.Of(call.Tables);
        var chest = table.Chests.Find(each => each.Id == order.chest_id) ?? throw Refusal.Unknown("chest");
        // Keys and gems are not mixed: with 9 keys against a cost of 10, the whole price is taken
        // in gems and the keys stay. A chest with a video allowance takes neither.
        bool takesGems = chest.VideosPerDay == 0 && call.Wallet[Currency.SidekickKey] < chest.Keys;
        if (chest.VideosPerDay > 0)
            call.Player.Daily.Use(VideoLimit, chest.VideosPerDay, call.Today);
        else if (takesGems)
            call.Wallet.Spend(Currency.Gem, chest.Gems);
        else
            call.Wallet.Spend(Currency.SidekickKey, chest.Keys);

        // Levels count from 1 and the list from 0. The level is read once, before Draws rises, so
        // a chest that crosses into the next level is still drawn at the old one throughout.
        var odds = table.Levels[table.LevelAfter(call.Player.SideKicks.Draws) - 1];
        // Each draw is granted before the next one's odds are worked out. If the first brings the
        // last copy that a rarity needed, the second no longer draws that rarity.
        List<BaseRewardData> won =
        [
            .. Enumerable.Range(0, chest.Draws).SelectMany(draw => call.Grant([Draw(call, OddsFor(call, odds), draw)])),
        ];
        call.Player.SideKicks.Draws += chest.Draws;
        call.Record(Deed.SideKickChestOpened);
        return new()
        {
            data = new()
            {
                item_list = won,
                SideKickData = call.SideKicks(),
                gem = call.Wallet[Currency.Gem],
                chests = Offered(call),
                isGem = takesGems,
            },
        };
    }

    /// <summary>A rarity of which nobody needs another copy is not drawn any more, and its share brings tokens.</summary>
    private static SideKickChestTable.Odds OddsFor(PlayerCall call, SideKickChestTable.Odds odds) =>
        odds with
        {
            Common = Wanted(call, "Common") is [] ? 0 : odds.Common,
            Rare = Wanted(call, "Rare") is [] ? 0 : odds.Rare,
            Epic = Wanted(call, "Epic") is [] ? 0 : odds.Epic,
        };

    /// <summary>Those whose levels still take more copies than the player has.</summary>
    private static List<SideKickData> Wanted(PlayerCall call, string? rarity)
    {
        // A side-kick not yet owned is wanted whatever its copies. An owned one is wanted while
        // its spare copies are fewer than the levels ahead still cost: if 20 are needed, 19 keep
        // it in and 20 take it out.
        var owned = call.Player.SideKicks;
        var costs = call.Tables.Get<DataLevelCostCollectionRarity>(SideKickRules.CostTable);
        return call
            .Tables.SideKicks()
            .FindAll(kind =>
                kind.sideKickRarity == rarity
                && (
                    !owned.Levels.TryGetValue(kind.sideKickId, out int level)
                    || owned.Duplicates.Of(kind.sideKickId) < costs.CopiesAfter(level, SideKickRules.RankOf(rarity))
                )
            );
    }

    private static BaseRewardData Draw(PlayerCall call, SideKickChestTable.Odds odds, int draw)
    {
        // The hands that lead from the first chest to the first slot need somebody to put there.
        bool isSure = draw == 0 && call.Player.SideKicks.Levels.Count == 0;
        // What the rarities leave of 100 goes to tokens: 5, 15 and 50 leave 30. If Common is
        // complete its 50 becomes 0 and tokens get 80. A sure draw sets the token share to 0, so
        // one of the rarities must come up.
        int anySideKick = odds.Epic + odds.Rare + odds.Common;
        (string? Rarity, int Percent)[] shares =
        [
            ("Epic", odds.Epic),
            ("Rare", odds.Rare),
            ("Common", odds.Common),
            (null, isSure ? 0 : 100 - anySideKick),
        ];
        // A null rarity stands for the token share. It matches no side-kick that has a rarity, so
        // the empty list below leads to tokens.
        string? rarity = call.AnyOf(shares, share => share.Percent).Rarity;
        var kinds = Wanted(call, rarity);
        return kinds is []
            ? Rewards.Line(ResourceType.Sidekick_Currency, odds.Tokens)
            : SideKickReward.Line(call.AnyOf(kinds).sideKickId, 1);
    }

    /// <summary>
    /// Each chest lists both its gem and its key price, whichever the player can pay; Open makes
    /// that choice. Called after an opening, it reports the video count already lowered.
    /// </summary>
    private static List<ChestInfor> Offered(PlayerCall call) =>
        SideKickChestTable
            .Of(call.Tables)
            .Chests.ConvertAll(chest => new ChestInfor
            {
                chest_id = chest.Id,
                name = chest.Name,
                value = chest.Draws,
                remain = call.Player.Daily.Left(VideoLimit, chest.VideosPerDay, call.Today),
                cost =
                [
                    new() { cost_type = nameof(ResourceType.Gem), price = chest.Gems },
                    new() { cost_type = nameof(ResourceType.SidekickKey), price = chest.Keys },
                ],
            });
}

/*
 * Runs a digging game in which the client rolls the board and reports each step, while the server
 * keeps the board, the shovels and the floor. Store takes a new board when none is stored, and
 * otherwise charges shovels for newly opened rocks. Claim and End pay through PayRocks, which uses
 * up opened rocks. End also needs the large reward uncovered, rolls the chest and clears the
 * board, so that the next Store can take a new one.
 */
namespace Duskmere.Server;

/// <summary>The hidden treasure: shovels, the board, and what is claimed from it.</summary>
internal static class DigEndpoints
{
    private const GameFeatureUnlock Feature = GameFeatureUnlock.UNLOCK_HIDDEN_TREASURE;
    private const string Videos = "shovel_ads";

    /// <summary>Digging takes several times the shovels that it finds, so chance never leads near this.</summary>
    private const int MostLuck = 2 * DigGrid.Rocks;

    [Upkeep]
    private static void RegrowShovels(PlayerCall call)
    {
        var rules = DigRules.Of(call.Tables);
        // They have been growing since time 0, so the feature opens with a full stock.
        if (call.IsOpen(Feature))
            call.Regrow(Currency.Shovel, ref call.Player.Dig.ShovelGrowsSince, ShovelCap(call), rules.SecondsPerShovel);
    }

    [Get("shovel_energy")]
    private static ShovelDataRespone Shovels(PlayerCall call) =>
        new()
        {
            data = new() { shovel = call.Wallet[Currency.Shovel], shovelData = RefillOf(call) },
        };

    [Post("buy_shovel_energy_ads")]
    private static BuyingShovel BuyWithVideo(PlayerCall call)
    {
        call.Require(Feature);
        var rules = DigRules.Of(call.Tables);
        call.Player.Daily.Use(Videos, rules.VideosPerDay, call.Today);
        call.Wallet.Earn(Currency.Shovel, rules.ShovelsPerVideo);
        return new() { shovel = call.Wallet[Currency.Shovel], data = RefillOf(call) };
    }

    [Get("hidden_treasure_board")]
    private static FarmDataRespone Read(PlayerCall call)
    {
        call.Require(Feature);
        // Without a board the answer has empty lists, rarity 0 and isNewBoard set, and isBigReward
        // is false because null > 1 is false.
        var board = call.Player.Dig.Board;
        return new()
        {
            data = new()
            {
                floor = call.Player.Dig.Floor,
                shovel = call.Wallet[Currency.Shovel],
                shovelData = RefillOf(call),
                isNewBoard = board is null,
                rockyList = board?.Rocks.ConvertAll(rock => rock.ToWire()) ?? [],
                statusList = board?.Rocks.ConvertAll(rock => rock.Status) ?? [],
                rarity = board?.Rarity ?? 0,
                isBigReward = board?.Rarity > 1,
                xLarge = board?.X ?? 0,
                yLarge = board?.Y ?? 0,
            },
        };
    }

    /// <summary>The client posts a board once more after its end. Only one of closed rocks alone is a new one.</summary>
    [Post("hidden_treasure_board")]
    private static FarmDataRespone Store(PlayerCall call, Sumboard posted)
    {
        call.Require(Feature);
        // Raise pairs statuses with rocks by position and would pass over the rocks that a shorter
        // list leaves out.
        if (posted.statusList is not { Count: DigGrid.Rocks } statuses)
            throw Refusal.Invalid("That is not a board.");
        var site = call.Player.Dig;
        // Raise gives null only when no board is stored. A stored board therefore takes this
        // branch even if nothing was dug, and the posted rocks are ignored.
        if (site.Board?.Raise(statuses) is { } dug)
        {
            call.Wallet.Spend(Currency.Shovel, dug);
            site.Luck = Math.Max(0, site.Luck - dug);
            call.Record(Deed.RockDug, dug);
        }
        else if (
            posted.rockyList is { Count: DigGrid.Rocks }
            && statuses.TrueForAll(status => status == DigGrid.Closed)
        )
        {
            site.Board = Board.From(posted, DigRules.PoolOf(call.Tables));
            // Shovels on a new board count double: a Luck of 4 and a board with 3 shovels give 10,
            // and using 5 then brings it down to 5.
            site.Luck += 2 * site.Board.Shovels;
            if (site.Luck > MostLuck)
                throw Refusal.Invalid("Chance rolls no such board.");
        }
        // A post that fits neither branch changes nothing and is answered with the state without a
        // board.
        return Read(call);
    }

    [Post("claim_hidden_treasure_cell")]
    private static DataCellClaimGameRespone Claim(PlayerCall call, RewardCell claim) =>
        new()
        {
            data = new()
            {
                listItemReward = PayRocks(call, claim.item_list, claim.md5),
                shovel = call.Wallet[Currency.Shovel],
                user = call.Profile(),
            },
        };

    [Post("end_hidden_treasure")]
    private static DataEndGameRespone End(PlayerCall call, RewardEnd claim)
    {
        var site = call.Player.Dig;
        // This needs a stored board, so a repeated End is refused until the next board is posted.
        var found = PayRocks(call, claim.item_list, claim.md5);
        if (site.Board is not { IsUncovered: true } board)
            throw Refusal.NotNow("The large reward is still covered.");
        var (colors, chest) = RollChest(call, board.Rarity);
        (site.Board, site.Floor) = (null, site.Floor + 1);
        // The chest is granted before the balances below are read, so they include it.
        return new()
        {
            data = new()
            {
                listItemReward = found,
                last_item_list = call.Grant(chest.Rewards),
                colors = colors,
                floor = site.Floor,
                gem = call.Wallet[Currency.Gem],
                sidekick_key = call.Wallet[Currency.SidekickKey],
                token = call.Wallet[Currency.SidekickToken],
                user = call.Profile(),
            },
        };
    }

    private static List<BaseRewardData> PayRocks(PlayerCall call, List<FakeBaseReward2>? lines, string? tag)
    {
        call.Require(Feature);
        // The tag has to match the one computed from the lines and the configured word. A null
        // list or line is refused before that is computed.
        if (lines is null || lines.Contains(null!) || tag != DigGrid.TagOf(lines, call.Tables.Settings.DigBoardWord))
            throw Refusal.Invalid("The claim's tag does not match.");
        // Board.Claim answers with what the stored rocks hold and marks each as used, so a rock
        // pays once.
        return call.Grant((call.Player.Dig.Board ?? throw Refusal.NotNow("There is no board.")).Claim(lines));
    }

    private static (List<string> Colors, DigRules.ChestTier Last) RollChest(PlayerCall call, int rarity)
    {
        var rules = DigRules.Of(call.Tables);
        // A stored board's rarity is 1 to 3 and the table has at least three tiers, so the index
        // starts in range.
        int tier = rarity - 1;
        List<string> colors = [];
        while (colors.Count < rules.ChestTaps)
        {
            // At the top tier nothing is drawn and the tier stays. With four tiers and rarity 2,
            // three taps that rise, hold and rise give tiers 2, 2 and 3, and the last one pays.
            if (tier + 1 < rules.Tiers.Count && call.World.Random.NextDouble() < rules.UpgradeChance)
                tier++;
            colors.Add(rules.Tiers[tier].Color);
        }
        return (colors, rules.Tiers[tier]);
    }

    private static int ShovelCap(PlayerCall call) =>
        DigRules.Of(call.Tables).MaxShovels + call.Bonus(CardBonus.Shovels);

    private static ShovelData RefillOf(PlayerCall call)
    {
        var rules = DigRules.Of(call.Tables);
        long since = call.Player.Dig.ShovelGrowsSince;
        return new()
        {
            energy_restore_rate = rules.SecondsPerShovel,
            max_energy_amount = ShovelCap(call),
            energy_ads_remain = call.Player.Daily.Left(Videos, rules.VideosPerDay, call.Today),
            last_energy_regen_date = since,
            next_energy_regen_date = since + rules.SecondsPerShovel,
        };
    }
}

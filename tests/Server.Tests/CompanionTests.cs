/*
 * Checks side-kicks, mounts and tech parts through their routes, plus one calculation over the
 * content tables. Tests that need a player go through Open, which logs in, unlocks the three
 * features and then applies the test's own edit. They then send requests and look at the answers
 * and at the player the server has stored. Part ids such as "part2" follow the order in which Give
 * adds the parts, so changing a Give call changes what the request bodies mean.
 */
using static kwb.Data.GameFeatureUnlock;

namespace Duskmere.Server.Tests;

public sealed class CompanionTests : ServerTest
{
    private const int Bram = 3300001,
        Lady = 3300002,
        Bear = 3210002,
        Bit = 2500001,
        Repulsor = 2500004;

    [Fact]
    public async Task WhatTheRulesForbidIsRefusedAndChangesNothing()
    {
        await Open(player =>
        {
            player.SideKicks.Levels = new() { [Bram] = 4, [Lady] = 120 };
            (player.Wallet[Currency.Gem], player.Wallet[Currency.SidekickToken]) = (99, 9999);
            (player.Wallet[Currency.MountCoin], player.MountShards[Bear], player.MountShards[3210001]) = (500, 10, 999);
            player.Mounts.Unlocked[3210001].Step = 6;
            // The ids run in this order: part1 and part2 are Normal, part3 is the Good one, part4
            // is the Repulsor, and part5 to part7 are Excellent. The merge bodies below pick
            // mismatched sets from these, or name one sacrifice twice.
            Give(
                player,
                (Bit, Rarity.Normal, 2),
                (Bit, Rarity.Good, 1),
                (Repulsor, Rarity.Normal, 1),
                (Bit, Rarity.Excellent, 3)
            );
        });
        (string Path, string Body)[] requests =
        [
            ("sidekick_open_chest", """{"chest_id":2}"""),
            ("sidekick_open_chest", """{"chest_id":4}"""),
            ("equip_sidekick", """{"slot_1":3300003}"""),
            ("equip_sidekick", """{"slot_1":3300001,"slot_2":3300001}"""),
            ("equip_sidekick", """{"slot_2":3300001}"""),
            ("sidekick_upgrade", """{"id":3300001}"""),
            ("sidekick_upgrade", """{"id":3300002}"""),
            ("sidekick_downgrade", """{"id":3300003}"""),
            ("mount_equip", """{"mount_id":3210002}"""),
            ("mount_upgrade_level", """{"mount_id":3210002,"token_cost":20}"""),
            ("mount_upgrade_level", """{"mount_id":3210001,"token_cost":1}"""),
            ("mount_upgrade_level", """{"mount_id":3210001,"token_cost":21}"""),
            ("mount_upgrade_evolve", """{"mount_id":3210002,"shard_cost":0}"""),
            ("mount_upgrade_evolve", """{"mount_id":3210003,"shard_cost":10}"""),
            ("mount_upgrade_evolve", """{"mount_id":3210001,"shard_cost":180}"""),
            ("equip_gadget", """{"slot":"defense_1","id":"part1"}"""),
            ("equip_gadget", """{"slot":"attack_4","id":"part1"}"""),
            ("equip_gadget", """{"slot":"attack_1","id":"part99"}"""),
            ("merge_gadget", """{"id":"part1","sacrifice":["part2","part2"]}"""),
            ("merge_gadget", """{"id":"part1","sacrifice":["part2","part3"]}"""),
            ("merge_gadget", """{"id":"part1","sacrifice":["part2","part4"]}"""),
            ("merge_gadget", """{"id":"part5","sacrifice":["part6","part7"]}"""),
            ("merge_all_gadget", "{}"),
        ];
        string before = SavedState();
        // The state is compared after every request, not just at the end, so a refusal that still
        // spent something is reported at the request that caused it.
        foreach (var (path, body) in requests)
        {
            Assert.True((await Send($"POST {path}", body)).Status is >= 400 and < 500, $"{path} {body}");
            Assert.Equal(before, SavedState());
        }
    }

    [Fact]
    public async Task ChestsTakeKeysBeforeGemsAndTwoVideosADay()
    {
        await Open(player => (player.Wallet[Currency.SidekickKey], player.Wallet[Currency.Gem]) = (3, 200));
        // Chest 3 takes two keys or 200 gems, and does not mix them. The first opening brings 3
        // keys down to 1; the second finds one key too few, leaves it alone and spends all 200
        // gems.
        var (byKeys, byGems) = (await OpenChest(3), await OpenChest(3));
        Assert.Equal(
            (false, 12, (int)ResourceType.Sidekick),
            ((bool)byKeys["is_use_gem"]!, byKeys["item_list"]!.Count(), (int)byKeys["item_list"]![0]!["content"]!)
        );
        Assert.Equal((true, 0, 1), ((bool)byGems["is_use_gem"]!, Balance(Currency.Gem), Balance(Currency.SidekickKey)));
        var state = byGems["sidekickData"]!;
        Assert.Equal(
            [2, 14, 15],
            new[] { "gacha_level", "total_opened", "next_opened" }.Select(key => (int)state[key]!)
        );
        // Spare copies are listed under ids of their own, from 3310001 on, not under the
        // side-kick's 33000xx id.
        Assert.All(state["sidekick_duplicate"]!, spare => Assert.InRange((int)spare["_id"]!, 3310001, 3310009));

        // The second opening brings the remaining count to 0, the third is refused with 409, and a
        // day later the chest opens again.
        await OpenChest(1);
        Assert.Equal(0, (int)(await OpenChest(1))["chests"]![0]!["remain"]!);
        Assert.Equal(409, (await Send("POST sidekick_open_chest", """{"chest_id":1}""")).Status);
        Time.Advance(TimeSpan.FromDays(1));
        await OpenChest(1);

        Task<JToken> OpenChest(int id) => Data("POST sidekick_open_chest", $$"""{"chest_id":{{id}}}""");
    }

    /// <summary>Of the Common side-kicks only Bram still takes a copy, of the Rare ones each, and of the Epic ones none.</summary>
    [Fact]
    public async Task NoChestDrawsACopyThatNoLevelTakesNorShowsOddsOfOne()
    {
        // Level 120 is where a side-kick takes no more copies. Bram at 119 with 3 copies has room
        // for exactly one more, while the Rare ones at level 1 have room to spare. Thirty keys pay
        // for the fifteen openings below at two keys each.
        await Open(player =>
        {
            foreach (var kind in Server.Tables.SideKicks())
                player.SideKicks.Levels[kind.sideKickId] = kind.sideKickRarity == "Rare" ? 1 : 120;
            (player.SideKicks.Levels[Bram], player.SideKicks.Duplicates[Bram]) = (119, 3);
            player.Wallet[Currency.SidekickKey] = 30;
        });
        Assert.Equal([true, true, false], await Odds());

        for (int opened = 0; opened < 15; opened++)
            await Data("POST sidekick_open_chest", """{"chest_id":3}""");

        var copies = Server.ReadPlayer().SideKicks.Duplicates;
        // Bram gains his one missing copy, 3 + 1 = 4, and no more. From then on the "better" odds
        // must fall to zero, as the last check shows.
        Assert.Equal(4, copies[Bram]);
        Assert.All(copies.Keys, id => Assert.True(id == Bram || SideKickRules.RankOf(Rarity(id)) == 2));
        Assert.Equal([false, true, false], await Odds());

        string? Rarity(int id) => Server.Tables.SideKicks().Find(kind => kind.sideKickId == id)!.sideKickRarity;
        // C# allows await in a query only in the first source, so the answer is fetched there and
        // wrapped in an array of one to give it a name.
        async Task<IEnumerable<bool>> Odds() =>
            from odds in new[] { (await Data("GET sidekick_chest"))["chest_chance"]![0]! }
            from rarity in new[] { "better", "excellent", "epic" }
            select (float)odds[rarity]! > 0;
    }

    [Fact]
    public async Task ADowngradeGivesBackOnlyWhatWasPaid()
    {
        const string Order = """{"id":3300001}""";
        await Open(player =>
            (player.SideKicks.Levels[Bram], player.SideKicks.Duplicates[Bram], player.Wallet[Currency.SidekickToken]) =
                (3, 2, 100)
        );
        // Two upgrades lead from level 3 to 5 and cost one copy and 34 tokens, leaving 1 and 66.
        // The downgrade drops to level 1 but returns just that copy and those 34 tokens: levels 2
        // and 3 were set by the edit, so nothing was paid for them. The preview must list the same
        // items as the real downgrade.
        await Data("POST sidekick_upgrade", Order);
        await Data("POST sidekick_upgrade", Order);
        var preview = await Data("POST pre_sidekick_downgrade", Order);
        Assert.Equal((5, 1, 66), Holdings());
        Assert.Equal($"{preview["item_list"]}", $"{(await Data("POST sidekick_downgrade", Order))["item_list"]}");
        Assert.Equal((1, 2, 100), Holdings());

        // Going from level 1 to 2 and back must also end even. The deed count stays at 2, from
        // levels 4 and 5, because level 2 lies below what was already reached.
        await Data("POST sidekick_upgrade", Order);
        await Data("POST sidekick_downgrade", Order);
        Assert.Equal((1, 2, 100), Holdings());
        // For missions, the same levels count only once.
        Assert.Equal(2, Server.ReadPlayer().Deeds.Of(Deed.SideKickLevelled));

        (int, int, int) Holdings() =>
            (
                Server.ReadPlayer().SideKicks.Levels[Bram],
                Server.ReadPlayer().SideKicks.Duplicates[Bram],
                Balance(Currency.SidekickToken)
            );
    }

    [Fact]
    public async Task AWornPartMovesAndItsMergeTakesItsSlot()
    {
        await Open(player => Give(player, (Bit, Rarity.Normal, 7), (Bit, Rarity.Good, 1)));
        // Wearing part2 a second time moves it, so attack_1 ends up empty and attack_3 alone is
        // filled.
        await Data("POST equip_gadget", """{"slot":"attack_1","id":"part2"}""");
        await Data("POST equip_gadget", """{"slot":"attack_3","id":"part2"}""");
        // Three alike make one of the next rarity. Seven Normal give two Good and leave one
        // Normal; with the Good one already there, three Good give one Better. The worn part is
        // used up on the way, so its slot must hold the final product.
        var made = (await Data("POST merge_all_gadget"))["merge_list"]!;
        var parts = Server.ReadPlayer().TechParts;
        Assert.Equal([new("attack_3", $"{made[0]!["_id"]}")], parts.Worn.ToList());
        Assert.Equal([Rarity.Normal, Rarity.Better], parts.Parts.Select(part => part.Rarity));
    }

    /// <summary>Of two that are as fine, the kind that is not worn yet goes first.</summary>
    [Theory]
    [InlineData("merge_all_gadget", "{}")]
    [InlineData("merge_gadget", """{"id":"part1","sacrifice":["part2","part3"]}""")]
    public async Task TheFinestSparesTakeTheSlotsThatAMergeHasEmptied(string path, string body)
    {
        // The merge turns part1 to part3 into part8, a Good Bit, which keeps attack_1. Two slots
        // are then empty: part6 comes before part5, since both are Good but a Bit is already worn
        // as part8. The finer part7, a Repulsor, is expected in none of these attack slots.
        await Open(player =>
        {
            Give(player, (Bit, Rarity.Normal, 3), (Bit + 1, Rarity.Normal, 1), (Bit, Rarity.Good, 1));
            Give(player, (Bit + 2, Rarity.Good, 1), (Repulsor, Rarity.Better, 1));
            player.TechParts.Worn = new()
            {
                ["attack_1"] = "part1",
                ["attack_2"] = "part2",
                ["attack_3"] = "part3",
            };
        });
        await Data($"POST {path}", body);
        Assert.Equal(
            [("attack_1", "part8"), ("attack_2", "part6"), ("attack_3", "part5")],
            Server.ReadPlayer().TechParts.Worn.Select(entry => (entry.Key, entry.Value)).Order()
        );
    }

    [Fact]
    public async Task AMergeOfAllRaisesTheWornPartWhereverItStandsAmongItsLike()
    {
        await Open(player =>
        {
            // Three of the four are merged and one is left over. The worn part4 was added last, so
            // a merge that simply took the first three would leave it unraised.
            Give(player, (Bit, Rarity.Normal, 4));
            player.TechParts.Worn["attack_2"] = "part4";
        });
        await Data("POST merge_all_gadget");
        Assert.Equal("part5", Server.ReadPlayer().TechParts.Worn["attack_2"]);
    }

    [Fact]
    public void TheCampaignAlonePaysForASecondMountASecondSlotAndAnExcellentPart()
    {
        var tables = new GameTables(contentFolder: null);
        // Gathers the goods for the victory and for each chapter chest of every stage but the
        // last, grouped by type so that each check below can sum its own.
        var goods = (
            from stage in tables.Stages.SkipLast(1)
            from chest in Enumerable.Range(FeatureGoods.Victory, tables.ChapterChests.Count + 1)
            from line in FeatureGoods.Of(tables, stage.stageID, chest)
            select line
        ).ToLookup(line => line.type);

        var chests = SideKickChestTable.Of(tables);
        // Counts each key as one opening of the chest at index 1, then asks which chest level that
        // many draws reach.
        int draws = goods[ResourceType.SidekickKey].Sum(keys => keys.value) * chests.Chests[1].Draws;
        Assert.True(chests.LevelAfter(draws) >= SideKickRules.SlotLevels[1]);
        Assert.True(
            goods[ResourceType.MountShard].Where(shards => (int)shards.itemType == Bear).Sum(shards => shards.value)
                >= tables.Get<MountsConfigs>("mount").evolve_cost[0]
        );
        // Converts parts of one kind into Excellent ones, at three for each step of rarity. Nine
        // parts two steps below count as 9 × 3^-2 = 1, which is just enough.
        Assert.Contains(
            goods[ResourceType.Gadget].GroupBy(parts => parts.itemId),
            kind => kind.Sum(parts => parts.value * Math.Pow(3, parts.currentRarity - Rarity.Excellent)) >= 1
        );
    }

    /// <summary>
    /// Adds the parts one by one in the order given, which settles their ids. The count serves only
    /// to repeat the entry.
    /// </summary>
    private static void Give(Player player, params (int Kind, Rarity Rarity, int Count)[] parts)
    {
        foreach (var (kind, rarity, _) in parts.SelectMany(alike => Enumerable.Repeat(alike, alike.Count)))
            player.TechParts.Add(kind, rarity);
    }

    /// <summary>
    /// Logging in comes first because the edit needs a stored player. The features are unlocked
    /// before the test's edit runs, so an edit can still override them.
    /// </summary>
    private async Task Open(Action<Player> edit)
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            foreach (var feature in new[] { UNLOCK_SIDEKICK, UNLOCK_MOUNT, UNLOCK_TECHPART })
                player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
            edit(player);
        });
    }
}

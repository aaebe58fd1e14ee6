/*
 * Sends equipment requests (levelling, merging, downgrading and buying crates) to a test server
 * and checks the reply together with what is then stored for the player. A test starts with Own,
 * which logs in, unlocks the features, empties the gold purse and adds the listed items as "a",
 * "b" and so on, so a letter in a request body is a position in that list. Further setup is
 * written straight into the player through Server.EditPlayer. Items the login itself gave stay
 * beside the listed ones, which is why several tests compare with a count taken beforehand.
 */
using static kwb.Rarity;

namespace Duskmere.Server.Tests;

public class ItemTests : ServerTest
{
    /// <summary>
    /// The first four are item ids for Inventory.Add. NecklaceMaterial is a key of
    /// Inventory.Materials, and a merge names it by its number where it would name an item by its
    /// id.
    /// </summary>
    private const int Amulet = 2110000,
        Charm = 2110003,
        Coat = 2100001,
        ArrowTower = 3100009,
        NecklaceMaterial = 2400029;

    /// <summary>
    /// Reads the stored player again on each use, so an assertion sees the state after the latest
    /// request.
    /// </summary>
    private Inventory Owned => Server.ReadPlayer().Inventory;
    private (int Gold, int Designs) Purse => (Balance(Currency.Gold), Owned.Designs.Of(EquipmentType.Necklace));

    /// <summary>
    /// The first two levels cost 45 and 60 gold and two designs together. So 44 gold buys nothing,
    /// 105 gold reaches exactly level 3, and a lack of designs stops the climb just as a lack of
    /// gold does.
    /// </summary>
    [Theory]
    [InlineData(44, 50, 1)]
    [InlineData(9999, 0, 1)]
    [InlineData(105, 50, 3)]
    [InlineData(9999, 4, 4)]
    [InlineData(9999, 50, 10)]
    public async Task AsManyLevelsAreBoughtAsCanBePaidAndGoingDownReturnsJustThat(int gold, int designs, int level)
    {
        await Own((Amulet, Normal, 1));
        Server.EditPlayer(player =>
            (player.Wallet[Currency.Gold], player.Inventory.Designs[EquipmentType.Necklace]) = (gold, designs)
        );
        await Send("POST level_up_max_equipment", """{"id":"a"}""");
        Assert.Equal(level, Owned.Get("a").Level);
        // The climb must have gone as far as it could, so a single further level is refused.
        Assert.Equal(409, (await Send("POST level_up_equipment", """{"id":"a"}""")).Status);

        // One request takes back the whole climb, for example from 10 straight to 1, and restores
        // gold and designs to their starting amounts. At level 1 nothing is left to return, hence
        // the 409.
        await Send("POST level_down_equipment", """{"id":"a"}""");
        Assert.Equal(409, (await Send("POST level_down_equipment", """{"id":"a"}""")).Status);
        Assert.Equal((1, (gold, designs)), (Owned.Get("a").Level, Purse));

        // For missions, the same levels count only once.
        await Send("POST level_up_max_equipment", """{"id":"a"}""");
        // Level 10 reached twice leaves the deed at 9, not 18.
        Assert.Equal((level, level - 1), (Owned.Get("a").Level, Server.ReadPlayer().Deeds.Of(Deed.GearLevelled)));
    }

    /// <summary>
    /// The letters a, b and c are amulets, d a charm and e a coat. A Normal amulet takes two other
    /// copies of itself. An Excellent one takes a single ingredient, which may be the charm or the
    /// necklace material but not the coat. Naming b twice gets the same 404 as an unknown id, and
    /// two materials with one in stock get 409.
    /// </summary>
    [Theory]
    [InlineData(Normal, "b c", 200)]
    [InlineData(Normal, "b", 400)]
    [InlineData(Normal, "b b", 404)]
    [InlineData(Normal, "a b", 400)]
    [InlineData(Normal, "b d", 400)]
    [InlineData(Normal, "b nobodys", 404)]
    [InlineData(Normal, "b 2400029", 400)]
    [InlineData(Excellent, "d", 200)]
    [InlineData(Excellent, "e", 400)]
    [InlineData(Excellent, "2400029", 200)]
    [InlineData(Excellent, "2400028", 400)]
    [InlineData(Excellent_1, "b c", 400)]
    [InlineData(Excellent_1, "2400029 2400029", 409)]
    [InlineData(Excellent_2, "d", 400)]
    [InlineData(Epic_3, "b", 200)]
    [InlineData(Legend, "b", 409)]
    public async Task AMergeKeepsToItsRuleOrChangesNothing(Rarity rarity, string ingredients, int status)
    {
        await Own((Amulet, rarity, 1), (Amulet, rarity, 1), (Amulet, rarity, 1), (Charm, rarity, 1), (Coat, rarity, 1));
        Server.EditPlayer(player => player.Inventory.Materials[NecklaceMaterial] = 1);
        int before = Stock();

        Assert.Equal(status, (await Merge("a", ingredients.Split(' '))).Status);

        // Success raises the rarity by one enum step and uses up as many pieces as were named. A
        // refusal must leave both numbers untouched.
        Assert.Equal(
            status == 200 ? (rarity + 1, before - ingredients.Split(' ').Length) : (rarity, before),
            (Owned.Get("a").Rarity, Stock())
        );

        // Items and materials are summed together, so the same check holds whether a merge was
        // paid with gear or with material.
        int Stock() => Owned.Items.Count + Owned.Materials.Values.Sum();
    }

    [Fact]
    public async Task TheResultTakesThePlaceOfWornGearThatWasUsedUpButNoEquippedBuildingIs()
    {
        // The worn "b" is at level 3, so using it up must refund its two levels: 45 + 60 gold and
        // two designs.
        await Own((Amulet, Epic_3, 1), (Amulet, Epic_3, 3), (ArrowTower, Normal, 1), (ArrowTower, Normal, 1));
        Server.EditPlayer(player => player.Inventory.Slots[EquipmentEquipSlot.Necklace] = "b");

        var owned = (await Merge("a", "b")).Json["data"]!["user"]!.ToObject<LoginData>()!.equipmentDataResponse;

        Assert.Equal((45 + 60, 2), Purse);
        Assert.Equal("a", Owned.Slots[EquipmentEquipSlot.Necklace]);
        Assert.Equal(120, owned.equipmentDatas.Find(item => item.dataId == "a")!.maxLevel);
        // The equipped tower is refused as a sacrifice but accepted as the item being raised.
        Assert.Equal(409, (await Merge("c", "d", Owned.Slots[EquipmentEquipSlot.Tower1])).Status);
        Assert.Equal(200, (await Merge(Owned.Slots[EquipmentEquipSlot.Tower1], "c", "d")).Status);
    }

    [Fact]
    public async Task TheLoadoutsBuildingsAreListedFirst()
    {
        await Own((ArrowTower, Normal, 1), (ArrowTower, Better, 1));
        // Replaces the whole slot table. "b" was added after "a", so the order of adding cannot be
        // what puts it first.
        Server.EditPlayer(player => player.Inventory.Slots = new() { [EquipmentEquipSlot.Tower1] = "b" });
        Assert.Equal("b", (await Data("GET profile"))["equipment"]!["items"]![0]!["_id"]);
    }

    [Fact]
    public async Task MergingAllGoesIntoTheWornOrHighestCopyAndOnUpwards()
    {
        // The ids run a to j for the amulets, k to m for the coats, n to p for the charms and q to
        // s for the towers. The worn "j" and the level 3 coat "l" should therefore survive.
        await Own([
            .. Enumerable.Repeat((Amulet, Normal, 1), 10),
            (Coat, Better, 1),
            (Coat, Better, 3),
            (Coat, Better, 2),
            .. Enumerable.Repeat((Charm, Excellent, 1), 3),
            .. Enumerable.Repeat((ArrowTower, Normal, 1), 3),
        ]);
        Server.EditPlayer(player => player.Inventory.Slots[EquipmentEquipSlot.Necklace] = "j");
        int before = Owned.Items.Count;

        var answer = (await Data("POST merge_all_equipment", """{"is_building":0}""")).ToObject<MergeData>()!;

        // Normal to Good takes two copies, and Good to Better takes two Good ones, made from six
        // Normal. That is eight amulets plus two coats, so ten items go. Excellent charms and the
        // towers are left alone.
        Assert.Equal(
            (Better, Excellent, before - 10),
            (Owned.Get("j").Rarity, Owned.Get("l").Rarity, Owned.Items.Count)
        );
        Assert.Equal(
            [(Amulet, Better), (Coat, Excellent)],
            answer.rewards.Select(line => (line.itemId, line.currentRarity))
        );
        // The level 2 coat was used up, and its one level comes back as 45 gold and one design.
        Assert.Equal([45, 1], answer.downRewards.Select(line => line.value));
    }

    /// <summary>Everybody has an arrow tower in his loadout, and no battle uses another copy.</summary>
    [Theory]
    [InlineData(3, Good, 1)]
    [InlineData(7, Good, 3)]
    [InlineData(8, Better, 0)]
    public async Task MergingAllBuildingsRaisesTheOneInUseAsFarAsTheSparesReach(int spares, Rarity rarity, int left)
    {
        // With 7 spares the used tower takes two and becomes Good. Three of the other five make a
        // second Good, which leaves it and two Normal ones. An eighth spare completes the second
        // Good needed for Better.
        await Own([.. Enumerable.Repeat((ArrowTower, Normal, 2), spares)]);
        string used = Owned.Slots[EquipmentEquipSlot.Tower1];

        await Data("POST merge_all_equipment", """{"is_building":1}""");

        Assert.Equal(
            (rarity, left, used),
            (
                Owned.Get(used).Rarity,
                Owned.Items.Count(item => item.ItemId == ArrowTower) - 1,
                Owned.Slots[EquipmentEquipSlot.Tower1]
            )
        );
        // The spares were at level 2, so each one used up returns the fragments paid for leaving
        // level 1.
        int refund = Server.Tables.Economy.FragmentsToLeave(1);
        Assert.Equal(refund * (spares - left), Owned.Fragments.Of(ArrowTower));
    }

    [Theory]
    [InlineData(Amulet, Excellent_2, 42, 40, NecklaceMaterial, 3)]
    [InlineData(ArrowTower, Epic_1, 5, 5, 3200111, 1)]
    public async Task ADowngradeGrantsWhatItsPreviewListed(
        int itemId,
        Rarity rarity,
        int level,
        int levelAfter,
        int material,
        int materials
    )
    {
        await Own((itemId, rarity, level));
        var preview = (await Data("POST pre_downgrade_equipment", """{"id":"a"}"""))["item_list"]!;
        // The preview must change nothing: same rarity, and still no gold or designs.
        Assert.Equal((rarity, (0, 0)), (Owned.Get("a").Rarity, Purse));

        var given = (await Data("POST downgrade_equipment", """{"id":"a"}"""))["item_list"]!;

        // The preview's first line shows the item as it will be, and the rest are the grants, so
        // the first is skipped in the comparison.
        Assert.Equal(preview.Skip(1).Select(line => $"{line}"), given.Select(line => $"{line}"));
        var shown = preview[0]!.ToObject<BaseRewardData>()!;
        Assert.Equal((shown.currentRarity, shown.currentLevel), (Owned.Get("a").Rarity, levelAfter));
        Assert.Equal((levelAfter, materials), (Owned.Get("a").Level, Owned.Materials.Of(material)));
        Assert.Equal(409, (await Send("POST downgrade_equipment", """{"id":"a"}""")).Status);
    }

    [Fact]
    public async Task AMergeThatIsTakenBackAndMadeAgainCountsOnce()
    {
        await Own((Amulet, Excellent, 1), (Amulet, Excellent, 1));
        await Merge("b");
        // Each downgrade hands back one necklace material, which the next merge spends. Four
        // merges are made in total and the deed still reads 1.
        for (int i = 0; i < 3; i++)
        {
            await Data("POST downgrade_equipment", """{"id":"a"}""");
            await Merge($"{NecklaceMaterial}");
        }
        Assert.Equal((Excellent_1, 1), (Owned.Get("a").Rarity, Server.ReadPlayer().Deeds.Of(Deed.GearMerged)));

        Task<JToken> Merge(string ingredient) =>
            Data("POST merge_equipment", $$"""{"id":"a","sacrifice":["{{ingredient}}"]}""");
    }

    [Fact]
    public async Task ACratesLinesAreTheItemsItGaveAndTheRarestIsASuperItem()
    {
        await Own();
        Server.EditPlayer(player => player.Wallet[Currency.Gem] = 9999);
        List<BaseRewardData> lines = [];
        for (int i = 0; i < 10; i++)
        {
            lines.AddRange(
                (await Data("POST shop/2350000/2350002", """{"price_id":"gems"}""")).ToObject<RewardData>()!.rewards
            );
            lines.AddRange(
                (await Data("POST shop/2380000/2380001", """{"price_id":"gems"}""")).ToObject<RewardData>()!.rewards
            );
        }
        var items = lines.FindAll(line => line.type == ResourceType.Equipment);
        Assert.Contains(items, line => line.isSupper);
        // New items are appended to the inventory, so the last ones must match the reward lines in
        // the same order.
        Assert.Equal(
            items.Select(line => (line.itemId, line.currentRarity)),
            Owned.Items.TakeLast(items.Count).Select(item => (item.ItemId, item.Rarity))
        );
    }

    private Task<Reply> Merge(string id, params string[] sacrifice) =>
        Send("POST merge_equipment", WireJson.Write(new { id, sacrifice }));

    /// <summary>Logs in without gold, and with these items under the ids "a", "b" and so on.</summary>
    private async Task Own(params (int ItemId, Rarity Rarity, int Level)[] items)
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            // Without this a request could be refused for a locked feature instead of the rule
            // under test.
            foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
                player.Features[feature] = GameFeatureStatus.UNLOCK;
            player.Wallet[Currency.Gold] = 0;
            foreach (var (index, (itemId, rarity, level)) in items.Index())
            {
                var item = player.Inventory.Add(itemId, rarity);
                (item.Id, item.Level) = ($"{(char)('a' + index)}", level);
            }
        });
    }
}

/*
 * Checks what a bought pack grants, using a shop table with a single pack whose rewards the test
 * chooses. Each test sets the table, logs in, prepares the player and buys the pack under the
 * price id "p". It then compares the lines of the answer with the rewards, and the first test also
 * with what the player owns afterwards.
 */
namespace Duskmere.Server.Tests;

public class RewardTests : ServerTest
{
    [Fact]
    public async Task APaidPackGrantsEveryKindUnderAnIdOfItsOwnAndCountsAsAPurchase()
    {
        // Nine lines, two of which are keys that differ only in rarity and must still get
        // different ids.
        const string Lines = """
            {"content":"Energy","value":1}, {"content":"Shovel_currency","value":2}, {"content":"Sidekick_Currency","value":3},
            {"content":"Key","item_current_rarity":"3","value":1}, {"content":"Key","item_current_rarity":"4","value":1},
            {"content":"Equipment","item_id":2100001,"item_current_rarity":"3"}, {"content":"Design","item_type":"All","value":4},
            {"content":"Material","item_type":"Belt","item_current_rarity":"7","value":5},
            {"content":"MountShard","item_type":3210002,"value":6}
            """;
        Server.SetTable(
            "shop",
            $$"""[{"id":2360000,"packs":[{"id":2360001,"prices":[{"id":"p","type":"IAP"}],"rewards":[{{Lines}}]}]}]"""
        );
        await LogIn();
        Server.EditPlayer(player => player.Campaign.Current++);

        var answer = (await Data("POST shop/2360000/2360001", """{"price_id":"p"}""")).ToObject<RewardData>()!;

        // Except drops zeros and repeats alike, so nine are left only if every line has an id of
        // its own.
        Assert.Equal(9, answer.rewards.Select(line => line.itemId).Except([0]).Count());
        Assert.Equal(1, answer.userData!.purchaseCount);
        var owned = answer.userData.equipmentDataResponse;
        Assert.Contains(owned.equipmentDatas, item => item is { equipmentId: 2100001, currentRarity: Rarity.Better });
        // The type "All" is settled by a draw, and the answer must name the very type that the
        // player received.
        Assert.Equal(
            answer.rewards.Find(line => line.type == ResourceType.Design)!.itemType,
            Assert.Single(owned.designs).type
        );
        Assert.True(owned.materials is [{ type: EquipmentType.Belt, rarity: Rarity.Epic, quantity: 5 }]);
        // The balances equal the rewards themselves, so the player must have had none of these
        // before.
        Assert.Equal(
            (2, 3, 6),
            (Balance(Currency.Shovel), Balance(Currency.SidekickToken), Server.ReadPlayer().MountShards.Of(3210002))
        );
    }

    [Fact]
    public async Task WhatIsDrawnForAPlayerIsOfAKindThatHeCanStillUse()
    {
        const int Emberwing = 3210003,
            Repulsor = 2500004;
        const string Lines = """
            {"content":"MountShard","item_type":"All","value":5}, {"content":"Gadget","item_current_rarity":"1","value":9}
            """;
        Server.SetTable(
            "shop",
            $$"""[{"id":2360000,"packs":[{"id":2360001,"prices":[{"id":"p","type":"IAP"}],"rewards":[{{Lines}}]}]}]"""
        );
        await LogIn();
        // Leaves one useful kind of each. The mounts 3210001 and 3210002 are so far along that
        // they need no more shards, and every tech part but the Repulsor is owned at its finest.
        // The draws then have a single possible result.
        Server.EditPlayer(player =>
        {
            player.Campaign.Current++;
            player.Mounts.Unlocked[3210001].Step = 6;
            player.MountShards[3210002] = 490;
            foreach (var kind in TechPartKind.All(Server.Tables).Where(kind => kind.Id != Repulsor))
                player.TechParts.Add(kind.Id, TechPartRules.Finest);
        });

        var answer = (await Data("POST shop/2360000/2360001", """{"price_id":"p"}""")).ToObject<RewardData>()!;

        // The id of what was drawn may stand in itemType or in itemId, so the larger of the two is
        // taken.
        Assert.Equal(
            [(Emberwing, 5), (Repulsor, 9)],
            answer.rewards.Select(line => (Math.Max((int)line.itemType, line.itemId), line.value))
        );
    }
}

/*
 * Checks that players stored by other builds are opened without loss, or refused and left
 * untouched. The tests put a state into the database with Store, behind the server's back, and
 * then send requests or read it back with Stored. Both work on a players table with a single row,
 * so a test logs in once before it uses them. The last test needs no server and looks through the
 * types that a Player is made of.
 */
using System.Reflection;

namespace Duskmere.Server.Tests;

/// <summary>Players that another build has stored.</summary>
public class SaveTests : ServerTest
{
    /// <summary>As the builds before the first version wrote it.</summary>
    private const string Unversioned = """
        {
         "Account":1,
         "RegisteredAt":1736154000,
         "LastLogin":1736154000,
         "LoginCount":1,
         "DaysPlayed":1,
         "FirstVersion":"1.0.0",
         "Level":2,
         "Exp":0,
         "TalentLevel":0,
         "TutorialStep":0,
         "Ads":{"banner":0,"interstitial":0,"rv":2,"banner_per_open":0,"interstitial_per_open":0,"rv_per_open":0},
         "Wallet":{"balances":{"Energy":35,"Gold":1353,"Gem":286,"ReviveToken":4,"BuildingSilverKey":3}},
         "Inventory":{"Items":[{"Id":"item1","ItemId":3100009,"Level":3,"Rarity":"1"},{"Id":"item2","ItemId":3100000,"Level":1,"Rarity":"1"},{"Id":"item3","ItemId":3100005,"Level":1,"Rarity":"1"},{"Id":"item4","ItemId":3100007,"Level":1,"Rarity":"1"},{"Id":"item5","ItemId":3200000,"Level":1,"Rarity":"1"},{"Id":"item6","ItemId":3200001,"Level":1,"Rarity":"1"},{"Id":"item7","ItemId":3200002,"Level":1,"Rarity":"1"}],"Fragments":{"3100009":5},"Slots":{"weapon":"","necklace":"","gloves":"","armor":"","belt":"","shoes":"","addon_tower_1":"item1","addon_tower_2":"item2","addon_tower_3":"item3","addon_dojo_1":"item5","addon_dojo_2":"item6","addon_dojo_3":"item7"},"itemsEverOwned":7},
         "Campaign":{"Current":1000001,"Selected":1000001,"Records":{"1000000":{"Wins":1,"Losses":0,"BestWave":6},"1000001":{"Wins":0,"Losses":0,"BestWave":0}},"ChestsOpened":3,"Sessions":[{"Id":"1_1","Runs":{"1000000":{"PaidWaves":[1,2,3,4,5],"ConsoledWaves":0,"Won":true,"WasFirstWin":true}}},{"Id":"1_2","Runs":{}}],"SessionCount":2,"LastDrop":null,"DropsPaid":{},"LastClaim":""},
         "Daily":{"day":20094,"used":{"energy_ads":3}},
         "SideKicks":[{"_id":3300001,"level":4}],
         "SideKickSlots":{"slot_1":3300001,"slot_2":0,"slot_3":0},
         "Packs":{"2360001":{"Buys":2,"AdReadyAt":0,"DrawsSinceRarest":0}},
         "EnergyGrowsSince":1736154273,
         "Features":{"UNLOCK_SHOP":1,"UNLOCK_BUILDING_EQUIPMENT":1}
        }
        """;

    [Fact]
    public async Task APlayerWithoutAVersionOpensWithNothingLostAndPlaysOn()
    {
        // 300 seconds after the stored registration and within the same day, so the day count
        // stays 1 and the ads used that day still count.
        Time.AdjustTime(DateTimeOffset.FromUnixTimeSeconds(1736154300));
        // This login creates the row that Store overwrites, and the next one opens the old state.
        await LogIn();
        Store(Unversioned);

        var profile = await LogIn();

        // The old state has no count of purchases. The 2 comes from the two buys recorded for its
        // pack.
        Assert.Equal(
            (1353, 286, 1, 2),
            ((int)profile["gold"]!, (int)profile["gem"]!, (int)profile["day_count"]!, (int)profile["purchase_count"]!)
        );
        Assert.Equal("item6", (string?)profile["equipment"]!["slots"]!["addon_dojo_2"]);
        Assert.Equal(2, (int)profile["adStats"]!["rv"]!);
        var player = Server.ReadPlayer();
        Assert.Equal(
            (3, 4, 3300001),
            (player.Inventory.Items[0].Level, player.SideKicks.Levels[3300001], player.SideKicks.Slots[0])
        );
        // The state already has three energy ads used on this day, so another is refused.
        Assert.Equal(409, (await Send("POST buy_energy_ads")).Status);
        // The session 1_2 was open when the state was stored and must still take waves. With two
        // sessions counted, the next one is 1_3.
        await Data("POST finish_wave", """{"game_session_id":"1_2","wave":1,"chapter":1000001}""");
        Assert.Equal("1_3", (string?)(await Data("POST play_main_stage"))["game_session_id"]);
    }

    [Fact]
    public async Task ARunThatHeldItsTownsWorksGoesOn()
    {
        await LogIn();
        string session = (string)(await Data("POST play_main_stage"))["game_session_id"]!;
        string run = $"\"game_session_id\":\"{session}\"";
        // Of the three opening braces the first belongs to the JSON, and the other two enclose the
        // inserted text.
        await Data("POST finish_wave", $$"""{{{run}},"wave":1,"chapter":{{StageIds.First}}}""");
        // Turns the stored state into one of version 1, with the town's works inside the run and
        // two more deeds. Replace does nothing if a text is not found, so these must match exactly
        // what the server writes.
        Store(
            Stored()
                .Replace("{\"Version\":2,", "{\"Version\":1,")
                .Replace("\"PaidWaves\":", "\"Built\":{\"BaseUpgraded\":1},\"PaidWaves\":")
                .Replace("\"Deeds\":{", "\"Deeds\":{\"StagePlayed\":1,\"BaseUpgraded\":1,")
        );
        await Data("POST finish_wave", $$"""{{{run}},"wave":2,"chapter":{{StageIds.First}}}""");
        await Data("POST battle_deeds", $$"""{"battle":"{{session}}/{{StageIds.First}}","upgrade_main_building":3}""");
        var player = Server.ReadPlayer();
        // One wave was won before the change and one after it. The battle reports 3 upgrades in
        // total, of which one was already counted, so the deed goes from 1 to 3 and not to 4.
        Assert.Equal((2, 3), (player.Deeds.Of(Deed.WaveWon), player.Deeds.Of(Deed.BaseUpgraded)));
        // The mission to play out a chapter, done and not yet claimed.
        Assert.Equal(1, player.DailyMissions.In(default).Deeds.Of(Deed.StageEnded));
    }

    /// <summary>
    /// The first case puts a 9 before the stored version, so 2 becomes 92. The others add a field,
    /// a currency and a feature that this build does not know. Ignoring them would lose them at the
    /// next save.
    /// </summary>
    [Theory]
    [InlineData("\"Version\":", "\"Version\":9")]
    [InlineData("\"Items\":", "\"Outfits\":[7],\"Items\":")]
    [InlineData("\"Gold\":", "\"Silver\":5,\"Gold\":")]
    [InlineData("\"Features\":{", "\"Features\":{\"UNLOCK_FISHING\":1,")]
    public async Task APlayerOfANewerBuildIsRefusedAndLeftAsItIs(string part, string newer)
    {
        await LogIn();
        string state = Stored().Replace(part, newer);
        Store(state);

        Assert.Equal(507, (await Send("GET profile")).Status);

        Assert.Contains("newer version", Assert.Single(Damage).Message);
        // The stored text must be the same to the letter, so that the newer build can still open
        // it.
        Assert.Equal(state, Stored());
    }

    [Fact]
    public async Task AnItemThatTheTablesLackIsKeptButNotShown()
    {
        await LogIn();
        // The first item sits in addon_tower_1, so the answer must show that slot empty and list
        // one item less. The player still holds the item, and a single warning names it.
        Server.EditPlayer(player => player.Inventory.Items[0].ItemId = 42);

        var equipment = (await LogIn())["equipment"]!;

        Assert.Equal(Server.ReadPlayer().Inventory.Items.Count - 1, equipment["items"]!.Count());
        Assert.Equal("", (string?)equipment["slots"]!["addon_tower_1"]);
        Assert.Contains("item 42", Assert.Single(Warnings));
    }

    /// <summary>A changed key of such a record would lose what is stored under the old one.</summary>
    [Fact]
    public void APlayerHoldsNoRecordThatTravels()
    {
        // Also marks the types already visited, which ends the search where types refer to each
        // other.
        HashSet<Type> held = [];
        Visit(typeof(Player));
        // Enums are let through, though they may come from the same assembly as LoginData.
        Assert.DoesNotContain(held, type => type.Assembly == typeof(LoginData).Assembly && !type.IsEnum);

        void Visit(Type? type)
        {
            if (type is null || !held.Add(type) || type.IsAssignableTo(typeof(Delegate)))
                return;
            // Looks into type arguments, array elements and base types, so a record inside a list
            // or dictionary is found too. Either of the last two may be null, which Visit accepts.
            foreach (var inner in type.GenericTypeArguments.Append(type.GetElementType()).Append(type.BaseType))
                Visit(inner);
            // Fields are followed only in types of the Player's own assembly, so the insides of
            // library types are not searched.
            if (type.Assembly != typeof(Player).Assembly)
                return;
            // The non-public fields include those behind auto-properties. Private fields of a base
            // type are not among them, and are reached through the visit to BaseType.
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                Visit(field.FieldType);
        }
    }

    /// <summary>
    /// Has no WHERE and overwrites every player, so it suits only a test with one.
    /// </summary>
    private void Store(string state)
    {
        using var database = new Database(Folder);
        database.Execute("UPDATE players SET state = $1", state);
    }

    private string Stored()
    {
        using var database = new Database(Folder);
        return database.First("SELECT state FROM players", row => row.GetString(0))!;
    }
}

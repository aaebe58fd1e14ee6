/*
 * Pins the JSON that WireJson reads and writes down to exact keys and values, so that a renamed
 * key or a changed converter fails here. Reading tests pass text through the Read helper and look
 * at the record that comes out. Writing tests compare the output of WireJson.Write with literal
 * text, or parse it with JToken and pick single keys, which leaves the records out of the check.
 * The tests share no state, so their order does not matter.
 */
namespace Duskmere.Protocol.Tests;

/// <summary>Literal JSON, since client and server share the records and would agree on a wrong key.</summary>
public class WireFormatTests
{
    /// <summary>
    /// One answer covers many key mappings together. The key "unknown" is there to be skipped: a
    /// reader that rejected keys without a member would fail before the first assertion.
    /// </summary>
    [Fact]
    public void AProfileIsReadThroughItsRenamedKeys()
    {
        var profile = Read<LoginDataResponse>(
            """
            {"error_code":0,"data":{"id":"p1","jwt_token":"t","silver_key":2,"GOLD":7,"unknown":{},
             "created_date":"2030-01-01T00:00:00Z","data_stage":{"id_stage_select":1000001,"time_survived":2.5},
             "equipment":{"slots":{"addon_dojo_2":"d"},"items":[{"_id":"d","item_id":3200002,"item_type":10}]},
             "game_feature_list":[{"feature_name":"UNLOCK_SHOP","status":"unlock_showed"}],"adStats":{"rv":3}}}
            """
        ).data;

        Assert.Equal(
            ("p1", "t", 2, 7, 3),
            (profile.playerID, profile.token, profile.silverKey, profile.gold, profile.dataAdsStats.rv)
        );
        // The date has to come through as the very text that was sent, not parsed and formatted
        // anew.
        Assert.Equal("2030-01-01T00:00:00Z", profile.created_date);
        Assert.Equal((1000001, 2.5f), (profile.dataStage.idStageSelect, profile.dataStage.timeSurvived));
        // The slot holds an item's _id, not its item_id, so "d" links the slot to the entry in the
        // items list.
        Assert.Equal("d", profile.equipmentDataResponse.equipedData.equipedDojo_2);
        // The kind arrives as the number 10 here and the feature's status below as lower-case
        // text; both must end up as enumeration members.
        Assert.Equal(EquipmentType.Addon_dojo, profile.equipmentDataResponse.equipmentDatas[0].equipmentType);
        Assert.Equal(GameFeatureStatus.UNLOCK_SHOWED, profile.gameFeatureList[0].featureStatus);
    }

    /// <summary>
    /// Writes a blank instance of each answer, so the code is 0 and the data null. StartsWith
    /// leaves room for further members, but it also demands that the error key comes first and data
    /// second. The differing spellings are part of the format, so making them uniform would break
    /// it.
    /// </summary>
    [Theory]
    [InlineData(typeof(LoginDataResponse), "error_code")]
    [InlineData(typeof(ErrorDataResponse), "errorCode")]
    [InlineData(typeof(AdsCountRespond), "errorCode")]
    [InlineData(typeof(MyBagDataResponse), "error_code")]
    [InlineData(typeof(PiggyBankUserResponse), "error_code")]
    [InlineData(typeof(AdsTicketChallengeResponse), "errocCode")]
    [InlineData(typeof(MileStoneChestRewardResponse), "errocCode")]
    public void EachAnswerSpellsItsErrorKeyItsOwnWay(Type answer, string key) =>
        Assert.StartsWith($$"""{"{{key}}":0,"data":null""", WireJson.Write(Activator.CreateInstance(answer)));

    /// <summary>
    /// Two enumerations in one record take different forms: Rarity.Epic becomes the text "7", the
    /// item kind its name, while the resource type is a bare number under "content". The whole text
    /// is compared, so the order of the keys and the unset value of 0 count too.
    /// </summary>
    [Fact]
    public void RarityIsWrittenAsDigitTextAndTheItemKindByName() =>
        Assert.Equal(
            """{"content":4,"item_id":1,"item_type":"Addon_dojo","item_current_rarity":"7","value":0}""",
            WireJson.Write(
                new FakeBaseReward
                {
                    type = ResourceType.Equipment,
                    itemId = 1,
                    itemType = EquipmentType.Addon_dojo,
                    currentRarity = Rarity.Epic,
                }
            )
        );

    /// <summary>
    /// The kind and the rarity are fragments of raw JSON, quotes included, so that text, number,
    /// null and object can each be tried. A name matches whatever its case; an unknown name, null
    /// or an object falls back to Weapon. After the object the reader must still stand at the right
    /// place, or the rarity that follows would be lost.
    /// </summary>
    [Theory]
    [InlineData("\"ADDON_TOWER\"", "\"7\"", EquipmentType.Addon_tower)]
    [InlineData("10", "7", EquipmentType.Addon_dojo)]
    [InlineData("\"Hat\"", "7", EquipmentType.Weapon)]
    [InlineData("null", "7", EquipmentType.Weapon)]
    [InlineData("{\"a\":[1]}", "7", EquipmentType.Weapon)]
    public void EnumerationsAreReadTolerantly(string kind, string rarity, EquipmentType expected)
    {
        var line = Read<BaseRewardData>(
            $$"""
            {"item_type":{{kind}},"item_current_rarity":{{rarity}},"TypeModify":"gem",
             "base_stats":[{"type":"ATK"},{"type":"HP"},{"type":"BulletDamage"},{"type":26}]}
            """
        );

        Assert.Equal((expected, Rarity.Epic, ResourceType.Gem), (line.itemType, line.currentRarity, line.type));
        // ATK and BulletDamage are two names for the same stat 3, HP is 15, and a number such as
        // 26 is taken as it stands.
        Assert.Equal([3, 15, 3, 26], line.baseDatas!.Select(stat => (int)stat.type));
    }

    [Fact]
    public void AMissingKeyKeepsItsDefaultAndAGivenListReplacesIt()
    {
        // An empty object shows the default that the record sets for itself, which is not the
        // plain zero or false of its type.
        Assert.Equal(-1, Read<BaseRewardData>("{}").addonType);
        Assert.True(Read<Sumboard>("{}").isNewBoard);
        Assert.Equal(300, Read<LevelDataStage>("{}").mcHp);
        Assert.Null(Read<LiveOpsDataResponse>("""{"next_event_start_value":null}""").eventStart);
        Assert.Equal([300, 1000, 2500], Read<TownModeDataConfigs>("{}").townmodCost);
        // The default has three entries, so a reader that added to the existing list would return
        // four instead of [1].
        Assert.Equal([1], Read<TownModeDataConfigs>("""{"TownModCost":[1]}""").townmodCost);
        Assert.Equal(4, Read<DataSpawn>("""{"limit_dessity":4}""").limitDensity);
    }

    [Fact]
    public void WhatIsLeftOutReadsAsEmptyUnlessItMayBeMissing()
    {
        // Covers a list sent as null, and text and a nested object that are not sent. Each must
        // read as empty, so that callers can use Count without a null check.
        var profile = Read<LoginData>("""{"items":null,"data_stage":{}}""");

        Assert.Equal(("", 0, 0), (profile.playerID, profile.items.Count, profile.equipmentDataResponse.designs.Count));
        // From here on null is the right answer: the member may be missing, the reply carries an
        // error in place of data, or the text does not hold the table asked for.
        Assert.Null(Read<BaseRewardData>("{}").name);
        Assert.Null(Read<LoginDataResponse>("""{"error_code":5}""").data);
        Assert.Null(WireJson.ReadTable<Stages>("""{"another_table":[1]}"""));
    }

    [Fact]
    public void AWrittenReadOnlyListIsNotReadBackOnTopOfItsSource()
    {
        // The event is read from data.events, yet writing also puts out the derived list under
        // "EventDatas". If that copy were read back into the list already filled from data, the
        // one event would appear twice.
        string json = WireJson.Write(Read<EventsDataResponse>("""{"data":{"events":[{"event_id":5}]}}"""));

        Assert.Equal(5, (int)JToken.Parse(json)["EventDatas"]![0]!["event_id"]!);
        Assert.Single(Read<EventsDataResponse>(json).EventDatas);
    }

    /// <summary>
    /// Base stat and level bonus add up to 120 in both rows, so only the rarity makes the
    /// difference. The expected powers stand six to one: 270 × 6 = 1620, and 357.075 × 6 = 2142.45,
    /// which is compared as the whole number 2142.
    /// </summary>
    [Theory]
    [InlineData(1, 1620, 270)]
    [InlineData(3, 2142, 357.075)]
    public void AnItemIsWrittenWithItsCombatPower(int rarity, int itemPower, double buildingPower)
    {
        var written = JToken.Parse(
            WireJson.Write(
                Read<EquipmentData>(
                    $$"""
                    {"item_current_rarity":{{rarity}},"base_stats":[{"type":3,"value":100}],"level_bonus":[{"type":3,"value":20}]}
                    """
                )
            )
        );

        Assert.Equal(itemPower, (int)written["ItemCombatPower"]!);
        Assert.Equal(buildingPower, (double)written["BuildingCombatPower"]!, precision: 2);
    }

    /// <summary>
    /// The power getters change the item they are read from, so the order of the assertions
    /// matters. WriteFields comes first and must not trigger them.
    /// </summary>
    [Fact]
    public void ReadingCombatPowerFillsABareItemButStoringItDoesNot()
    {
        var item = WireJson.Blank<EquipmentData>(it =>
        {
            it.maxLevel = 1;
            it.currentRarity = Rarity.Normal;
        });

        Assert.DoesNotContain("CombatPower", WireJson.WriteFields(item));
        // The tuple reads maxLevel before the power, so the 1 proves that WriteFields left the
        // item as it was.
        Assert.Equal((1, 30), (item.maxLevel, item.BuildingCombatPower));

        // Reading the power returns 0 for an item without stats, but afterwards the maximum level
        // is 50 and the price of a level is filled in.
        Assert.Equal(0, item.ItemCombatPower);
        Assert.Equal(50, item.maxLevel);
        Assert.Equal(
            [(ResourceType.Gold, 1000), (ResourceType.Design, 1)],
            item.levelUpPrice.Select(price => (price.type, (int)price.value))
        );
    }

    /// <summary>
    /// Attribute 2 has no value and is dropped. The gap up to 15 does not end the search, "Area
    /// Damage" matches the member with an underscore, and 14 is read as Range.
    /// </summary>
    [Fact]
    public void AnItemsNumberedAttributesBecomeAList()
    {
        var table = Read<ItemInfoDatas>(
            """
            {"listItemInfo":[{"item_id":9,"attribute_1":"Area Damage","attribute_1_value":"5","attribute_2":22,
                              "attribute_15":14,"attribute_15_value":"far"}]}
            """
        );

        // The dictionary by item id and the attribute lists are looked at after this call, which
        // works on what has been read.
        table.BindData();

        Assert.Equal(
            [(AttributeStatType.Area_Damage, "5"), (AttributeStatType.Range, "far")],
            table.itemDict[9].listAttribueStatData.Select(line => (line.type, line.value))
        );
    }

    /// <summary>
    /// The exclamation mark only quiets the compiler. A null result is passed on and shows up in
    /// the assertion or at the first member used.
    /// </summary>
    private static T Read<T>(string json) => WireJson.Read<T>(json)!;
}

namespace Duskmere.Server;

/// <summary>Shows a player to the client. The client replaces its profile whole, so nothing may be left out.</summary>
internal static class Profiles
{
    public static LoginDataResponse ProfileAnswer(this PlayerCall call) => new() { data = call.Profile() };

    public static LoginData Profile(this PlayerCall call)
    {
        var player = call.Player;
        var wallet = call.Wallet;
        return new()
        {
            playerID = $"player{player.Account}",
            seq_id = player.Account,
            accountType = "guest",
            ulmo = new() { id = $"guest{player.Account}", state = "GUEST" },
            token = call.Token,
            loginSessionID = $"{player.Account}-{player.LoginCount}",
            isFirstTimeLogin = player.LoginCount == 1,
            registerTS = player.RegisteredAt,
            created_date = DateTimeOffset.FromUnixTimeSeconds(player.RegisteredAt).UtcDateTime.ToString("O"),
            created_client_version = player.FirstVersion,
            loginCount = player.LoginCount,
            dayCount = player.DaysPlayed,
            level = player.Level,
            exp = player.Exp,
            energy = wallet[Currency.Energy],
            gem = wallet[Currency.Gem],
            freeGem = wallet[Currency.Gem],
            gold = wallet[Currency.Gold],
            freeGold = wallet[Currency.Gold],
            reviveToken = wallet[Currency.ReviveToken],
            dna = wallet[Currency.Dna],
            silverKey = wallet[Currency.SilverKey],
            goldKey = wallet[Currency.GoldKey],
            sKey = wallet[Currency.SKey],
            building_silverKey = wallet[Currency.BuildingSilverKey],
            building_goldKey = wallet[Currency.BuildingGoldKey],
            building_sKey = wallet[Currency.BuildingSKey],
            sidekick_key = wallet[Currency.SidekickKey],
            mount_coin = wallet[Currency.MountCoin],
            evolve = new() { currentEvolveID = player.TalentLevel },
            equipmentDataResponse = Equipment(call),
            dataStage = call.StageProgress(),
            gameFeatureList = call.FeatureList(),
            tutorialStep = player.TutorialStep,
            dataAdsStats = player.Ads,
            limit_record = new(),
            avatars = [],
            frames = [],
            friend_ids = [],
            blocked_user_ids = [],
            items = [],
            subscriptions = [],
        };
    }

    public static DataStage StageProgress(this PlayerCall call)
    {
        var campaign = call.Player.Campaign;
        var furthest = campaign.RecordOf(campaign.Current);
        return new()
        {
            idStageCurrent = campaign.Current,
            idStageSelect = campaign.Selected,
            idStageReward = StageIds.First,
            timeSurvived = furthest.BestWave,
            endStage = furthest.Wins > 0,
            countWinLoseStages =
            [
                .. campaign.Records.Select(stage => new CountWinLoseStage
                {
                    stageId = stage.Key,
                    winTime = stage.Value.Wins,
                    loseTime = stage.Value.Losses,
                }),
            ],
        };
    }

    public static EquipmentData Describe(this PlayerCall call, OwnedItem item)
    {
        if (call.Tables.Gear(item.ItemId) is { } gear)
            return DescribeGear(item, gear);
        var building = call.Tables.Building(item.ItemId);
        var economy = call.Economy;
        return new()
        {
            dataId = item.Id,
            equipmentId = item.ItemId,
            name = "",
            description = "",
            equipmentType = building.Type,
            addonType = building.AddonType,
            currentRarity = item.Rarity,
            currentLevel = item.Level,
            maxLevel = economy.MaxBuildingLevel,
            baseDatas = building.StatsAt(1),
            levelBonus = building.StatsAt(item.Level),
            nextLevelBonus = building.StatsAt(Math.Min(item.Level + 1, economy.MaxBuildingLevel)),
            // The client takes the first line for the fragments.
            levelUpPrice = [new() { type = ResourceType.Fragment, value = economy.FragmentsToLeave(item.Level) }],
            effectBonus = [],
            levelDownReward = [],
            equipmentEffectDescriptions = [],
            buildingEffectDescriptions = [],
        };
    }

    /// <summary>Gear has no levels or stats: it acts through its effects, one for each rarity above the lowest.</summary>
    private static EquipmentData DescribeGear(OwnedItem item, ItemInfoData gear) =>
        new()
        {
            dataId = item.Id,
            equipmentId = item.ItemId,
            name = gear.item_name,
            description = gear.item_description,
            equipmentType = Enum.Parse<EquipmentType>(gear.item_type),
            currentRarity = item.Rarity,
            currentLevel = item.Level,
            maxLevel = item.Level,
            baseDatas = [],
            levelBonus = [],
            nextLevelBonus = [],
            levelUpPrice = [],
            effectBonus = [],
            levelDownReward = [],
            equipmentEffectDescriptions = [.. Enumerable.Range(1, 5).Select(n => $"{item.ItemId}_item_effect{n}")],
            buildingEffectDescriptions = [],
        };

    private static EquipmentDataResponse Equipment(PlayerCall call)
    {
        var inventory = call.Player.Inventory;
        return new()
        {
            equipedData = inventory.Slots,
            equipmentDatas = [.. inventory.Items.Select(call.Describe)],
            fragments =
            [
                .. inventory.Fragments.Select(stack => new FragmentData
                {
                    id = stack.Key,
                    type = ResourceType.Fragment,
                    item_id = stack.Key,
                    buildingID = stack.Key,
                    quantity = stack.Value,
                }),
            ],
            gadgetSlots = new()
            {
                attack_1 = "",
                attack_2 = "",
                attack_3 = "",
                defense_1 = "",
                defense_2 = "",
                defense_3 = "",
            },
            gadgets = [],
            designs = [],
            materials = [],
        };
    }
}

using static kwb.Data.TaskConditionType;

namespace Duskmere.Server;

/// <summary>What each kind of task counts.</summary>
public static class Conditions
{
    private static readonly Dictionary<TaskConditionType, Deed> Deeds = new()
    {
        [TASK_CONDITION_3_LOGIN_X_DAY] = Deed.DayPlayed,
        [TASK_CONDITION_4_PLAY_MAIN_STAGE_X_TIMES] = Deed.StagePlayed,
        [TASK_CONDITION_5_PLAY_DAILY_STAGE_X_TIMES] = Deed.GoldMinePlayed,
        [TASK_CONDITION_6_BUY_X_ITEMS_AT_SHOP] = Deed.ShopItemBought,
        [TASK_CONDITION_7_ENHANCE_EQUIPMENT_X_TIMES] = Deed.GearLevelled,
        [TASK_CONDITION_8_OPEN_X_CHEST] = Deed.CrateOpened,
        [TASK_CONDITION_9_CLAIM_PATROL_X_TIMES] = Deed.PatrolClaimed,
        [TASK_CONDITION_10_QUICK_PATROL_X_TIMES] = Deed.QuickPatrolClaimed,
        [TASK_CONDITION_11_JOIN_DAILY_CHALLENGE_X_TIMES] = Deed.ChallengePlayed,
        [TASK_CONDITION_12_PURCHAGE_IAP_X_TIMES] = Deed.Purchase,
        [TASK_CONDITION_13_MERGE_EQUIPMENT_X_TIMES] = Deed.GearMerged,
        [TASK_CONDITION_14_DEFEAT_X_MONSTER] = Deed.EnemyKilled,
        [TASK_CONDITION_15_DEFEAT_X_BOSS] = Deed.BossKilled,
        [TASK_CONDITION_16_PURCHASE_DAILY_SHOP_X_TIMES] = Deed.DailyShopItemBought,
        [TASK_CONDITION_17_CLEAR_CHALLENGE_STAGE_X_TIMES] = Deed.TrialWon,
        [TASK_CONDITION_20_SPEND_X_GEMS] = Deed.GemsSpent,
        [TASK_CONDITION_23_PURCHAGE_ENERGY_X_TIMES] = Deed.EnergyBought,
        [TASK_CONDITION_27_UNLOCK_X_TALENT] = Deed.TalentBought,
        [TASK_CONDITION_36_OBTAIN_TOTAL_OF_X_GOLD] = Deed.GoldEarned,
        [TASK_CONDITION_37_OBTAIN_TOTAL_OF_X_GEM] = Deed.GemsEarned,
        [TASK_CONDITION_47_COMPLETE_X_DAILY_TASK] = Deed.DailyTaskClaimed,
        [TASK_CONDITION_81_MERGE_BUILDING_X_TIMES] = Deed.BuildingMerged,
        [TASK_CONDITION_93_CLEAN_FINAL_WAVE_X_TIMES] = Deed.StageWon,
        [TASK_CONDITION_101_LEVEL_BUILDING_ITEM_X_TIMES] = Deed.BuildingLevelled,
        [TASK_CONDITION_102_OPEN_X_SIDEKICK_CHEST] = Deed.SideKickChestOpened,
        [TASK_CONDITION_103_LEVEL_SIDEKICK_X_TIMES] = Deed.SideKickLevelled,
        [TASK_CONDITION_104_LEVEL_MOUNT_X_TIMES] = Deed.MountLevelled,
        [TASK_CONDITION_105_MERGE_TECHPART_X_TIMES] = Deed.TechPartMerged,
        [TASK_CONDITION_106_DIG_X_ROCK] = Deed.RockDug,
        [TASK_CONDITION_107_PLAY_METEOR_FALL_X_TIMES] = Deed.MeteorFallPlayed,
    };

    public static bool CanCount(Mission task) =>
        DeedOf(task) != null || task.Condition is TASK_CONDITION_1_CLEAR_STAGE_X or TASK_CONDITION_2_REACH_LEVEL_X;

    /// <param name="deeds">Those of the task's list; null for all that the player has ever done.</param>
    public static int Count(Mission task, Player player, Counts<Deed>? deeds) =>
        DeedOf(task) switch
        {
            null when task.Condition == TASK_CONDITION_2_REACH_LEVEL_X => player.Level,
            null => ChaptersCleared(player.Campaign),
            // Each is learned but once, so those from before the list opened count too.
            Deed.TalentBought => player.TalentLevel,
            { } deed => deeds?.Of(deed) ?? Math.Max(player.Deeds.Of(deed), Evident(deed, player)),
        };

    /// <summary>What a player's state proves that he has done: a save may be older than the record of deeds.</summary>
    private static int Evident(Deed deed, Player player) =>
        deed switch
        {
            Deed.DayPlayed => player.DaysPlayed,
            Deed.WaveWon => player.Campaign.Records.Values.Sum(stage => stage.BestWave),
            Deed.BuildingLevelled => player
                .Inventory.Items.Where(item => item.ItemId >= ItemIds.FirstBuilding)
                .Sum(item => item.Level - 1),
            _ => 0,
        };

    /// <summary>Null where the state of the campaign or the account counts.</summary>
    public static Deed? DeedOf(Mission task) =>
        task.Deed ?? (Deeds.TryGetValue(task.Condition, out var deed) ? deed : null);

    /// <summary>The last chapter stays the furthest one when it has been won.</summary>
    private static int ChaptersCleared(Campaign campaign) =>
        campaign.Current - StageIds.First + (campaign.HasWon(campaign.Current) ? 1 : 0);
}

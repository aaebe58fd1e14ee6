/*
 * Gives task rows their shared work: wording a task, showing its progress, claiming it and leading
 * to the screen that serves it. A subclass calls SetData before the row is used; the claim button
 * then sends the stored request through the enclosing popup, and OnClaimSuccess is the hook for
 * what follows. OnGoNow asks ScreenOf, which maps the type of the task's first condition to a
 * screen, or to null where there is none or its feature is locked. The static helpers need no row.
 */
using System.Text.RegularExpressions;
using static kwb.Data.GameFeatureUnlock;
using static kwb.Data.TaskConditionType;

namespace kwb.UI;

/// <summary>What every task's row does: claim, and lead to the screen that serves the task.</summary>
public abstract partial class BaseMissionItem : Component
{
    public Button claimBtn = null!;

    /// <summary>
    /// Null until SetData brings a request, and null for a row that is only shown; OnClaim then
    /// does nothing.
    /// </summary>
    private EventRequestData? _requestData;

    /// <summary>
    /// Unset until SetData; OnGoNow reads it without a check.
    /// </summary>
    public TaskData TaskData { get; private set; } = null!;

    /// <summary>For analytics.</summary>
    protected abstract string RewardSource { get; }

    /// <summary>
    /// Looked up among the parents at each use, so the row must sit below a Panel by the time it
    /// claims or leads away.
    /// </summary>
    protected Panel Popup => Node.GetInParents<Panel>()!;

    /// <summary>
    /// Matches whole runs of digits, so 50 is one number and not two.
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers { get; }

    /// <summary>"Kill 50 Bosses" is the text MISSION_Kill__Bosses, filled with 50. A name without a text is shown as it came.</summary>
    public static string TextOf(TaskData task) => TextOf(task.taskName ?? "", task.conditions);

    /// <summary>
    /// Looks for a text under the key made from the name, and picks what to fill it with. One or
    /// two numbers in the name are used in their order. With none, or more than two, the first
    /// condition's goal is used if it is at least 1. Failing that, or without conditions, the text
    /// is shown unfilled.
    /// </summary>
    public static string TextOf(string name, List<ConditionData>? conditions = null)
    {
        var key = KeyOf(name);
        // Kept as the digits stood in the name, not parsed, so they appear as they were written.
        object[] numbers = [.. Numbers.Matches(name).Select(match => match.Value)];
        return !LOCHelper.Has(key) ? name
            : numbers.Length is 1 or 2 ? LOCHelper.Format(key, numbers)
            : conditions is [{ conditionValue: >= 1 and var goal }, ..] ? LOCHelper.Format(key, goal)
            : LOCHelper.GetLOCText(key);
    }

    /// <summary>
    /// Spaces become underscores before the digits go, so a number leaves two underscores side by
    /// side. "Reach Level 5 (Hard)" gives MISSION_Reach_Level__Hard. The text keys must be spelt
    /// the same way.
    /// </summary>
    internal static string KeyOf(string name) =>
        "MISSION_" + Numbers.Replace(name.Replace(' ', '_'), "").Replace("(", "").Replace(")", "");

    /// <summary>
    /// Needs a task with at least one condition, and shows the first alone.
    /// </summary>
    public static void ShowProgress(TaskData task, Label text, Image bar)
    {
        var goal = task.conditions[0].conditionValue;
        // Progress is capped at the goal: 7 of 5 reads "5/5" with a full bar. A goal of 0 reads
        // "0/0" and also fills the bar, which avoids dividing by zero. The cast keeps the
        // fraction, so 3 of 4 fills 0.75.
        var done = Math.Min(task.conditions[0].currentValue, goal);
        (text.Text, bar.Fill) = ($"{done}/{goal}", goal > 0 ? (float)done / goal : 1);
    }

    /// <summary>Where a task's go button leads; null for nowhere.</summary>
    public static ScreenType? ScreenOf(TaskConditionType type) =>
        type switch
        {
            <= TASK_CONDITION_4_PLAY_MAIN_STAGE_X_TIMES => null,
            TASK_CONDITION_5_PLAY_DAILY_STAGE_X_TIMES => IfOpen(UNLOCK_DAILYEVENT, ScreenType.DailyEvent),
            TASK_CONDITION_6_BUY_X_ITEMS_AT_SHOP or TASK_CONDITION_16_PURCHASE_DAILY_SHOP_X_TIMES =>
                ScreenType.DailyShop,
            _ when IsAboutGear(type) => ScreenType.Equipment,
            TASK_CONDITION_8_OPEN_X_CHEST or TASK_CONDITION_38_OPEN_X_EXECUTIVE_CREATE_OR_S_GRADE =>
                ScreenType.SupplyCrateShop,
            TASK_CONDITION_9_CLAIM_PATROL_X_TIMES or TASK_CONDITION_22_GET_TOTAL_X_GOLD_FROM_PATROL =>
                ScreenType.Patrol,
            TASK_CONDITION_10_QUICK_PATROL_X_TIMES => ScreenType.PatrolQuickEarning,
            TASK_CONDITION_11_JOIN_DAILY_CHALLENGE_X_TIMES or TASK_CONDITION_26_JOIN_DAILY_CHALLENGE_X_TIMES =>
                ScreenType.DailyChallenge,
            TASK_CONDITION_12_PURCHAGE_IAP_X_TIMES => ScreenType.GemPackShop,
            TASK_CONDITION_13_MERGE_EQUIPMENT_X_TIMES => ScreenType.MergeEquipment,
            TASK_CONDITION_17_CLEAR_CHALLENGE_STAGE_X_TIMES => IfOpen(UNLOCK_TRIALS, ScreenType.Trials),
            TASK_CONDITION_20_SPEND_X_GEMS => ScreenType.SupplyCrateShop,
            TASK_CONDITION_23_PURCHAGE_ENERGY_X_TIMES => ScreenType.EnergyPopup,
            TASK_CONDITION_27_UNLOCK_X_TALENT or TASK_CONDITION_39_COMPLETE_X_KEY_EVOLUTION => ScreenType.Evolve,
            TASK_CONDITION_47_COMPLETE_X_DAILY_TASK => ScreenType.DailyMissions,
            TASK_CONDITION_81_MERGE_BUILDING_X_TIMES => ScreenType.MergeBuilding,
            TASK_CONDITION_82_GET_TOTAL_X_BUILDING or TASK_CONDITION_83_GET_BUILDING_X_AT_RARE => IfOpen(
                UNLOCK_BUILDING_SHOP,
                ScreenType.BuildingShop
            ),
            >= TASK_CONDITION_84_EQUIP_BUILDING_X_ABOVE_GOOD_RARE
            and <= TASK_CONDITION_90_REACH_MAINBASE_EXCELLENT_RARE => IfOpen(
                UNLOCK_BUILDING_EQUIPMENT,
                ScreenType.Building
            ),
            TASK_CONDITION_101_LEVEL_BUILDING_ITEM_X_TIMES => ScreenType.Building,
            TASK_CONDITION_102_OPEN_X_SIDEKICK_CHEST or TASK_CONDITION_103_LEVEL_SIDEKICK_X_TIMES =>
                ScreenType.SideKick,
            TASK_CONDITION_104_LEVEL_MOUNT_X_TIMES => ScreenType.Mount,
            TASK_CONDITION_105_MERGE_TECHPART_X_TIMES => ScreenType.TechPart,
            TASK_CONDITION_106_DIG_X_ROCK => ScreenType.DigBoard,
            TASK_CONDITION_107_PLAY_METEOR_FALL_X_TIMES => ScreenType.MeteorFall,
            _ => ScreenType.MainScreen,
        };

    /// <summary>Nowhere can the next day be hurried.</summary>
    public static bool CanGo(TaskConditionType type) => type != TASK_CONDITION_3_LOGIN_X_DAY;

    /// <summary>The task is to level or wear something.</summary>
    public static bool IsAboutGear(TaskConditionType type) =>
        type
            is TASK_CONDITION_7_ENHANCE_EQUIPMENT_X_TIMES
                or TASK_CONDITION_21_EQUIP_LVL_X_1_SLOT
                or TASK_CONDITION_24_EQUIP_LVL_X_ALL_SLOT
                or (>= TASK_CONDITION_30_GET_X_OUTFIT and <= TASK_CONDITION_35_EQUIP_X_ABOVE_EPIC_RARE)
                or (>= TASK_CONDITION_40_WEAR_FULL_NORMAL and <= TASK_CONDITION_43_WEAR_FULL_EXCELLENT);

    /// <param name="requestData">Without it the row can only be looked at.</param>
    public virtual void SetData(TaskData eventsData, EventRequestData? requestData) =>
        (TaskData, _requestData) = (eventsData, requestData);

    /// <summary>Closes the row's popup, and opens the screen that serves the task.</summary>
    public virtual void OnGoNow()
    {
        // The popup closes even when the task leads nowhere, as a null screen only skips the
        // opening below.
        Popup.Hide();
        if (ScreenOf(TaskData.conditions[0].conditionType) is { } screen)
            Lobby.ShowpanelByType(screen);
    }

    public virtual void OnClaim()
    {
        // Hands the claim to the popup, with the subclass's reward source and with OnClaimSuccess
        // to run afterwards.
        if (_requestData is { } request)
            Popup.SendClaim(Protocol_Set.Protocol_ClaimEventTask_Request, request, RewardSource, OnClaimSuccess);
    }

    /// <summary>The row still holds the task that was claimed.</summary>
    public virtual void OnClaimSuccess() { }

    /// <summary>
    /// A subclass that overrides this has to call it, or its claim button will do nothing.
    /// </summary>
    protected override void OnFirstFrame() => claimBtn.AddListener(OnClaim);

    /// <summary>
    /// Sends one tracking entry for each line of the reward, so a task that gives three items is
    /// reported three times under the same source.
    /// </summary>
    protected static void ReportEarned(TaskData task, string source, string detail = "0") =>
        task.rewards.ForEach(line =>
            EventTracking.instance.Track_Earn_Resource($"{line.itemId}", line.type, line.value, source, detail)
        );

    /// <summary>
    /// A locked feature gives null, the same answer as a task without a screen, so OnGoNow does not
    /// open a screen the player has yet to unlock.
    /// </summary>
    private static ScreenType? IfOpen(GameFeatureUnlock gate, ScreenType screen) =>
        GameDataHelper.isUnlocked(gate) ? screen : null;
}

using static kwb.Data.TaskConditionType;

namespace kwb.UI;

/// <summary>Leads from a main quest to the screen that serves it. The mission rows have links of their own.</summary>
public sealed class GoToComponent : Component
{
    /// <summary>A letter for each screen, and a number for a part of it.</summary>
    public enum GotoIndex
    {
        Z,
        A,
        A1,
        A2,
        A3,
        A4,
        B2,
        B1,
        B4,
        B5,
        C,
        C1,
        D,
        E,
        G,
    }

    public void GoTo(TaskConditionType type)
    {
        if (type == TASK_CONDITION_12_PURCHAGE_IAP_X_TIMES)
            Lobby.ShowpanelByType(ScreenType.GemPackShop);
        else if (IndexOf(type) is { } index)
            GoTo(index);
    }

    public void GoTo(GotoIndex index)
    {
        if (!Enum.IsDefined(index))
            return;
        Lobby.ShowpanelByType(ScreenOf(index));
        if (index == GotoIndex.A3)
            Lobby.rewardPopup.ShowTab(0);
        else if (index == GotoIndex.A4)
            Lobby.ShowpanelByType(ScreenType.Patrol);
    }

    private static ScreenType ScreenOf(GotoIndex index) =>
        index switch
        {
            GotoIndex.A1 => ScreenType.DailyChallenge,
            GotoIndex.A2 => ScreenType.DailyEvent,
            GotoIndex.B2 => ScreenType.DailyShop,
            GotoIndex.B4 => ScreenType.SupplyCrateShop,
            GotoIndex.C or GotoIndex.G => ScreenType.Equipment,
            GotoIndex.D => ScreenType.Trials,
            GotoIndex.E => ScreenType.Evolve,
            _ => ScreenType.MainScreen,
        };

    private static GotoIndex? IndexOf(TaskConditionType type) =>
        type switch
        {
            <= TASK_CONDITION_0_NONE
            or TASK_CONDITION_2_REACH_LEVEL_X
            or TASK_CONDITION_3_LOGIN_X_DAY
            or TASK_CONDITION_44_UPDATING
            or > TASK_CONDITION_80 => null,
            TASK_CONDITION_11_JOIN_DAILY_CHALLENGE_X_TIMES
            or TASK_CONDITION_26_JOIN_DAILY_CHALLENGE_X_TIMES
            or TASK_CONDITION_55_GET_X_TECHPART => GotoIndex.A1,
            TASK_CONDITION_5_PLAY_DAILY_STAGE_X_TIMES => GotoIndex.A2,
            TASK_CONDITION_47_COMPLETE_X_DAILY_TASK or TASK_CONDITION_69 => GotoIndex.A3,
            TASK_CONDITION_10_QUICK_PATROL_X_TIMES => GotoIndex.A4,
            TASK_CONDITION_6_BUY_X_ITEMS_AT_SHOP or TASK_CONDITION_16_PURCHASE_DAILY_SHOP_X_TIMES => GotoIndex.B2,
            TASK_CONDITION_8_OPEN_X_CHEST
            or TASK_CONDITION_38_OPEN_X_EXECUTIVE_CREATE_OR_S_GRADE
            or TASK_CONDITION_57
            or TASK_CONDITION_68
            or TASK_CONDITION_76
            or TASK_CONDITION_78 => GotoIndex.B4,
            TASK_CONDITION_13_MERGE_EQUIPMENT_X_TIMES or TASK_CONDITION_63 or TASK_CONDITION_65 => GotoIndex.C,
            _ when BaseMissionItem.IsAboutGear(type) => GotoIndex.C,
            TASK_CONDITION_17_CLEAR_CHALLENGE_STAGE_X_TIMES or TASK_CONDITION_48_CLEAR_TRIAL_X => GotoIndex.D,
            TASK_CONDITION_27_UNLOCK_X_TALENT or TASK_CONDITION_39_COMPLETE_X_KEY_EVOLUTION => GotoIndex.E,
            TASK_CONDITION_75 => GotoIndex.G,
            _ => GotoIndex.A,
        };
}

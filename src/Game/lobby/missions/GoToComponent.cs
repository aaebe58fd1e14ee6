/*
 * Finds the screen for a quest's condition and opens it through the lobby. IndexOf is asked first,
 * and ScreenOf turns its answer into a screen; a type it does not list falls back to the screen
 * that BaseMissionItem names. MainQuestPopup calls this with the first condition of its current
 * quest.
 */
using static kwb.Data.TaskConditionType;

namespace kwb.UI;

/// <summary>Leads from a main quest to the screen that serves it.</summary>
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
        /// <summary>
        /// The values follow the written order, so B2 is 6 and B1 is 7; a name inserted above would
        /// shift those after it.
        /// </summary>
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
        // TASK_CONDITION_48_CLEAR_TRIAL_X gives D and so opens Trials. Type 44, or a type without
        // a screen, opens nothing.
        if (IndexOf(type) is { } index)
            GoTo(index);
        else if (type != TASK_CONDITION_44_UPDATING && BaseMissionItem.ScreenOf(type) is { } screen)
            Lobby.ShowpanelByType(screen);
    }

    public void GoTo(GotoIndex index)
    {
        // A number outside the enum would otherwise reach the default case of ScreenOf and open
        // the main screen.
        if (!Enum.IsDefined(index))
            return;
        // A4 has no case in ScreenOf, so the main screen comes first and Patrol is opened after
        // it.
        Lobby.ShowpanelByType(ScreenOf(index));
        if (index == GotoIndex.A4)
            Lobby.ShowpanelByType(ScreenType.Patrol);
    }

    private static ScreenType ScreenOf(GotoIndex index) =>
        index switch
        {
            GotoIndex.A1 => ScreenType.DailyChallenge,
            GotoIndex.A2 => ScreenType.DailyEvent,
            GotoIndex.A3 => ScreenType.DailyMissions,
            GotoIndex.B2 => ScreenType.DailyShop,
            GotoIndex.B4 => ScreenType.SupplyCrateShop,
            GotoIndex.C or GotoIndex.G => ScreenType.Equipment,
            GotoIndex.D => ScreenType.Trials,
            GotoIndex.E => ScreenType.Evolve,
            _ => ScreenType.MainScreen,
        };

    /// <summary>Only where quests lead elsewhere than the rows of the same kind.</summary>
    private static GotoIndex? IndexOf(TaskConditionType type) =>
        type switch
        {
            TASK_CONDITION_1_CLEAR_STAGE_X or TASK_CONDITION_4_PLAY_MAIN_STAGE_X_TIMES => GotoIndex.A,
            TASK_CONDITION_55_GET_X_TECHPART => GotoIndex.A1,
            TASK_CONDITION_69 => GotoIndex.A3,
            TASK_CONDITION_10_QUICK_PATROL_X_TIMES => GotoIndex.A4,
            TASK_CONDITION_57 or TASK_CONDITION_68 or TASK_CONDITION_76 or TASK_CONDITION_78 => GotoIndex.B4,
            TASK_CONDITION_13_MERGE_EQUIPMENT_X_TIMES or TASK_CONDITION_63 or TASK_CONDITION_65 => GotoIndex.C,
            TASK_CONDITION_48_CLEAR_TRIAL_X => GotoIndex.D,
            TASK_CONDITION_75 => GotoIndex.G,
            _ => null,
        };
}

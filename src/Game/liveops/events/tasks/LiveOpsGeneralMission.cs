/*
 * Lists a season's missions as rows, with claimable ones on top and claimed ones at the bottom.
 * SetData drops missions without a condition, since PlaceOf and the rows read the first one
 * unchecked.
 */
namespace kwb.UI.LiveOpsLottery.Mission;

/// <summary>A season's missions: those to claim first, those claimed last.</summary>
public sealed class LiveOpsGeneralMission : Component
{
    public Node content = null!;

    public List<LiveOpsGeneralMissionItem> items { get; private set; } = [];

    public void SetData(LiveOpsGeneralPanel master, List<LiveOpsMissionData>? datas) =>
        items = content.ShowEach(
            (datas ?? []).Where(mission => mission.Conditions?.ConditionMissions is [_, ..]).OrderBy(PlaceOf),
            (LiveOpsGeneralMissionItem row, LiveOpsMissionData mission) => row.SetData(master, mission)
        );

    /// <summary>
    /// OrderBy is stable, so missions of equal rank keep the order they came in: statuses Claimed,
    /// Completed, Completed give ranks 2, 0, 0, and the first moves last.
    /// </summary>
    private static int PlaceOf(LiveOpsMissionData mission) =>
        (TaskStatus)mission.Conditions.ConditionMissions[0].Status switch
        {
            TaskStatus.Completed => 0,
            TaskStatus.Claimed => 2,
            _ => 1,
        };

    public static Node Build(out LiveOpsGeneralMission list, SeasonLook look) =>
        Ui.Piece(out list, made => Ui.List(out made.content, 0, LiveOpsGeneralMissionItem.Build(look).Hidden()));
}

/*
 * Finds a season's pictures by its id and derives deadlines and claim marks from its record. The
 * record's durations are in hours and are added to its start in Unix seconds; the hub's headers
 * and badges read the results as properties, and a missing list counts as nothing to claim.
 */
namespace kwb;

/// <summary>A season's icons, and what its record says about time and about things to claim.</summary>
public static class LiveOpsHelper
{
    private const int Ready = (int)TaskStatus.Completed;

    public static Sprite? LoadLiveOpsTokenIcon(int id) => Art.Find($"LiveOps/IconLiveOps_{id}");

    public static Sprite? LoadLiveOpsTicketIcon(int id) => Art.Find($"LiveOps/TicketLiveOps_{id}");

    public static Sprite? LoadLiveOpsEventIcon(int id) => Art.Find($"LiveOps/icon_events_liveops_{id}");

    extension(LiveOpsData season)
    {
        /// <summary>Unix seconds. The exchange stays open until <c>EventEnd</c>.</summary>
        public long PlayEnd => season.EventStartValue + season.EventExpiryValue * TimeSpan.SecondsPerHour;
        // With a start of 1,000,000, 48 hours of play and 24 of exchange, play ends at 1,172,800
        // and the season at 1,259,200.
        public long EventEnd => season.PlayEnd + season.EventExchangeTime * TimeSpan.SecondsPerHour;
        public bool IsInPlay => Clock.UnixSeconds < season.PlayEnd;

        // A day's first task is free to claim; its second counts only with the mega pass.
        public bool HasDayToClaim =>
            season.LiveOpsSignIn?.Tabs?.Exists(day =>
                (day.Task is [var free, ..] && season.CanClaim(free))
                || (season.LiveOpsSignIn.MegaReward && day.Task is [_, var mega, ..] && season.CanClaim(mega))
            ) == true;

        public bool HasMissionToClaim =>
            season.LiveOpsMission?.Exists(mission =>
                mission.Conditions?.ConditionMissions?.Exists(goal => goal.Status == Ready) == true
            ) == true;

        public bool CanClaim(LiveOpsTaskData day) => day.Status == Ready;

        // A row needs a trade left and a cost the tokens cover; an exact match is enough.
        public bool CanExchange =>
            season.LiveOpsExchange?.Exists(row => row.ExchangeChance > 0 && row.TokenCost <= season.EventToken) == true;
    }
    extension(EventTurkey hunt)
    {
        public bool HasMilestoneToClaim => hunt.milestone?.Exists(stone => stone.status == Ready) == true;
    }
}

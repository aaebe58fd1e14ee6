namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("claim_event_task")]
    private Sound MissionClaim()
    {
        EditCalendar(calendar => calendar.Claimed.Clear());
        return CalendarClaim("day1");
    }

    [Fuzzes("claim_event_milestone")]
    private Sound MissionChest()
    {
        EditCalendar(calendar => calendar.Claimed = ["day1", "day2", "day3"]);
        return CalendarClaim("chest3");
    }

    [Fuzzes("claim_ads_event_task")]
    private Sound CalendarVideo()
    {
        EditCalendar(calendar => (calendar.Visits, calendar.Claimed) = (7, []));
        return CalendarClaim("day7");
    }

    private void EditCalendar(Action<MissionProgress> edit) =>
        Server.EditPlayer(player =>
        {
            if (player.Missions.GetValueOrDefault(EventType.DailyRewards) is { } calendar)
                edit(calendar);
        });

    private Sound CalendarClaim(string task)
    {
        int round = Server.ReadPlayer().Missions.GetValueOrDefault(EventType.DailyRewards)?.Round ?? 0;
        return new($$"""{"event_id":"DailyRewards-{{round}}","tab_id":"tab1","task_id":"{{task}}"}""");
    }
}

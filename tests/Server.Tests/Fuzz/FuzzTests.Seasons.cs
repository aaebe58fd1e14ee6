namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("unlock_sign_in/{id}", "sign_in_mega/{id}", "event_lottery/{id}", "get_turkey/{id}", "spin_turkey/{id}")]
    private Sound SeasonPlay() => InSeason("{}");

    [Fuzzes("mission/{id}", "sign_in/{id}")]
    private Sound SeasonClaim() => InSeason("""{"tab_name":1,"task_name":1}""");

    [Fuzzes("exchange/{id}")]
    private Sound SeasonExchange() => InSeason("""{"exchange_id":1}""");

    [Fuzzes("event_shop/{id}")]
    private Sound SeasonPack() => InSeason("""{"pack_id":30001822}""");

    [Fuzzes("buy_ticket/{id}")]
    private Sound SeasonTickets() => InSeason("""{"quantity":2}""");

    [Fuzzes("claim_turkey_milestone/{id}")]
    private Sound SeasonMilestone() => InSeason("""{"task_id":1}""");

    /// <summary>One season with both boards runs for everybody, and the player has something to claim and to spend.</summary>
    private Sound InSeason(string body)
    {
        var table = Server.Tables.Get<SeasonTable>("seasons");
        var season = table.Cycle.Find(row => row.Bingo != null)!;
        season.Hunt ??= table.Cycle.Find(row => row.Hunt != null)!.Hunt;
        (table.Chapter, table.ExchangeDays, table.Cycle) = (0, 0, [season]);
        Server.EditPlayer(player =>
        {
            var progress = player.Season.In(
                Period.Round(Time.GetUtcNow().ToUnixTimeSeconds(), table.PlayDays * Period.DaySeconds)
            );
            progress.Purse = new() { [ResourceType.EventToken] = 500, [ResourceType.EventTicket] = 3 };
            (progress.Deeds[Deed.DayPlayed], progress.Hunt.Turkeys) = (5, 1);
        });
        return new(body, season.Id);
    }
}

namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("hidden_treasure_board")]
    private Sound DigBoard() => new(DigTests.BoardOf(opened: mutator.OneIn(2) ? [] : [0, 1, 7]));

    [Fuzzes("claim_hidden_treasure_cell", "end_hidden_treasure")]
    private Sound DigClaim()
    {
        var rocks = Enumerable.Range(0, DigGrid.Rocks).Select(_ => DigTests.Gold with { Status = DigGrid.Opened });
        Server.EditPlayer(player => player.Dig.Board = new(1, 29, 0, [.. rocks]));
        return new(DigTests.ClaimOf(rocks: 2));
    }

    [Fuzzes("buy_shovel_energy_ads", "quickOfflineEarning", "offlineEarning")]
    private Sound Patrol()
    {
        Server.EditPlayer(player => (player.Daily, player.PatrolSince) = (new(), player.LastSeen - 7200));
        return new($$"""{"cost_type":"{{mutator.Pick(["Ads", "Energy"])}}"}""");
    }
}

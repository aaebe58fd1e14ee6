/*
 * Checks that balances change only by the server's own rules: for spending, reviving, energy that
 * grows with time, and refills for watching ads. Starting balances are set in the player after the
 * login, or through EditNewPlayers before it. The tests then compare the server's answers, and
 * where time matters they move the clock instead of waiting.
 */
namespace Duskmere.Server.Tests;

public class WalletTests : ServerTest
{
    [Fact]
    public async Task OfRequestsRacingForTheSameGemsOneWins()
    {
        await LogIn();
        Server.EditPlayer(player => player.Wallet[Currency.Gem] = 100);

        // All sixteen are sent before any is awaited. The 100 gems pay for one request of 60, and
        // the 40 left cannot pay for another, so fifteen must be refused.
        var replies = await Task.WhenAll(
            Enumerable.Range(0, 16).Select(_ => Send("POST consume", """{"type":"Gem","amount":60}"""))
        );

        Assert.Equal(40, (int)Assert.Single(replies, reply => reply.Status == 200).Json["data"]!["gem"]!);
        Assert.Equal(15, replies.Count(reply => reply.Status == 409));
        Assert.Equal(40, Balance(Currency.Gem));
    }

    [Theory]
    [InlineData("Gem", 80, 20, 2)]
    [InlineData("ReviveToken", 1, 100, 1)]
    [InlineData("Ads", 0, 100, 2)]
    public async Task AReviveAnswersTheNewBalances(string type, int price, int gems, int tokens)
    {
        // Must come before the login, which creates the player from these values.
        Server.EditNewPlayers(player => (player.Wallet[Currency.Gem], player.Wallet[Currency.ReviveToken]) = (100, 2));
        await LogIn();

        var answer = await Data(
            "POST revive",
            $$"""{"price_type":"{{type}}","price_value":{{price}},"placement":"retry_ingame"}"""
        );

        Assert.Equal((gems, tokens), ((int)answer["gem"]!, (int)answer["revive_token"]!));
    }

    [Fact]
    public async Task APostedProfileSetsTheSelectedStageAndNothingOfValue()
    {
        Server.EditNewPlayers(player => player.Campaign.Current = 1000001);
        var honest = await LogIn();
        // The selected stage is the one change that the server should accept, so it goes into the
        // expected profile too, before the copy is forged.
        honest["data_stage"]!["id_stage_select"] = 1000001;
        var forged = honest.DeepClone();
        forged["gem"] = forged["gold"] = forged["level"] = 99999;
        forged["data_stage"]!["id_stage_current"] = 1000002;
        forged["game_feature_list"]![0]!["status"] = 2;

        var answered = await Data("POST profile", forged.ToString());
        // The revision is left out of the comparison. Its parent is the property, so name and
        // value go together.
        answered["revision"]!.Parent!.Remove();
        // Compared as text, so a field that is added, lost or moved fails as well.
        Assert.Equal(honest.ToString(), answered.ToString());
    }

    [Fact]
    public async Task EnergyGrowsByWholePointsKeepsTheRemainderAndStopsAtTheMaximum()
    {
        var rules = Economy.Energy;
        await LogIn();
        Server.EditPlayer(player => player.Wallet[Currency.Energy] = 0);

        // The half point left over here must be kept: with the next half it makes the third point.
        // Were it dropped, the second answer would still be 2.
        Assert.Equal(2, await EnergyAfter(2.5));
        Assert.Equal(3, await EnergyAfter(0.5));
        // Time for twice the maximum has passed, yet the energy stops at the maximum.
        Assert.Equal(rules.Max, await EnergyAfter(rules.Max * 2));

        async Task<int> EnergyAfter(double points)
        {
            Time.Advance(TimeSpan.FromSeconds(rules.SecondsPerPoint * points));
            return (int)(await Data("GET energy"))["energy"]!;
        }
    }

    [Fact]
    public async Task AdRefillsRunOutAndComeBackTheNextDay()
    {
        var rules = Economy.Energy;
        await LogIn();
        for (int i = 0; i < rules.AdRefillsPerDay; i++)
            await Data("POST buy_energy_ads");

        Assert.Equal(409, (await Send("POST buy_energy_ads")).Status);
        Time.Advance(TimeSpan.FromDays(1));

        var answer = await Data("POST buy_energy_ads");
        Assert.Equal(rules.AdRefillsPerDay - 1, (int)answer["energy_ads_remain"]!);
        // Refills go above the maximum, and a day's wait neither adds to that surplus nor takes
        // from it. With 2 refills a day, the sum would be the maximum and 3 refills.
        Assert.Equal(rules.Max + (rules.AdRefillsPerDay + 1) * rules.AdRefill, (int)answer["energy"]!);
    }
}

namespace Duskmere.Server.Tests;

public class PatrolTests : ServerTest
{
    [Fact]
    public async Task ItPaysNothingBeforeTenMinutesAndNoMoreAfterADay()
    {
        await LogIn();
        Server.EditPlayer(player => player.Features[GameFeatureUnlock.UNLOCK_PATROL] = GameFeatureStatus.UNLOCK);
        await Data("GET offlineEarning");
        Time.Advance(TimeSpan.FromSeconds(599));
        Assert.Equal(409, (await Send("POST offlineEarning")).Status);

        int day = await GoldAfter(24);
        Assert.Equal(24 * PatrolRules.Of(Server.Tables).GoldPerHour, day);
        Assert.Equal(day, await GoldAfter(48));
        Assert.Equal(409, (await Send("POST offlineEarning")).Status);

        async Task<int> GoldAfter(int hours)
        {
            int before = Balance(Currency.Gold);
            Time.Advance(TimeSpan.FromHours(hours));
            await Data("POST offlineEarning");
            return Balance(Currency.Gold) - before;
        }
    }
}

/*
 * Checks what a patrol pays for time away and what a quick patrol pays for energy. SetOut unlocks
 * both and starts the time, after which the tests move the clock and claim. GET lists the finds
 * and POST pays them, and the tests compare the two through Finds.
 */
namespace Duskmere.Server.Tests;

public class PatrolTests : ServerTest
{
    /// <summary>
    /// The energy pays for the quick patrols. The request at the end must follow the unlocking, as
    /// the tests measure the patrol's time from there.
    /// </summary>
    private async Task SetOut()
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            player.Wallet[Currency.Energy] = 99;
            player.Features[GameFeatureUnlock.UNLOCK_PATROL] = GameFeatureStatus.UNLOCK;
            player.Features[GameFeatureUnlock.UNLOCK_QUICKEARNING] = GameFeatureStatus.UNLOCK;
        });
        await Data("GET offlineEarning");
    }

    /// <summary>
    /// Lines of value zero are dropped, so that only real finds are compared. A kind listed on two
    /// lines would make ToDictionary throw.
    /// </summary>
    private static Dictionary<ResourceType, int> Finds(JToken answer) =>
        answer["listItems"]!
            .ToObject<List<BaseRewardData>>()!
            .Where(line => line.value > 0)
            .ToDictionary(line => line.type, line => line.value);

    [Fact]
    public async Task ADayBringsTheSameHoweverOftenItIsClaimed()
    {
        await SetOut();
        var once = await DayOf(claims: 1);
        Assert.Equal((6, 2), (once[ResourceType.Design], once[ResourceType.BuildingKey]));
        // 24 claims are one an hour, and 144 are one every 600 seconds, the shortest wait that is
        // paid. The parts of a find left over from one claim must therefore count towards the
        // next, or the sums would fall short.
        Assert.Equal(once, await DayOf(claims: 24));
        Assert.Equal(once, await DayOf(claims: 144));

        async Task<Dictionary<ResourceType, int>> DayOf(int claims)
        {
            List<KeyValuePair<ResourceType, int>> found = [];
            for (int claim = 0; claim < claims; claim++)
            {
                Time.Advance(TimeSpan.FromDays(1) / claims);
                var listed = Finds(await Data("GET offlineEarning"));
                Assert.Equal(listed, Finds(await Data("POST offlineEarning")));
                found.AddRange(listed);
            }
            return found.GroupBy(find => find.Key).ToDictionary(kind => kind.Key, kind => kind.Sum(find => find.Value));
        }
    }

    [Fact]
    public async Task EveryThirdQuickPatrolFindsAKeyAndListsIt()
    {
        await SetOut();
        List<bool> hasKey = [];
        for (int patrol = 0; patrol < 5; patrol++)
        {
            var listed = Finds(await Data("GET quickOfflineEarning"));
            Assert.Equal(listed, Finds(await Data("POST quickOfflineEarning", """{"cost_type":"Energy"}""")));
            hasKey.Add(listed.ContainsKey(ResourceType.BuildingKey));
        }
        // The fourth and fifth patrols find no key, so the count starts again after the third.
        Assert.Equal([false, false, true, false, false], hasKey);
    }

    [Fact]
    public async Task ItPaysNothingBeforeTenMinutesAndNoMoreAfterADay()
    {
        await SetOut();
        Time.Advance(TimeSpan.FromSeconds(599));
        Assert.Equal(409, (await Send("POST offlineEarning")).Status);

        // The 599 seconds refused above are still unclaimed and come on top of the 24 hours, yet
        // exactly 24 hours are paid.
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

/*
 * Drives a rewarded video through the two callbacks that Show hands to the ads manager, which
 * write "reward" and "close" into one shared list, so that a single comparison checks both their
 * number and their order. xUnit builds a new object for each case, so the list starts empty.
 */
namespace Duskmere.Game.Tests;

public sealed class RewardedVideoTests : ScriptedServerTest
{
    private readonly List<string> calls = [];

    [Theory]
    [InlineData("watched", "reward close")]
    [InlineData("closed early", "close")]
    [InlineData("scene changed", "close")]
    public void TheCardPlaysWhilePausedPaysOnlyAtItsEndAndAlwaysCloses(string how, string expected)
    {
        _ = AdsManager.instance;
        RunFrames();
        Clock.Scale = 0;
        Show();
        // The game clock stands still, yet the card must run on: 2.8 seconds fall short of its
        // end, and one more passes it.
        RunFor(2.8f);
        Assert.Empty(calls);

        if (how == "closed early")
            Tap("Close");
        else if (how == "scene changed")
            Scene.Unload();
        RunFor(1);

        Assert.Equal(expected, string.Join(' ', calls));
        Assert.Null(Scene.Find<StandInVideoCard>(includeInactive: true));
        Assert.True(AdsManager.instance.isRewardedVideoAvailable());
    }

    [Fact]
    public void AnAdFreePlayerIsPaidInsideTheCall()
    {
        GameDataManager.LoginData.skipADS = true;
        Show();
        Assert.Equal(["reward", "close"], calls);
    }

    [Fact]
    public void AnAdThatFailsToAppearClosesOnceAndFailedLoadsBackOff()
    {
        var service = new FailingService();
        AdsManager.instance.Service = service;
        RunFor(15);
        // Each failure doubles the wait: gaps of 2, 4 and 8 seconds.
        Assert.Equal([0, 2, 6, 14], service.LoadTimes);

        Show();
        // The failed display has closed the ad already, so these late signals must add nothing.
        service.Rewarded.Invoke();
        service.Hidden.Invoke();
        RunFrames(2);
        Assert.Equal(["close"], calls);
    }

    private void Show() =>
        AdsManager.instance.ShowRewardAds(() => calls.Add("reward"), "test", () => calls.Add("close"));

    private sealed class FailingService : RewardedVideoService
    {
        public List<int> LoadTimes { get; } = [];

        public override void Initialize(string key, Action initialized) => initialized();

        public override void Load(string unitId)
        {
            // The cast drops the fraction that frames add.
            LoadTimes.Add((int)Clock.Time);
            LoadFailed.Invoke();
        }

        public override bool IsReady(string unitId) => true;

        public override void Show(string unitId) => DisplayFailed.Invoke();
    }
}

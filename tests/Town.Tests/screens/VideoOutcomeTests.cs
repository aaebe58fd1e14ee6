/*
 * Plays through what follows when a player asks for a reward video, for seven offers and three
 * outcomes. SetUp brings an empty town to the point where one offer can be asked for, and hands
 * back two delegates: one that asks, one that tells whether the reward has come. The theory calls
 * the second before and after the first, so a reward that was already there cannot pass for a paid
 * one. The other test covers a level-up choice that is open while a video runs and must still hold
 * the game when the video is over.
 */
namespace Duskmere.Game.Tests;

/// <summary>Wherever a battle offers a video, only a watched one pays, and play goes on after every outcome.</summary>
public class VideoOutcomeTests : TownModTest
{
    private static TownModTraderPanel Stall => UIUtils.SharedInstance.GetPopup<TownModTraderPanel>();

    /// <summary>
    /// The two lists are crossed, 7 offers by 3 outcomes, which makes 21 cases. A name added to the
    /// first list needs its own case in SetUp, or it falls through to the wood pile.
    /// </summary>
    public static IEnumerable<object[]> Cases =>
        from offer in new[] { "hero", "ruin", "trader", "restock", "favour", "reroll", "wood pile" }
        from outcome in new[] { "watched", "closed early", "none ready" }
        select new object[] { offer, outcome };

    [Theory, MemberData(nameof(Cases))]
    public void NoOutcomeLeavesTheGamePaused(string offer, string outcome)
    {
        StartEmptyTown();
        var (ask, isPaid) = SetUp(offer);
        Assert.False(isPaid());
        // The service is swapped after SetUp and before the ask, so it is the ask itself that
        // meets a service with nothing ready.
        if (outcome == "none ready")
            AdsManager.Instance.Service = new StandInVideoService();

        ask();
        RunFor(1);
        if (outcome == "closed early")
            Scene.Find<StandInVideoCard>()!.Node.GetInChildren<Button>()!.Clicked.Invoke();
        // Together with the second before, a watched video has 4 seconds to end and pay, while one
        // closed after the first second must still have paid nothing.
        RunFor(3);
        Assert.Equal(outcome == "watched", isPaid());

        UIUtils.SharedInstance.HidePopup<TradingPanel>();
        PlayUntil(() => !Battle.levelUpUI.isLevelUp, 5);
        Assert.Equal((1, false), (Clock.Scale, PauseController.isPaused));
    }

    [Fact]
    public void AChoiceThatCameUpBehindAVideoKeepsItsPause()
    {
        StartEmptyTown();
        Battle.levelUpUI.OnLevelUp();
        Battle.PauseForVideo("test", () => { });
        // Five seconds is more than the 4 in which a watched video has to pay above, so the
        // video's own pause is over and a scale of 0 must come from the choice.
        RunFor(5);
        Assert.Equal((true, 0), (Battle.IsChoosingTownMod, Clock.Scale));
    }

    /// <summary>
    /// Both delegates are run later by the test, not here. Asking in this method would come too
    /// early for the service that the test puts in afterwards.
    /// </summary>
    private (Action Ask, Func<bool> IsPaid) SetUp(string offer)
    {
        GameDataManager.LoginData.reviveToken = 1;
        switch (offer)
        {
            case "hero":
                StartNight();
                Hero.playerHealth.AutoKill();
                RunFor(1);
                return (
                    WithoutATokenTap(Battle.revivePlayerButton),
                    () => !Hero.playerHealth.isDead && RequestsTo("revive") == 1
                );
            case "ruin":
                var tower = BuildPlot<BuildingTower>();
                StartNight();
                tower.health.AutoKill();
                return (
                    WithoutATokenTap(Battle.reviveBuildingButton),
                    () => tower.IsActive && RequestsTo("revive") == 1
                );
            case "trader":
                Battle.ShowTraderPanel();
                RunFor(1);
                var card = Stall.listTownModTraderEntry.First(card => card.btn_ads.Node.IsActive);
                return (card.btn_ads.Clicked.Invoke, () => Mods.pickedDict.Count == 1);
            case "restock":
                Battle.ShowTraderPanel();
                Stall.freeRerollBtn.Clicked.Invoke();
                // The free reroll is used up beforehand, so the count must reach 2 through the one
                // that the video pays for.
                return (Stall.adsRerollBtn.Clicked.Invoke, () => Stall.rerollCount == 2);
            case "favour":
                UIUtils.SharedInstance.ShowPopup<TradingPanel>();
                var row = UIUtils.SharedInstance.GetPopup<TradingPanel>().listUIs[0];
                return (row.btn_ads.Clicked.Invoke, () => row.trader.active);
            case "reroll":
                Battle.levelUpUI.OnLevelUp();
                RunFor(2);
                return (() => Tap("rerollAdsBtn"), () => Battle.levelUpUI.costAdsText.Text == "2/3");
            default:
                var pile = StandOnWoodPile(100);
                return (() => Tap("adsRewardWoodBtn"), () => !pile.Node.IsActive);
        }

        // The button shows only to the holder of a token, and asks for a video if that is gone by the tap.
        static Action WithoutATokenTap(Button button)
        {
            Assert.True(button.Node.IsActive);
            GameDataManager.LoginData.reviveToken = 0;
            return button.Clicked.Invoke;
        }
    }
}

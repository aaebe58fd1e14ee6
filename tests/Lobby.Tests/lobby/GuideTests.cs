namespace Duskmere.Game.Tests;

/// <summary>The announcements and guides that stand between a new chapter and its first day.</summary>
public class GuideTests : DrivenGame
{
    /// <summary>Boots as a player who has just reached the stage, and has seen the guides of the earlier ones.</summary>
    private void Arrive(int stageId, Action<Duskmere.Server.Player>? edit = null)
    {
        Server.EditNewPlayers(player =>
        {
            player.Campaign.Current = player.Campaign.Selected = stageId;
            foreach (var (feature, _) in Server.Tables.FeatureStages.Where(gate => gate.Value < stageId))
                player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
            edit?.Invoke(player);
        });
        PlayerDataPrefabs.NumberTutBattle = 999;
        Prefs.SetInt(NewFeaturePopup.keyUnlockNewStage, stageId);
        Boot();
    }

    private void PlayUntilGuideOffersSkip() => new Bot(this).PlayUntil(() => Lobby.uiTutorial.closeBtn.Node.IsActive);

    private void AssertTheDayBeginsAtHomeWithEveryGuideSeen()
    {
        new Bot(this).PlayUntil(() => Level.currentWave == 1);
        Assert.Equal(BottomTabGroup.Home, Lobby.bottomTabGroup.GetCunrrentIndexTab());
        GameFeatureUnlock[] announced =
        [
            GameFeatureUnlock.UNLOCK_SHOP,
            GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT,
            GameFeatureUnlock.UNLOCK_EVOLVE,
        ];
        Assert.DoesNotContain(
            GameFeatureStatus.UNLOCK,
            announced.Select(Server.ReadPlayer().Features.GetValueOrDefault)
        );
        Assert.All(Lobby.Node.GetAllInChildren<ScrollView>(includeInactive: true), list => Assert.True(list.Enabled));
    }

    [Fact]
    public void AGuideClosesTheChapterListThatWouldCoverItsTarget()
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => TutorialManager.Instance.IsAnnouncing);
        Lobby.StageUI.ShowStageUI();
        new Bot(this).PlayUntil(() => Lobby.uiTutorial.active);

        Assert.False(Lobby.StageUI.active);
        AssertTheDayBeginsAtHomeWithEveryGuideSeen();
    }

    [Theory]
    [InlineData("covered")]
    [InlineData("hidden")]
    [InlineData("deaf")]
    public void AGuideThatCannotBeFollowedCanBeSkipped(string mishap)
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Lobby.uiTutorial.active);
        RunFor(1);
        var target = Lobby.uiTutorial.tutObject.Target!;
        if (mishap == "covered")
            Lobby.travelPrompt.Show();
        else if (mishap == "hidden")
            target.Node.Hide();
        else
        {
            target.Node.Require<Button>().Clicked.RemoveAll();
            Tap(target.ScreenBounds.Center);
        }
        RunFor(5);
        Tap("Skip");
        RunUntil(() => Lobby.newFeaturePopup.active, 1);
        Assert.False(Lobby.uiTutorial.active);
    }

    [Fact]
    public void AGuideThatCanBeFollowedWaitsForASlowPlayer()
    {
        Arrive(SecondStage);
        var bot = new Bot(this);
        var steps = 0;
        bot.Noticed += sight =>
        {
            if (!sight.StartsWith("Guide"))
                return;
            steps++;
            RunFor(10);
            Assert.False(Lobby.uiTutorial.closeBtn.Node.IsActive, sight);
        };
        bot.PlayUntil(() => Level.currentWave == 1);
        Assert.Equal(5, steps);
    }

    [Fact]
    public void TheShopGuideScrollsBackToItsCrate()
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Lobby.shopPanel.active);
        Lobby.shopPanel.GetBuildingKeyButtonForTutorial()!.Node.GetInParents<ScrollView>()!.NormalizedY = 0;

        AssertTheDayBeginsAtHomeWithEveryGuideSeen();
    }

    [Fact]
    public void TheSecondChapterGivesWhatItsGuidesSpend()
    {
        Arrive(SecondStage);
        var bot = new Bot(this);
        List<string> seen = [];
        bot.Noticed += seen.Add;
        bot.PlayUntil(() => Server.ReadPlayer().Inventory.Items[0].Level == 2);
        Assert.Equal(
            [$"News-Stages-{SecondStage}", "News-Lobby-Shop", "News-Lobby-Buildings"],
            seen.Where(sight => sight.StartsWith("News"))
        );
        Assert.Equal(0, Level.currentWave);
        AssertTheDayBeginsAtHomeWithEveryGuideSeen();
    }

    [Fact]
    public void SkippingTheTalentGuideFreesTheLadderAndSpendsNothing()
    {
        Arrive(SecondStage + 1);
        PlayUntilGuideOffersSkip();
        Assert.False(Lobby.talentPanel.scrollRect.Enabled);
        RunFor(0.5f);
        Tap("Skip");
        Assert.Equal(0, Server.ReadPlayer().TalentLevel);
        Assert.True(Lobby.talentPanel.scrollRect.Enabled);
        AssertTheDayBeginsAtHomeWithEveryGuideSeen();
    }

    [Fact]
    public void TheShopGuideCanBeLeftWhenItsKeyIsAlreadySpent()
    {
        Arrive(SecondStage, player => player.Features[GameFeatureUnlock.UNLOCK_SHOP] = GameFeatureStatus.UNLOCK);
        PlayUntilGuideOffersSkip();
        RunFor(0.5f);
        Tap("Skip");
        AssertTheDayBeginsAtHomeWithEveryGuideSeen();
    }

    [Fact]
    public void TheShopGuideCanBeLeftWhenTheShopDoesNotLoad()
    {
        Server.Fail("shop", times: 99);
        Arrive(SecondStage);
        PlayUntilGuideOffersSkip();
        RunFor(0.5f);
        Tap("Skip");
        Server.StopFailing();
        AssertTheDayBeginsAtHomeWithEveryGuideSeen();
    }
}

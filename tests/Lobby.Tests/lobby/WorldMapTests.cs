/*
 * Taps through the world map and the choice of a chapter, and compares what the client shows with
 * the player stored on the server. The chest tests follow a claim through refusal, payment and
 * repetition, and check where the map scrolls and what fits into the window. The journey tests
 * leave the question of travel by quitting, staying or travelling; where the game is reopened on
 * the same folder, the stage and wave show whether the town was kept.
 */
namespace Duskmere.Game.Tests;

/// <summary>Chests and the choice of a chapter, against the real server.</summary>
public class WorldMapTests : DrivenGame
{
    /// <summary>
    /// One digit for each chest of the first entry, in order. A claim turns "100" into "210": the
    /// first chest goes from claimable to claimed, and the second becomes claimable.
    /// </summary>
    private static string Statuses =>
        string.Concat(GameDataManager.rewardStageData!.rewards[0].info.Select(chest => chest.status));

    /// <summary>
    /// Refused requests count as well.
    /// </summary>
    private int Claims => RequestsTo("/reward_stage");

    private void TapChest(int place)
    {
        var chest = Scene.FindAll<ItemRewardChapterRow>()[^1].listChestRewardItem[place];
        // The chosen row is at the bottom of the map. Its bounds are read only after the scroll
        // has had two frames to take effect.
        Lobby.worldMapPanel.scrollRect.NormalizedY = 0;
        RunFrames(2);
        Tap(chest.chestBtn.Box.ScreenBounds.Center);
        RunFor(1);
    }

    [Fact]
    public void AChestIsPaidOnceAndARefusedOneCanBeClaimedAgain()
    {
        StartBattle();
        Assert.True(Lobby.mainGameUI.stageChestNoti.IsOn);
        var gold = GameDataManager.LoginData.gold;
        Tap("chestBtn");
        RunFor(0.5f);

        // The second chest's turn has not come, so the tap shows its bubble and sends nothing.
        TapChest(1);
        Assert.True(Lobby.worldMapPanel.blockRewards.Node.IsActive);
        Assert.Equal(0, Claims);
        // What waits for its turn has been earned all the same.
        Assert.Equal(
            (false, true),
            (
                Scene.FindAll<ItemRewardChapterRow>()[^1].listChestRewardItem[1].chestIcon.Grey,
                Lobby.worldMapPanel.CurrentItem()!.listChestRewardItem[0].chestIcon.Grey
            )
        );

        // A refusal must leave statuses and gold untouched and open no reward panel, or the next
        // tap could not claim the same chest.
        Server.Fail("reward_stage", errorCode: 409);
        TapChest(0);
        Assert.Equal(("100", gold), (Statuses, GameDataManager.LoginData.gold));
        Assert.False(Lobby.showRewardItemsPanel.active);

        TapChest(0);
        Assert.Equal(
            ("210", gold + Server.Tables.ChapterChests[0].Rewards[0].value),
            (Statuses, GameDataManager.LoginData.gold)
        );
        // The rewards cover the map until they are dismissed. The tap after that hits a claimed
        // chest, so the count stays at two: one refusal and one payment.
        Tap("TapAnywhere");
        TapChest(0);
        Assert.Equal(2, Claims);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void ASecondTapWhileAChestOpensLeavesNoBubbleUnderItsRewards(int place)
    {
        StartBattle();
        Tap("chestBtn");
        RunFor(0.5f);
        Lobby.worldMapPanel.scrollRect.NormalizedY = 0;
        RunFor(0.5f);
        // Place 0 taps the same chest twice, and place 1 taps a neighbour that would show a
        // bubble. A tenth of a second keeps the second tap within the opening.
        foreach (var chest in (int[])[0, place])
        {
            Tap(Scene.FindAll<ItemRewardChapterRow>()[^1].listChestRewardItem[chest].chestBtn.Box.ScreenBounds.Center);
            RunFor(0.1f);
        }
        RunUntil(() => Lobby.showRewardItemsPanel.active, 3);
        Assert.False(Lobby.worldMapPanel.blockRewards.Node.IsActive);
    }

    /// <summary>Also where the edge of the map has cut off the chest's middle.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void AChestsBubbleGoesWithItsChestAsTheMapIsScrolled(float below)
    {
        StartInChapter(8, static _ => { });
        Tap("chestBtn");
        RunFor(0.5f);
        var (map, bubble) = (Lobby.worldMapPanel.scrollRect, Lobby.worldMapPanel.blockRewards);
        var chest = Scene.FindAll<ItemRewardChapterRow>()[^1].listChestRewardItem[1];
        map.NormalizedY = 0;
        RunFrames(2);
        // Moves the content so that the chest's middle lies that far under the map's lower edge.
        // With the chest at 300, the edge at 100 and 30 below, it moves by 230 to 70, and the tap
        // 30 higher lands at the edge.
        if (below > 0)
            map.Content.Offset -= new Vector2(0, chest.Position.Y - map.Box.ScreenBounds.Y + below);
        RunFor(1);
        Tap(chest.chestBtn.Box.ScreenBounds.Center + new Vector2(0, below));
        RunFor(0.5f);
        Assert.True(bubble.Node.IsActive);
        Input.Feed(Input.Latest with { Wheel = 3 });
        RunFor(0.5f);
        Assert.False(bubble.Node.IsActive);
    }

    [Fact]
    public void WhoQuitsAtTheQuestionOfTravelFindsHisTownAgain()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartBattle();
        first.WinNight();
        first.AwaitFirstDay();
        first.ChoosePreviousChapter();
        Assert.True(first.Lobby.travelPrompt.active && first.Shows("will be lost"));

        // The question is left unanswered, so nothing may have changed: wave 2 is where the one
        // night won had led.
        using var next = first.Reopen();
        next.AwaitFirstDay();
        Assert.Equal((SecondStage, 2), (next.Level.currentStageID, next.Level.currentWave));
    }

    [Fact]
    public void WhoStaysAfterAJourneysAnswersWereLostFindsHisTownAgain()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartBattle();
        first.WinNight();
        first.AwaitFirstDay();
        first.ChoosePreviousChapter();
        // The look at what has become of it fails, too.
        first.Server.Fail("/profile", times: 3, afterCommit: true);
        first.Tap("travelBtn");
        first.RunFor(3);
        Assert.Equal(StageIds.First, first.Server.ReadPlayer().Campaign.Selected);
        first.Tap("Close");
        first.Tap("stayBtn");
        // Gives the client time to take the stored choice back; the reopened game shows whether it
        // did.
        first.RunFor(1);

        using var next = first.Reopen();
        next.AwaitFirstDay();
        Assert.Equal((SecondStage, 2), (next.Level.currentStageID, next.Level.currentWave));
    }

    /// <summary>Only the earliest chest that waits can be opened, perhaps many screens below his own chapter.</summary>
    [Fact]
    public void TheMapOpensAtOnceAtTheChestThatWaitsAndFollowsItUpOrElseAtThePlayersChapter()
    {
        // With three chests to a chapter, five opened leave the third of chapter 2 waiting. The
        // four taps below open that one and the three of chapter 3, which makes nine.
        StartInChapter(8, player => player.Campaign.ChestsOpened = 5);
        var map = Lobby.worldMapPanel;
        Lobby.mainGameUI.ShowChestUI();
        // Read before a frame has run, so the later comparison rules out a map that glides to its
        // place.
        var place = map.scrollRect.NormalizedY;
        RunFor(1);
        Assert.Equal(place, map.scrollRect.NormalizedY, 0.001f);
        for (var chests = 0; chests < 4; chests++)
        {
            // The test does not scroll here: the map itself must have brought the next chest into
            // view.
            Tap(
                Scene
                    .FindAll<ChestItemRewardChapterRow>()
                    .Find(chest => chest.notiChest.IsOn)!
                    .chestBtn.Box.ScreenBounds.Center
            );
            TakeRewards();
        }
        Assert.Equal(9, Server.ReadPlayer().Campaign.ChestsOpened);

        // The chests of the seven chapters before his are opened, so none waits. The client learns
        // of the edit only when the map is loaded again.
        Server.EditPlayer(player => player.Campaign.ChestsOpened = 7 * Server.Tables.ChapterChests.Count);
        Press(map.closeButton!);
        Lobby.OnLoadWorldMap();
        RunFor(1);
        Lobby.mainGameUI.ShowChestUI();
        var chapter = map.CurrentItem()!.foot.Box().ScreenBounds;
        Assert.Equal(map.scrollRect.Box.ScreenBounds.Center.Y, chapter.Center.Y, 100f);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    public void AWiderWindowShowsMoreChaptersAndKeepsThePlayersOwnInView(int chapter)
    {
        StartInChapter(chapter, player => player.Campaign.ChestsOpened = 3 * (chapter - 1));
        Lobby.mainGameUI.ShowChestUI();
        var map = Lobby.worldMapPanel;
        // The map stays open throughout, so these are changes of a live window, from wide to
        // narrow to middling.
        foreach (var (width, height, chapters) in ((int, int, int)[])[(1920, 1080, 6), (540, 960, 2), (1440, 1080, 4)])
        {
            Viewport.Pixels = new(width, height);
            RunFrames(2);
            // As high as the map but as wide as the window, since chapters may stand beside one
            // another.
            var view = Rect.Around(
                map.scrollRect.Box.ScreenBounds.Center,
                Viewport.Size with
                {
                    Y = map.scrollRect.Box.Height,
                }
            );
            var seen = Scene.FindAll<ItemRewardChapterRow>().FindAll(row => IsIn(view, row));
            Assert.Equal(chapters, seen.Count);
            Assert.Contains(map.CurrentItem(), seen);
            // X is measured from the middle of the screen, so the button must be within 110 of the
            // right edge.
            Assert.InRange(map.closeButton!.Position.X, Viewport.Size.X / 2 - 110, Viewport.Size.X / 2);
        }

        // A row that is cut off does not count: its icon and its chests must lie in view.
        static bool IsIn(Rect view, ItemRewardChapterRow row) =>
            view.Contains(row.iconChapter.Position)
            && row.listChestRewardItem.TrueForAll(chest => view.Contains(chest.Position));
    }

    [Fact]
    public void ChoosingAnotherChapterLeadsThereOrIsTakenBack()
    {
        StartBattle();
        ChooseFirstChapter();
        // No night has been won here yet, so there is nothing to warn about.
        Assert.False(Shows("will be lost"));
        Tap("stayBtn");
        RunFor(0.5f);
        Assert.Equal((SecondStage, SecondStage), (SelectedMap.Stage.stageID, Server.ReadPlayer().Campaign.Selected));

        ChooseFirstChapter();
        Tap("travelBtn");
        // Between two towns there may be no current level; null does not equal the stage, so the
        // wait goes on.
        RunUntil(() => LevelManager.Current?.currentStageID == StageIds.First);
        AwaitFirstDay();
        Assert.Equal(StageIds.First, Server.ReadPlayer().Campaign.Selected);
        Assert.True(Shows("Cleared"));

        void ChooseFirstChapter()
        {
            Tap("stageBtn");
            RunFor(0.5f);
            // Goes on to chapter 3, which is locked and cannot be chosen. The steps after it must
            // lead back by two chapters.
            Drag(new Vector2(200, 200), new Vector2(-150, 200), 1);
            RunFor(1);
            Assert.True(Shows("Clear chapter 2 first"));
            Assert.False(Lobby.StageUI.choiceBtn.Node.IsActive);
            Tap("previousBtn");
            Tap(Lobby.StageUI.nameStageUITxt.Position);
            Input.Feed(Input.Latest with { Wheel = 1 });
            RunFor(0.5f);
            Tap("choiceBtn");
            RunFor(0.5f);
        }
    }
}

/*
 * Plays the game to the end of a chapter and checks what the next one brings: letters, gifts, home
 * buttons, the words on its card, and a first morning without offers. Tests about restarts dispose
 * of the inherited game and run their own on a temporary folder, so that Reopen finds what the
 * earlier run left. The others use the inherited game and reach the card through
 * WinTheChapterBefore. WhatOpens measures the quiet: it queues a wish and an offer and reports
 * which of them had its turn.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>What a new chapter's card announces stands in its town.</summary>
public class NewChapterTests : DrivenGame
{
    [Theory]
    [InlineData(2, 80)]
    [InlineData(2, 400)]
    [InlineData(4, 80)]
    [InlineData(4, 400)]
    [InlineData(7, 80)]
    [InlineData(7, 400)]
    [InlineData(9, 0)]
    [InlineData(9, 80)]
    [InlineData(9, 400)]
    public void WhoComesBackDaysAfterAVictoryCanTakeTheGiftThatItOpenedAndFindsEveryLetter(int won, int hoursAway)
    {
        // The folder is declared before the games, so it is disposed of after them.
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartBattle(StageIds.OfChapter(won), Row(1));
        first.WinNight();
        first.AwaitEndScreen();
        // At midnight the lists are fetched behind the end screen, too.
        first.SkipTime(first.UntilTomorrow);

        // The hours count from the midnight already skipped: 0 comes back on the day after the
        // victory, 400 more than sixteen days later.
        using var later = first.Reopen(TimeSpan.FromHours(hoursAway));
        new Bot(later) { IsBare = true }.PlayUntil(() => Bot.CanTap(Scene.Sole<GameController>()?.startWaveButton));
        // Winning chapter 2 should leave the letters of chapters up to 3. Both sides are sorted by
        // id, so a missing, extra or doubled letter fails.
        var letters = Letter.All(later.Server.Tables).Where(letter => letter.Chapter <= won + 1);
        Assert.Equal(
            letters.Select(letter => letter.Id).Order(),
            from letter in InboxPanel.Messages
            where letter.status == MessageStatus.CanClaim
            orderby letter.id
            select letter.id
        );

        var home = later.Lobby.mainGameUI;
        later.Collect(
            won switch
            {
                2 => later.OpenFromHome<RookieLoginGiftsPopup>(home.rookieGiftBtn)._items[0].claimBtn,
                4 => later.OpenFromHome<EventMilestonePopup>(home.serverLaunchChallengeBtn).firstClaimBtn!,
                7 => later.OpenFromHome<NewStarterPackPanel>(home.starterPackMainGameUI.btn).entry.buyBtn,
                _ => later.OpenFromHome<KickStartPack299Control>(home.kickStart299MainGameUI.btn).buyBtn,
            }
        );
    }

    [Fact]
    public void ItsFirstMorningBringsNoOffersHoweverOftenItIsLoadedAgain()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.SkipToChapter(AllModesChapter);
        (PlayerDataPrefabs.NumberTutBattle, PlayerDataPrefabs.TutBattleMysteryMine) = (999, true);
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, StageIds.OfChapter(AllModesChapter));
        first.Boot();
        new Bot(first).PlayUntil(() => Bot.CanTap(Scene.Sole<GameController>()?.startWaveButton));
        first.AwaitFreeDay();
        AssertQuiet(first);

        // The same morning is loaded again in three ways: directly, by quitting another mode, and
        // by a restart. None may let an offer through; the night won at the end does.
        first.Level.SaveBattleData();
        ControlMoveScene.LoadMorning();
        first.RunFor(1);
        first.AwaitFreeDay();
        AssertQuiet(first);

        first.EnterMode(PlayMode.GoldMine);
        first.Press(first.Battle.topUI.btn_pause);
        first.Press(Scene.Find<PausePopup>()!.homeBtn);
        first.PressAndReload(Scene.Find<ConfirmQuitGamePopup>()!._confirmButton);
        AssertQuiet(first);

        using var next = first.Reopen();
        next.AwaitFreeDay();
        AssertQuiet(next);
        next.WinNight();
        next.AwaitFreeDay();
        Assert.Equal((true, true), WhatOpens(next));
    }

    [Fact]
    public void AMorningsQuietEndsWithTheDay()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartBattle(SecondStage, Row(1), Row(2));
        game.Lobby.popupQueue.Enqueue(PopupTurn.Chapter, () => { });
        AssertQuiet(game);
        game.SkipTime(game.UntilTomorrow);
        Assert.Equal((true, true), WhatOpens(game));

        // Offers have just opened, so this turn alone, though it shows nothing, holds them back
        // again. Now midnight passes while the game is shut.
        game.Lobby.popupQueue.Enqueue(PopupTurn.Chapter, () => { });
        AssertQuiet(game);
        using var next = game.Reopen(game.UntilTomorrow);
        next.AwaitFreeDay();
        Assert.Equal((true, true), WhatOpens(next));
    }

    [Theory]
    [InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8)]
    [InlineData(9), InlineData(10), InlineData(11), InlineData(12), InlineData(13)]
    public void TheHomeButtonsThatACardNamesAreThereAsItCloses(int chapter)
    {
        WinTheChapterBefore(chapter);
        // The doors are named in the card's second line; a text without a line break would throw
        // here.
        var news = Lobby.newFeaturePopup.descriptionTxt.Text.Split('\n')[1];
        var named = Lobby.mainGameUI.buttons.All.Where(door => news.Contains(door.caption.Text.Trim())).ToList();
        // Without this, the check below would pass on an empty list.
        Assert.NotEmpty(named);
        Assert.All(named, door => Assert.True(door.Node.ActiveSelf, door.caption.Text));
    }

    [Theory]
    [InlineData(11, true)]
    [InlineData(13, false)]
    public void TheSeasonsAreAnnouncedOnlyWhileOneIsPlayed(int dayOfSeason, bool isPlayed)
    {
        // Skips to the end of the current season and then 11 or 13 days on: with three days left,
        // that is 14 or 16 days in total.
        var (season, _) = PackagedTables.Get<SeasonTable>("seasons").At(Clock.UnixSeconds);
        SkipTime(TimeSpan.FromSeconds(season.End - Clock.UnixSeconds) + TimeSpan.FromDays(dayOfSeason));
        WinTheChapterBefore(12);
        Assert.Equal(isPlayed, Lobby.newFeaturePopup.descriptionTxt.Text.Contains("the seasons under Events"));
    }

    /// <summary>
    /// The wish must still open, which proves that the queue is running and that only the offer is
    /// held back.
    /// </summary>
    private static void AssertQuiet(DrivenGame game) => Assert.Equal((true, false), WhatOpens(game));

    private static (bool Wish, bool Offer) WhatOpens(DrivenGame game)
    {
        var (wish, offer) = (false, false);
        // An offer already on the screen would keep the queue from reaching the two probes.
        game.CloseOffers();
        game.Lobby.popupQueue.Enqueue(PopupTurn.Wishes, () => wish = true);
        game.Lobby.popupQueue.Enqueue(PopupTurn.Offers, () => offer = true);
        game.RunFor(3);
        return (wish, offer);
    }

    /// <summary>And goes on to the new one, until its card is closed.</summary>
    private void WinTheChapterBefore(int chapter)
    {
        StartBattle(StageIds.OfChapter(chapter - 1), Row(1));
        WinNight();
        AwaitEndScreen();
        // Kept before the press, because Battle changes with the town. Waiting for its end stops
        // the old town's button from counting as the new one's.
        var won = Battle;
        Press(Scene.Find<VictoryPopup>()!.confirmBtn);
        new Bot(this) { IsBare = true }.PlayUntil(() =>
            won.IsDestroyed && Bot.CanTap(Scene.Sole<GameController>()?.startWaveButton)
        );
    }
}

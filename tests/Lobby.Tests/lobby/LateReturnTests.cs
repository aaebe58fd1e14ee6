/*
 * Wins a chapter, lets midnight pass on the end screen, closes the game and reopens it from the
 * same data folder after some hours. A bot then plays until the start button can be tapped. The
 * claimable letters are compared with those the server's tables promise, and the gift belonging to
 * the new chapter is collected through its own button on the home screen.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>A chapter is won, the game closed on its end screen, and opened days later.</summary>
public class LateReturnTests : DrivenGame
{
    /// <summary>
    /// The absences reach beyond single days: 80 hours are three days and eight hours, 400 are
    /// sixteen days and sixteen hours.
    /// </summary>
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
    public void TheGiftThatTheNewChapterAnnouncesCanBeTakenAndEveryLetterIsThere(int won, int hoursAway)
    {
        // Ends the game that the base class has started, since this test runs its own on a folder
        // that outlives a restart.
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartBattle(StageIds.OfChapter(won), Row(1));
        first.WinNight();
        first.AwaitEndScreen();
        // At midnight the lists are fetched behind the end screen, too.
        first.SkipTime(first.UntilTomorrow);

        using var later = first.Reopen(TimeSpan.FromHours(hoursAway));
        new Bot(later) { IsBare = true }.PlayUntil(() => Bot.CanTap(Scene.Sole<GameController>()?.startWaveButton));
        // Winning a chapter opens the next, so after chapter 2 the letters up to chapter 3 are
        // due.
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
}

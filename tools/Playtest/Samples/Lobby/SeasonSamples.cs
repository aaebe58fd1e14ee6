/*
 * Open starts a season of the given kind, writes progress from some way into it and opens the hub
 * at a page. The samples then press something on Hub, which is reached through the static import
 * of DrivenGame. Shop alone starts its season directly and so has none of that progress. Controls
 * that belong to one kind of season, such as the turkey hunt's, are used only after that kind has
 * been opened.
 */
using Duskmere.Server;
using static Duskmere.Testing.DrivenGame;

namespace Duskmere.Playtest;

internal static class SeasonSamples
{
    [Sample("Seasons/SignIn")]
    private static void SignIn(DrivenGame game) => Open(game, EventLiveOpsType.Autumn);

    [Sample("Seasons/Over")]
    private static void Over(DrivenGame game)
    {
        SignIn(game);
        // Skips whatever is left of the season and a minute more. With 1000 seconds to go, the
        // clock moves on by 1060.
        game.SkipTime(TimeSpan.FromSeconds(DrivenGame.Hub.currentData.PlayEnd - Clock.UnixSeconds + 60));
    }

    [Sample("Seasons/Missions")]
    private static void Missions(DrivenGame game)
    {
        Open(game, EventLiveOpsType.Autumn);
        game.OpenSeasonMissions();
    }

    [Sample("Seasons/Exchange")]
    private static void Exchange(DrivenGame game) => Open(game, EventLiveOpsType.Turkey, page: 2);

    [Sample("Seasons/Tickets")]
    private static void Tickets(DrivenGame game) => Open(game, EventLiveOpsType.Lottery, page: 1);

    [Sample("Seasons/Bingo")]
    private static void Bingo(DrivenGame game) => Open(game, EventLiveOpsType.Lottery);

    [Sample("Seasons/Hunt")]
    private static void Hunt(DrivenGame game)
    {
        Open(game, EventLiveOpsType.Turkey);
        game.Press(Hub.huntingTurkeyController!.playBtn);
    }

    [Sample("Seasons/TurkeyCaught")]
    private static void TurkeyCaught(DrivenGame game)
    {
        Open(game, EventLiveOpsType.Turkey);
        var hunt = Hub.huntingTurkeyController!;
        // Keeps playing until the win panel is up, so the state that Open writes must make a win
        // reachable.
        while (!hunt.winPanel.Node.IsActive)
        {
            game.Press(hunt.playBtn);
            // Waits for the spin to end before the next press. The second condition ends the wait
            // on a win even if the spin still counts as running.
            game.RunUntil(() => !hunt.IsSpinning || hunt.winPanel.Node.IsActive);
        }
    }

    [Sample("Seasons/BuyTickets")]
    private static void BuyTickets(DrivenGame game)
    {
        Open(game, EventLiveOpsType.Turkey);
        game.Press(Hub.huntingTurkeyController!.purchaseBtn);
    }

    [Sample("Seasons/MegaPass")]
    private static void MegaPass(DrivenGame game)
    {
        Open(game, EventLiveOpsType.Autumn);
        // The cast holds only when the first tab's header is the sign-in one, as this sample
        // expects of an Autumn season. Another header type would throw.
        game.Press(((LiveOpsGeneralHeaderLogin)Hub.tab1Header).buyMega.button);
    }

    [Sample("Seasons/UnlockDay")]
    private static void UnlockDay(DrivenGame game)
    {
        Open(game, EventLiveOpsType.Autumn);
        // Counts from zero, so this is the fourth day. Open records three days played, which puts
        // it one beyond them.
        game.Press(Hub.login.items[3].unlockNow.unlockBtn);
    }

    [Sample("Seasons/Shop")]
    private static void Shop(DrivenGame game)
    {
        game.StartSeason(EventLiveOpsType.Lottery);
        game.OpenSeasonShop();
    }

    /// <summary>Some way into a season.</summary>
    private static void Open(DrivenGame game, EventLiveOpsType kind, int page = 0)
    {
        // The gems are set as the game starts, but the season's own progress is written
        // afterwards, when the player has a season record to edit.
        game.StartSeason(kind, player => player.Wallet[Currency.Gem] = 500);
        game.Server.EditPlayer(player =>
        {
            // Sign-in, bingo and hunt progress are all written whatever the kind, so one setup
            // serves every page. In the hunt's layers, each list holds the numbers from 0 up to
            // its length less one, once each, with 0 first; keep to that when editing them.
            var season = SeasonOf(player);
            season.Purse = new() { [ResourceType.EventToken] = 85, [ResourceType.EventTicket] = 16 };
            season.Deeds = new()
            {
                [Deed.DayPlayed] = 3,
                [Deed.CrateOpened] = 2,
                [Deed.EnemyKilled] = 640,
                [Deed.StagePlayed] = 2,
            };
            (season.FreeDaysClaimed, season.MissionsClaimed, season.Trades[7]) = ([1, 2], [4], 2);
            (season.Bingo.Opened, season.Bingo.Flips) = ([0, 3, 5, 6, 7, 8, 9, 12, 21], 30);
            (season.Hunt.Turkeys, season.Hunt.MilestonesClaimed) = (4, [1]);
            (season.Hunt.Layers, season.Hunt.Reached, season.Hunt.Opened) = (
                [
                    [0, 1, 5, 2, 3, 4],
                    [0, 1, 2, 4, 3],
                    [0, 3, 1, 2],
                ],
                1,
                [1]
            );
        });
        // Comes last, so that the hub is opened on the progress just written.
        game.OpenHub(page);
    }
}

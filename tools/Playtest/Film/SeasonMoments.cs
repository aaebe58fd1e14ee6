/*
 * Stages scenes in the hub of the seasons: turning its pages, claiming a sign-in reward, flipping
 * and spinning. Each moment first shows a named sample and returns an action that does the
 * pressing. The three page-turning moments differ only in the sample that they hand to TurnPages.
 */
using Duskmere.Server;
using static Duskmere.Testing.DrivenGame;

namespace Duskmere.Playtest;

/// <summary>The seasons' pages and their boards.</summary>
internal static class SeasonMoments
{
    [Moment("Seasons/AutumnPages")]
    private static Action AutumnPages(DrivenGame game) => TurnPages(game, "Seasons/SignIn");

    [Moment("Seasons/TurkeyPages")]
    private static Action TurkeyPages(DrivenGame game) => TurnPages(game, "Seasons/Exchange");

    [Moment("Seasons/BingoPages")]
    private static Action BingoPages(DrivenGame game) => TurnPages(game, "Seasons/Bingo");

    [Moment("Seasons/SignInClaim")]
    private static Action Claim(DrivenGame game)
    {
        Sample.Named("Seasons/SignIn").Show(game);
        return () => game.Collect(Hub.login.items[2].freeClaim);
    }

    [Moment("Seasons/Flip")]
    private static Action Flip(DrivenGame game)
    {
        Sample.Named("Seasons/Bingo").Show(game);
        var bingo = Hub.Node.GetInChildren<kwb.UI.LiveOpsLottery.Lottery.LiveOpsGeneralLottery>()!;
        return () =>
        {
            // Each round waits for the animation to end and takes the rewards before the next
            // press, so that no press falls into a running flip. The wait counts on the press
            // having raised the flag.
            for (int i = 0; i < 3; i++)
            {
                game.Press(bingo.buyBtn);
                game.RunUntil(() => !bingo.isPlayAnim);
                game.TakeRewards();
            }
        };
    }

    [Moment("Seasons/Spin")]
    private static Action Spin(DrivenGame game)
    {
        Sample.Named("Seasons/Exchange").Show(game);
        game.OpenHub();
        var hunt = Hub.huntingTurkeyController!;
        return () =>
        {
            game.Press(hunt.playBtn);
            game.RunUntil(() => !hunt.IsSpinning);
            game.RunFor(2);
        };
    }

    private static Action TurnPages(DrivenGame game, string sample)
    {
        Sample.Named(sample).Show(game);
        return () =>
        {
            // Pages count from 0, and the number of tabs is read from the hub that the sample has
            // filled.
            for (int page = 0; page < Hub.tabItem.Count; page++)
                game.OpenHub(page);
            game.Press(Hub.closeButton!);
        };
    }
}

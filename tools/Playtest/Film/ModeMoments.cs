/*
 * Films the way into a trial battle, and the way home from four challenge modes. The ways home
 * share one script, Home, and differ only in the mode they pass. It enters the battle and starts
 * the night off the film, then loses, leaves by the result popup and waits for the town.
 */
namespace Duskmere.Playtest;

/// <summary>Into the challenge modes' battles, and home from them.</summary>
internal static class ModeMoments
{
    [Moment("Modes/IntoTrial")]
    private static Action IntoTrial(DrivenGame game)
    {
        game.StartWithModes();
        var start = game.StartButtonOf(PlayMode.Trials);
        return () =>
        {
            game.PressAndReload(start);
            game.StartNight();
            game.RunFor(2);
        };
    }

    [Moment("Modes/HomeFromTrial")]
    private static Action FromTrial(DrivenGame game) => Home(game, PlayMode.Trials);

    [Moment("Modes/HomeFromMine")]
    private static Action FromMine(DrivenGame game) => Home(game, PlayMode.GoldMine);

    [Moment("Modes/HomeFromMeteor")]
    private static Action FromMeteor(DrivenGame game) => Home(game, PlayMode.MeteorFall);

    [Moment("Modes/HomeFromChallenge")]
    private static Action FromChallenge(DrivenGame game) => Home(game, PlayMode.DailyChallenge);

    private static Action Home(DrivenGame game, PlayMode mode)
    {
        game.StartWithModes();
        game.EnterMode(mode);
        game.StartNight();
        game.RunFor(2);
        return () =>
        {
            // Destroying the main building ends the battle at once, which brings up the result
            // popup awaited next.
            game.Level.mainBuilding.health.AutoKill();
            game.RunUntil(() => Scene.Find<ResultPopup>() is { Node.IsActive: true }, 60);
            game.RunFor(3);
            // Kept before leaving, so that the wait below asks about this battle and not whatever
            // game.Battle holds by then.
            var left = game.Battle;
            var result = Scene.Find<ResultPopup>()!;
            // The popup may offer either button, so the one that is active decides.
            game.Press(result.leaveBtn.Node.IsActive ? result.leaveBtn : result.noThanksBtn);
            // First the old battle has to go, then the town has to open; the last stretch films
            // the town after its arrival.
            game.RunUntil(() => left.IsDestroyed, 20);
            game.RunUntil(() => DrivenGame.IsTownOpen, 20);
            game.RunFor(4);
        };
    }
}

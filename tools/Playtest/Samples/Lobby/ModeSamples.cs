/*
 * Most samples open a mode's screen through Open, which starts the game with the modes available
 * and returns the screen, so that the caller can press one of its buttons. Progress is written
 * with EditNewPlayers before that start, so the player already has it when the screen is built.
 */
namespace Duskmere.Playtest;

/// <summary>The challenge modes' screens.</summary>
internal static class ModeSamples
{
    [Sample("Modes/Hub")]
    private static void Hub(DrivenGame game)
    {
        game.StartWithModes();
        game.SelectTab(BottomTabGroup.Modes);
    }

    [Sample("Modes/Mine")]
    private static void Mine(DrivenGame game) => Open<DailyEventPanel>(game);

    [Sample("Modes/Challenge")]
    private static void Challenge(DrivenGame game)
    {
        // Has to precede Open, which starts the game. The chest is then pressed with four
        // challenges cleared.
        game.Server.EditNewPlayers(player => player.Challenge.Cleared = 4);
        game.Press(Open<DailyChallengePanel>(game).chest);
    }

    [Sample("Modes/ChallengeRules")]
    private static void ChallengeRules(DrivenGame game) => game.Press(Open<DailyChallengePanel>(game).tutorialBtn);

    [Sample("Modes/ChallengeTicket")]
    private static void ChallengeTicket(DrivenGame game) => game.Press(Open<DailyChallengePanel>(game).addTicketBtn);

    [Sample("Modes/Meteor")]
    private static void Meteor(DrivenGame game)
    {
        game.Server.EditNewPlayers(player =>
        {
            // Looks up the record of the current week, so the best score, plays and opened chest
            // count for the week on show.
            var week = player.Meteor.Weekly.In(Period.Week(Clock.UnixSeconds));
            (week.Best, week.Plays, week.ChestsOpened) = (187_000, 4, [1]);
        });
        game.Press(Open<MeteorFallPanel>(game).btnBuffs[1]);
    }

    [Sample("Modes/MeteorChance")]
    private static void MeteorChance(DrivenGame game) => Open<MeteorFallPanel>(game).purchaseChancePopup.Show();

    [Sample("Modes/MeteorBattle", Settle = 12)]
    private static void MeteorBattle(DrivenGame game)
    {
        game.StartWithModes();
        game.EnterMode(PlayMode.MeteorFall);
        // The hero is placed after entering the mode and before the night starts. The attribute's
        // Settle of 12 then covers the battle itself.
        game.Hero.Position = new(0, 14);
        game.StartNight();
    }

    [Sample("Modes/Trials")]
    private static void Trials(DrivenGame game)
    {
        // The record is keyed by the first stage, with two trials won and reward 1 claimed, while
        // the game itself starts in chapter 5.
        game.Server.EditNewPlayers(player => player.Trials[StageIds.First] = new() { Won = 2, Claimed = [1] });
        Open<TrialsPanel>(game, chapter: 5);
    }

    [Sample("Modes/TrialInfo")]
    private static void TrialInfo(DrivenGame game)
    {
        Trials(game);
        game.StartButtonOf(PlayMode.Trials);
    }

    /// <summary>
    /// A null chapter is passed on as it is, which leaves the choice to StartWithModes. The type
    /// argument names the screen to open.
    /// </summary>
    private static T Open<T>(DrivenGame game, int? chapter = null)
        where T : ModeScreen
    {
        game.StartWithModes(chapter);
        return game.OpenMode<T>();
    }
}

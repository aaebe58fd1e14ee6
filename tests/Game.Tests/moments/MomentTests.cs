using System.Reflection;
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>
/// What comes at a bad moment neither ends a game nor takes something away. A moment is a method of this class that leads
/// up to it. Each is met by a third of the interruptions and by those that once undid it; another DUSKMERE_TEST_SEED picks
/// other ones.
/// </summary>
public sealed partial class MomentTests : DrivenGame
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const int Share = 3;

    private static readonly (string Moment, Interruption By)[] OnceUndone =
    [
        (nameof(BaseFalls), Interruption.LostFocus),
        (nameof(BaseHasFallen), Interruption.LostFocus),
        (nameof(PatrolIsClaimed), Interruption.ClockBack),
    ];

    /// <summary>Long enough for anything that should follow, and for nothing that has to be waited for.</summary>
    private const float Soon = 50;

    /// <param name="Begin">What the interruption falls into.</param>
    /// <param name="IsOver">The next state, which the player reaches by answering what is on the screen.</param>
    /// <param name="Book">What the moment is to bring or cost, as the server has it.</param>
    private sealed record Moment(Action Begin, Func<bool> IsOver, Func<Player, long>? Book = null, long By = 1);

    public enum Interruption
    {
        LostFocus,
        Minimised,
        Escape,
        PauseKey,
        Enter,
        LateAnswers,
        LostNetwork,
        FailingServer,
        ClockBack,
    }

    public static TheoryData<string, Interruption> Rows()
    {
        var rows = new TheoryData<string, Interruption>();
        var moments = typeof(MomentTests)
            .GetMethods(Own)
            .Where(method => method.ReturnType == typeof(Moment) && method.GetParameters() is []);
        foreach (var (number, moment) in moments.OrderBy(moment => moment.Name, StringComparer.Ordinal).Index())
        {
            foreach (var interruption in Enum.GetValues<Interruption>())
            {
                if (
                    (number + (int)interruption + DefaultSeed) % Share == 0
                    || OnceUndone.Contains((moment.Name, interruption))
                )
                    rows.Add(moment.Name, interruption);
            }
        }
        return rows;
    }

    [Theory, MemberData(nameof(Rows))]
    public void TheGameGoesOnAndItsBooksBalance(string name, Interruption interruption)
    {
        var moment = (Moment)
            typeof(MomentTests)
                .GetMethod(name, Own, [])!
                .Invoke(this, BindingFlags.DoNotWrapExceptions, null, [], null)!;
        var before = moment.Book?.Invoke(Server.ReadPlayer());

        Interrupt(interruption, moment.Begin);
        AnswerUntil(moment.IsOver);

        Server.StopFailing();
        Http.Lag = null;
        RunFor(5);
        Assert.Equal(before + moment.By, moment.Book?.Invoke(Server.ReadPlayer()));
        AssertTheGameShowsWhatTheServerHolds();
    }

    private void Interrupt(Interruption interruption, Action begin)
    {
        switch (interruption)
        {
            case Interruption.LateAnswers:
                Http.Lag = _ => 2;
                break;
            case Interruption.LostNetwork:
                Reachability.IsOnline = false;
                break;
            case Interruption.FailingServer:
                // As many as a change takes to be given up.
                Server.Fail("/api/", times: 3);
                break;
            case Interruption.ClockBack:
                Calendar.Skip(TimeSpan.FromSeconds(-1));
                Protocol_Set.CatchUp(Lobby, () => { });
                RunFor(2);
                break;
        }
        begin();
        switch (interruption)
        {
            case Interruption.LostFocus:
                Loop.SetAppFocused(false);
                RunFor(1);
                Loop.SetAppFocused(true);
                break;
            case Interruption.Minimised:
                Loop.SetAppPaused(true);
                Loop.SetAppPaused(false);
                break;
            case Interruption.LostNetwork:
                RunFor(5);
                Reachability.IsOnline = true;
                break;
            case Interruption.Escape or Interruption.PauseKey or Interruption.Enter:
                Hold(Enum.Parse<Key>(interruption == Interruption.PauseKey ? "P" : $"{interruption}"), 0);
                break;
        }
    }

    /// <summary>Plays on as somebody who only answers the screens that come up.</summary>
    private void AnswerUntil(Func<bool> isOver)
    {
        var bot = new Bot(this);
        bot.Habits.RemoveAll(habit => habit is LobbyErrands or Fighting or FollowingLessons or TakingHelp or DayWork);
        bot.Habits.Insert(0, ScreenHabits.On<ShowRewardItemsPanel>(rewards => [rewards.closeBtn]));
        var latest = Clock.RealTime + Soon;
        bot.PlayUntil(() =>
        {
            if (Clock.RealTime > latest)
                throw new TimeoutException($"Still in {Battle.CurrentState}, at {string.Join(" | ", Texts)}");
            return isOver();
        });
    }

    private void AssertTheGameShowsWhatTheServerHolds()
    {
        var (shown, held) = (GameDataManager.LoginData, Server.ReadPlayer());
        Assert.Equal(
            (held.Wallet[Currency.Gold], held.Wallet[Currency.Gem], held.Wallet[Currency.Energy]),
            (shown.gold, shown.gem, shown.energy)
        );
        if (IsTownOpen)
            Assert.Equal(
                (held.Campaign.Selected, held.Campaign.Selected),
                (Level.currentStageID, SelectedMap.Stage.stageID)
            );
    }
}

namespace Duskmere.Testing;

// Moving the calendar that the game and the server share.
public partial class DrivenGame
{
    /// <summary>From now until a minute past the next midnight.</summary>
    public TimeSpan UntilTomorrow => Clock.UtcNow.Date.AddDays(1).AddMinutes(1) - Clock.UtcNow;

    /// <summary>Lets time pass with the game running, and gives it a moment to notice. Less than none sets the clock back.</summary>
    public void SkipTime(TimeSpan span)
    {
        Calendar.Skip(span);
        RunFor(2);
    }

    /// <summary>Closes this game, which needs a data folder, and boots another on its save after some time away.</summary>
    public DrivenGame Reopen(TimeSpan away = default)
    {
        var folder = dataFolder ?? throw new InvalidOperationException("A game without a data folder leaves no save.");
        var date = Calendar.GetUtcNow() + away;
        Dispose();
        var game = new DrivenGame(seed, folder, date);
        game.Boot();
        return game;
    }
}

namespace Duskmere.Playtest;

/// <summary>
/// Presses as a person does, in place of the patient player of <see cref="DrivenGame.Tap(Vector2)"/>: he has seen what he
/// presses, holds it down for a moment, and tries again if nothing happens.
/// </summary>
internal abstract class Person
{
    private const int HoldFrames = 5,
        AfterFrames = 2;

    /// <summary>After so many presses in vain he does something else.</summary>
    protected const int MostTries = 8;

    /// <summary>Seconds for which he waits at most for a control to stop changing.</summary>
    private const float Patience = 3;

    /// <summary>Seconds after which nothing that he has pressed can matter any more.</summary>
    private const float RestTime = 3;

    private float pressedAt = float.NegativeInfinity,
        heardAt = float.NegativeInfinity;

    /// <summary>Seconds since his last press.</summary>
    public float IdleTime => Clock.RealTime - MathF.Max(pressedAt, 0);

    /// <summary>Seconds since a press of his has done something.</summary>
    protected float TimeSinceHeard => Clock.RealTime - heardAt;

    protected Person(PlaytestGame game, float pace, Hearing hearing)
    {
        (Game, Pace, Hearing) = (game, pace, hearing);
        game.RunFrame = () =>
        {
            Loop.Frame(EngineTest.FrameTime);
            Sight.Glance();
        };
        game.Finger = Press;
    }

    protected PlaytestGame Game { get; }
    protected float Pace { get; }
    protected Hearing Hearing { get; }
    protected Sight Sight { get; } = new();

    public static Person With(string device, PlaytestGame game, float pace, Hearing hearing) =>
        device switch
        {
            "mouse" => new MousePerson(game, pace, hearing),
            "enter" => new FocusPerson(game, pace, hearing, FocusKeys.Tab),
            "pad" => new FocusPerson(game, pace, hearing, FocusKeys.Pad),
            "arrows" => new FocusPerson(game, pace, hearing, FocusKeys.Arrows),
            _ => throw new PlaytestException($"There is no device \"{device}\"."),
        };

    /// <summary>Presses one control again and again, by the clock alone, and means it each time.</summary>
    /// <param name="place">What to call it.</param>
    public void PressOn(Selectable control, int times, string place)
    {
        GoTo(control);
        Rest();
        for (int press = 0; press < times; press++)
        {
            string words = Sight.WordsOn(control);
            bool isHeard = Strike() == control;
            Hearing.Note(place, words, RestTime + press * Pace, isHeard);
            Game.RunFrames(Maths.Round(Pace / EngineTest.FrameTime) - HoldFrames - AfterFrames);
        }
    }

    protected abstract void GoTo(Selectable control);

    /// <returns>The control that has acted, if any.</returns>
    protected abstract Selectable? Strike();

    protected abstract void Press(Selectable control, Vector2 point);

    /// <summary>Looks at the control for as long as his pace asks. False if it goes away meanwhile.</summary>
    protected bool IsReadyFor(Selectable control)
    {
        float since = Clock.RealTime;
        while (true)
        {
            Sight.Look();
            if (!control.IsAlive() || !Sight.Sees(control))
                return false;
            bool hasSeen = Sight.TimeOf(control) >= Pace || Clock.RealTime - since > Patience;
            if (hasSeen && Clock.RealTime >= pressedAt + Pace)
                return true;
            Game.RunFrames();
        }
    }

    /// <summary>Holds something down for a moment.</summary>
    /// <returns>The control that has acted, if any.</returns>
    protected Selectable? Strike(Action press, Action release)
    {
        pressedAt = Clock.RealTime;
        var acted = Ears.During(() =>
        {
            press();
            Game.RunFrames(HoldFrames);
            release();
            Game.RunFrames(AfterFrames);
        });
        if (acted is not null)
            heardAt = pressedAt;
        return acted;
    }

    protected void Rest() => Game.RunFor(RestTime);

    private void Press(Vector2 point)
    {
        Sight.Look();
        if (Pointer.PressTargetAt(point)?.Get<Selectable>() is { } control and not Slider && Sight.Sees(control))
            Press(control, point);
        else
            Game.Drag(point, point, 0);
    }
}

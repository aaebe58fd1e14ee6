namespace Duskmere.Playtest;

/// <summary>The keys by which a person goes to a control and presses it.</summary>
internal sealed record FocusKeys(Key Submit, bool IsPad, bool HasArrows)
{
    public static readonly FocusKeys Tab = new(Key.Enter, false, false);
    public static readonly FocusKeys Arrows = new(Key.Enter, false, true);
    public static readonly FocusKeys Pad = new(Key.PadSouth, true, false);

    public Key Back => IsPad ? Key.PadEast : Key.Escape;

    /// <summary>The key that stands for one of the direction pad's. Where the hero walks with the arrows, that is Tab.</summary>
    public Key StepFor(Key way) =>
        IsPad ? way
        : !HasArrows || ScreenDefaults.IsTownOpen ? Key.Tab
        : way switch
        {
            Key.PadUp => Key.Up,
            Key.PadDown => Key.Down,
            Key.PadLeft => Key.Left,
            _ => Key.Right,
        };
}

/// <summary>
/// While no ring shows, he presses on as it has worked before. If that does nothing even after a rest, or something else,
/// he goes to the control with the ring.
/// </summary>
internal sealed class FocusPerson : Person
{
    private const int MostSteps = 60;

    /// <summary>Presses in vain, without a ring, until he lets the keys rest.</summary>
    private const int TriesBeforeRest = 5;

    /// <summary>So often he tries without a ring what has never answered to that.</summary>
    private const int MostVainTries = 2;

    private readonly FocusKeys keys;

    /// <summary>How often each control has not answered without a ring; far below zero once it has.</summary>
    private readonly Dictionary<string, int> vainTries = [];

    /// <summary>Where he has led the ring himself.</summary>
    private Selectable? chosen;

    public FocusPerson(PlaytestGame game, float pace, Hearing hearing, FocusKeys keys)
        : base(game, pace, hearing) => this.keys = keys;

    protected override void Press(Selectable control, Vector2 point)
    {
        // A notice goes by itself.
        if (!control.TakesFocus)
        {
            Rest();
            return;
        }
        // The ring does not go round what fills the screen.
        if (Reach.PlaceOf(control) is null)
        {
            Strike(() => Hold(keys.Back), () => Hold(Key.None));
            return;
        }
        if (
            Sight.Ring is null
            && IsMain(control)
            && vainTries.GetValueOrDefault(control.Node.Path) < MostVainTries
            && HasPressedOn(control)
        )
            return;
        if (!StepTo(control))
            return;
        for (int tries = 0; tries < MostTries && IsReadyFor(control) && Sight.Ring == control; tries++)
        {
            // Where it has gone by itself he has to find it first.
            bool hasLed = chosen == control;
            if (!hasLed && Sight.RingTime < Pace)
                Game.RunFor(Pace - Sight.RingTime);
            float seen = MathF.Min(Sight.TimeOf(control), hasLed ? float.MaxValue : Sight.RingTime);
            var (path, words) = (control.Node.Path, Sight.WordsOn(control));
            var acted = Strike();
            Sight.Look();
            // What he was about to press has gone or changed, or the ring has moved on to what came up just then.
            bool hasChanged = !control.IsAlive() || Sight.WordsOn(control) != words;
            if (acted is null && (hasChanged || (Sight.Ring is { } ring && ring != control)))
                return;
            Hearing.Note(path, words, seen, isHeard: acted is not null);
            if (acted is not null)
                return;
        }
        // What has gone away meanwhile has not refused him.
        if (Sight.Sees(control))
            Rest();
    }

    /// <summary>The button that stands out on its screen, the way out of it, or the card of a building at which he stands.</summary>
    private static bool IsMain(Selectable control) =>
        control.Role is Role.CallToAction or Role.WayBack or Role.Onward or Role.Outside
        || control == Scene.Sole<GameController>()?.startWaveButton
        || control.Node.GetInParents<PowerupIcon>() is not null;

    /// <summary>Presses without a ring. False if that does not lead to the control.</summary>
    private bool HasPressedOn(Selectable control)
    {
        string path = control.Node.Path;
        List<(string Words, float Seen)> vain = [];
        for (int tries = 0; tries <= TriesBeforeRest && IsReadyFor(control); tries++)
        {
            if (tries == TriesBeforeRest)
            {
                Rest();
                if (!IsReadyFor(control))
                    return true;
            }
            if (Sight.Ring is not null)
                return false;
            // The key has meant the control at most since it last did something.
            var (words, seen) = (Sight.WordsOn(control), MathF.Min(Sight.TimeOf(control), TimeSinceHeard));
            var acted = Strike();
            Sight.Look();
            if (acted == control)
            {
                vain.ForEach(press => Hearing.Note(path, press.Words, press.Seen, isHeard: false));
                Hearing.Note(path, words, seen, isHeard: true);
                vainTries[path] = int.MinValue;
                return true;
            }
            if (acted is not null)
                break;
            if (!control.IsAlive() || Sight.WordsOn(control) != words)
                return true;
            vain.Add((words, seen));
        }
        vainTries[path] = vainTries.GetValueOrDefault(path) + 1;
        return !Sight.Sees(control);
    }

    private bool StepTo(Selectable goal)
    {
        int vain = 0;
        for (int steps = 0; steps < MostSteps && IsReadyFor(goal); steps++)
        {
            if (Sight.Ring == goal)
                return true;
            var from = Sight.Ring;
            var way = from is null ? Key.PadDown : DrivenGame.FirstStep(from, goal);
            var key = keys.StepFor(way);
            var (seen, place) = (Sight.TimeOf(goal), PlaceOfLists());
            Strike(() => Hold(key), () => Hold(Key.None));
            Sight.Look();
            if (!goal.IsAlive() || !Sight.Sees(goal))
                return false;
            bool isHeard = Sight.Ring != from || PlaceOfLists() != place;
            chosen = Sight.Ring;
            string screen = goal.Node.GetInParents<Panel>()?.Node.Path ?? goal.Node.Path.Split('/')[0];
            Hearing.Note($"{key} on {screen}", $"to {Sight.WordsOn(goal)}", seen, isHeard);
            vain = isHeard ? 0 : vain + 1;
            if (vain == MostTries)
                Rest();
        }
        return false;
    }

    /// <summary>Changes when a list scrolls under the ring.</summary>
    private static Vector2 PlaceOfLists() =>
        Scene.FindAll<ScrollView>().Aggregate(Vector2.Zero, (sum, list) => sum + Vector2.Round(list.Distance));

    protected override void GoTo(Selectable control) => StepTo(control);

    protected override Selectable? Strike() => Strike(() => Hold(keys.Submit), () => Hold(Key.None));

    private static void Hold(Key key) => Input.Feed(Input.Latest with { Keys = key });
}

namespace Duskmere.Testing;

// The same play with nothing but a gamepad.
public partial class DrivenGame
{
    private const int MostSteps = 60;

    private static readonly (Key Key, Vector2 Way)[] PadWays =
    [
        (Key.PadUp, Vector2.UnitY),
        (Key.PadDown, -Vector2.UnitY),
        (Key.PadLeft, -Vector2.UnitX),
        (Key.PadRight, Vector2.UnitX),
    ];

    /// <summary>Taps, the bot's too, are made with the direction pad and the south button.</summary>
    public bool HasOnlyGamepad { get; private set; }

    public void TakeUpGamepad()
    {
        HasOnlyGamepad = true;
        // A nudge, over before anything can follow it, makes it the device in use.
        Input.Feed(Input.Latest with { GamepadConnected = true, Stick = Vector2.UnitX });
        Input.Feed(Input.Latest with { Stick = Vector2.Zero });
        RunFrames();
    }

    public void PushKey(Key button) => Hold(button, 0);

    /// <summary>Steps the focus to a control, scrolling its list if need be. False if the control went away meanwhile.</summary>
    public bool StepTo(Selectable goal)
    {
        for (int steps = 0; steps < MostSteps; steps++)
        {
            RunFor(0.15f);
            if (!goal.IsUsable || (Reach.PointOn(goal) == null && !IsInOpenList()))
                return false;
            if (Focus.Current == goal && Input.UsingGamepad)
                return true;
            PushKey(Focus.Current is { } from ? FirstStep(from, goal) : Key.PadDown);
        }
        throw new InvalidOperationException($"The direction pad does not lead from {Focus.Current} to {goal}.");

        bool IsInOpenList() => goal.Node.GetInParents<ScrollView>() is { } list && Reach.IsOpen(list);
    }

    private void TapByGamepad(Vector2 point)
    {
        if (Pointer.PressTargetAt(point)?.Get<Selectable>() is not { } control || Reach.PlaceOf(control) == null)
            PushKey(Key.PadEast);
        else if (StepTo(control))
        {
            RunFor(Aim.Glance);
            PushKey(Key.PadSouth);
        }
    }

    /// <summary>The controls in view that the direction pad gets to, each with the first step of the shortest way.</summary>
    /// <param name="goal">If it is given, no way leads through a list that scrolls under the focus, but for its own.</param>
    public static Dictionary<Selectable, Key> FirstSteps(Selectable from, Selectable? goal = null)
    {
        var controls = Reach.Controls();
        Dictionary<Selectable, Key> firstSteps = new() { [from] = Key.None };
        for (Queue<Selectable> open = new([from]); open.TryDequeue(out var control); )
            foreach (var (key, way) in PadWays)
                if (
                    Focus.Next(control, way, controls) is { } next
                    && StaysTrue(control, key, next)
                    && firstSteps.TryAdd(next, control == from ? key : firstSteps[control])
                )
                    open.Enqueue(next);
        return firstSteps;

        // What is planned on the rows that a list shows now may lead in circles once it has scrolled.
        bool StaysTrue(Selectable control, Key key, Selectable next) =>
            goal is null
            || next.Node.GetInParents<ScrollView>() is not { } list
            || list.Range == Vector2.Zero
            || goal.Node.IsWithin(list.Node)
            || (key is Key.PadLeft or Key.PadRight && control.Node.IsWithin(list.Node));
    }

    public static Key FirstStep(Selectable from, Selectable goal)
    {
        bool isAbove = goal.Box.ScreenBounds.Center.Y > from.Box.ScreenBounds.Center.Y;
        var steps = FirstSteps(from, goal);
        if (steps.GetValueOrDefault(goal) is not Key.None and var first)
            return first;
        // What a list has scrolled out of its view is looked for within the list.
        if (
            goal.Node.GetInParents<ScrollView>() is { } home
            && !from.Node.IsWithin(home.Node)
            && steps.FirstOrDefault(step => step.Key.Node.IsWithin(home.Node)) is { Value: not Key.None and var into }
        )
            return into;
        return isAbove ? Key.PadUp : Key.PadDown;
    }
}

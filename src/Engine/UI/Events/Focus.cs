namespace Duskmere.Engine;

/// <summary>The one control that a gamepad acts on. The direction pad moves the focus and Submit presses it.</summary>
public static class Focus
{
    /// <summary>How much worse a step sideways is than one straight ahead, when the next control is chosen.</summary>
    private const float SidewaysCost = 2;

    public static Selectable? Current
    {
        get => field.IsAlive() ? field : null;
        set
        {
            if (value == field)
                return;
            var previous = Current;
            field = value;
            Pointer.Tell<IFocusListener, bool>(previous?.Node, false, static (listener, _) => listener.OnBlur());
            Pointer.Tell<IFocusListener, bool>(value?.Node, true, static (listener, _) => listener.OnFocus());
        }
    }

    internal static void Submit()
    {
        if (Current is { IsReachable: true } control)
            control.Activate();
    }

    internal static void Move(Vector2 direction)
    {
        var controls = Canvas.Visible().OfType<Selectable>().Where(control => control.IsReachable);
        if (Current is not { IsReachable: true } from)
        {
            Current = controls.LastOrDefault();
            return;
        }
        Current = controls.Where(control => Vector2.Dot(Way(control), direction) > 1).MinBy(Cost) ?? from;

        Vector2 Way(Selectable control) => control.Box.ScreenBounds.Center - from.Box.ScreenBounds.Center;

        float Cost(Selectable control)
        {
            float ahead = Vector2.Dot(Way(control), direction);
            return ahead + SidewaysCost * (Way(control) - ahead * direction).Length();
        }
    }
}

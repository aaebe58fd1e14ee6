namespace Duskmere.Engine;

/// <summary>Turns the pointer's raw moves into hovers, presses, clicks and drags on widgets.</summary>
public static class Pointer
{
    /// <summary>Canvas units that a press may wander and still be a click.</summary>
    private const float DragThreshold = 18;

    /// <summary>Real seconds within which another press continues a run of clicks.</summary>
    private const float RepeatTime = 0.35f;

    /// <summary>Real seconds between two looks at what lies under a resting pointer.</summary>
    private const float SurveyTime = 0.1f;

    /// <summary>Canvas units that a pointer may stray and still rest.</summary>
    private const float RestRadius = 40;

    /// <summary>Canvas units beyond which a press of a player who steers is no click.</summary>
    private const float Slip = 80;

    private static readonly List<Node> Hovered = [];
    private static Node? hit,
        pressed,
        lastPressed;
    private static Component? dragged;

    /// <summary>What the pressed control showed when the press went down.</summary>
    private static (float, string?)? meant;

    /// <summary>The stick that the player steers by, until he clicks something beside it.</summary>
    private static Joystick? steered;
    private static Vector2 position,
        pressedAt,
        window;
    private static float pressTime;

    private static readonly Aim Aim = new();

    /// <summary>Where the pointer rests.</summary>
    private static Vector2 restingAt = new(float.PositiveInfinity);
    private static float surveyAt;
    private static int clickCount;
    private static bool down,
        pastRest;

    /// <summary>The topmost node that catches the pointer at a point of screen space.</summary>
    public static Node? HitAt(Vector2 point) => Canvas.HitAt(point);

    /// <summary>The node that a press at this point would go to.</summary>
    public static Node? PressTargetAt(Vector2 point) => PressTarget(HitAt(point));

    /// <summary>Whether a press here would be lost, since nobody can have meant the control that it would go to.</summary>
    public static bool RefusesPressAt(Vector2 point)
    {
        Survey(point);
        return ControlAt(point) is { } control && !Works(control);
    }

    /// <summary>Makes a press that is being held begin anew, on whatever is under the pointer by then.</summary>
    public static void PressAgain() => down = false;

    /// <summary>A whole tap, beside what the pointer holds and goes on with.</summary>
    internal static void TapBeside(Vector2 point)
    {
        var target = PressTargetAt(point);
        var e = new PointerEvent(point, Vector2.Zero, point, ClickCount: 1);
        Tell<IPressListener, PointerEvent>(target, e, static (listener, e) => listener.OnPointerDown(e));
        Tell<IPressListener, PointerEvent>(target, e, static (listener, e) => listener.OnPointerUp(e));
        Tell<IPressListener, PointerEvent>(target, e, static (listener, e) => listener.OnClick(e));
    }

    /// <summary>Whether the control under the pointer would take a press.</summary>
    internal static bool Works(Selectable control) =>
        Aim.Takes(control) && !Focus.ListsAround(control.Node).Any(static list => list.IsUnderWay);

    /// <summary>Ends a press without a click, since the player has turned to another window.</summary>
    internal static void Drop() => Release(null, new PointerEvent(position, Vector2.Zero, pressedAt, clickCount));

    internal static void Frame()
    {
        if (Clock.RealTime >= surveyAt)
            Survey(position);
    }

    internal static void Read(Vector2 point, bool isDown, float wheel)
    {
        if (point == position && isDown == down && wheel == 0)
            return;
        var e = new PointerEvent(point, point - position, pressedAt, clickCount);
        bool wasDown = down;
        (position, down) = (point, isDown);
        // Full screen moves the window under a hand that has not moved: what it holds would run off.
        if (wasDown && window != Viewport.Pixels)
            Release(null, e);
        window = Viewport.Pixels;
        var under = HitAt(point);
        Hover(under, e);
        if (wasDown)
            Drag(e);
        if (isDown && !wasDown)
            Press(under, e);
        if (wasDown && !isDown)
            Release(under, e);
        // Beside the column, the wheel turns the list that lies in it.
        if (wheel != 0 && !Turn(under, wheel))
            Turn(HitAt(point with { X = 0 }), wheel);
    }

    /// <summary>Calls every enabled listener of one kind on a node. One that throws does not stop the others.</summary>
    internal static void Tell<T, TNews>(Node? node, TNews news, Action<T, TNews> call)
    {
        for (int i = 0; node.IsAlive() && i < node.Components.Count; i++)
            if (node.Components[i] is { Enabled: true } component and T)
                Tell(component, news, call);
    }

    private static void Tell<T, TNews>(Component? component, TNews news, Action<T, TNews> call)
    {
        try
        {
            if (component.IsAlive() && component is T listener)
                call(listener, news);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"Input to {component}");
        }
    }

    private static void Hover(Node? under, PointerEvent e)
    {
        for (int i = Hovered.Count - 1; i >= 0; i--)
        {
            var node = Hovered[i];
            if (under?.IsWithin(node) == true)
                continue;
            Hovered.RemoveAt(i);
            Tell<IHoverListener, PointerEvent>(node, e, static (listener, e) => listener.OnPointerExit(e));
        }
        for (var node = under; node != null && !Hovered.Contains(node); node = node.Parent)
        {
            Hovered.Add(node);
            Tell<IHoverListener, PointerEvent>(node, e, static (listener, e) => listener.OnPointerEnter(e));
        }
    }

    private static void Survey(Vector2 point)
    {
        surveyAt = Clock.RealTime + SurveyTime;
        if (Vector2.Distance(point, restingAt) > RestRadius)
            Aim.GoTo(ControlAt(restingAt = point));
        else
            Aim.Look(ControlAt(restingAt));
    }

    private static void Press(Node? under, PointerEvent e)
    {
        (hit, pressed, dragged, pressedAt, pastRest) = (under, null, null, e.Position, false);
        // The focus has asked before it taps.
        if (!Input.IsTouched)
        {
            bool isRefused = RefusesPressAt(e.Position);
            foreach (var list in Focus.ListsAround(under))
                list.Stop();
            if (isRefused)
            {
                Aim.Strike(null);
                return;
            }
            // A double click is one place, though the pointer may have been about to leave the one where it rested before.
            var control = ControlAt(restingAt = e.Position);
            Aim.GoTo(control);
            Aim.Strike(control);
        }
        pressed = PressTarget(under);
        meant = pressed?.Get<Selectable>()?.Face;
        if (Joystick.InReach is { } stick)
            steered = pressed == stick.Node ? stick : null;
        clickCount = pressed == lastPressed && Clock.RealTime - pressTime < RepeatTime ? clickCount + 1 : 1;
        (lastPressed, pressTime) = (pressed, Clock.RealTime);
        Tell<IPressListener, PointerEvent>(
            pressed,
            e with
            {
                PressedAt = pressedAt,
                ClickCount = clickCount,
            },
            static (listener, e) => listener.OnPointerDown(e)
        );
    }

    private static void Drag(PointerEvent e)
    {
        float way = Vector2.Distance(e.Position, pressedAt);
        // Who sets out aslant shows only on his way where he is going.
        if (dragged == null && way > DragThreshold)
            BeginDrag(Nearest<IDragListener, PointerEvent>(hit, e, static (listener, e) => listener.TakesDrag(e)), e);
        // A button has no use for a drag, but is also clicked by a hand that has not quite stopped.
        if (!pastRest && hit != null && dragged == null && way > RestRadius)
        {
            pastRest = true;
            BeginDrag(Joystick.InReach, e);
        }
        // Who steers grasps anew wherever he is, and means nothing that has come there.
        if (dragged == null && way > Slip && steered.IsAlive())
            LetGo(e);
        if (e.Delta != Vector2.Zero && dragged is { IsRunning: true })
            Tell<IDragListener, PointerEvent>(dragged, e, static (listener, e) => listener.OnDrag(e));
    }

    private static void BeginDrag(Component? listener, PointerEvent e)
    {
        dragged = listener;
        steered = listener as Joystick ?? steered;
        if (dragged != null && dragged.Node != pressed)
            LetGo(e);
        Tell<IDragListener, PointerEvent>(dragged, e, static (listener, e) => listener.OnDragBegin(e));
    }

    private static void Release(Node? under, PointerEvent e)
    {
        // What has taken its place since, or asks another price, was not meant.
        var clicked = pressed == PressTarget(under) && pressed?.Get<Selectable>()?.Face == meant ? pressed : null;
        LetGo(e);
        Tell<IPressListener, PointerEvent>(clicked, e, static (listener, e) => listener.OnClick(e));
        Tell<IDragListener, PointerEvent>(dragged, e, static (listener, e) => listener.OnDragEnd(e));
        (hit, dragged) = (null, null);
    }

    private static void LetGo(PointerEvent e)
    {
        Tell<IPressListener, PointerEvent>(pressed, e, static (listener, e) => listener.OnPointerUp(e));
        pressed = null;
    }

    private static bool Turn(Node? under, float wheel) =>
        Nearest<IWheelListener, float>(under, wheel, static (listener, notches) => listener.OnWheel(notches)) != null;

    private static Selectable? ControlAt(Vector2 point) => PressTargetAt(point)?.Get<Selectable>();

    private static Node? PressTarget(Node? under) =>
        Nearest<IPressListener, bool>(under, true, static (_, _) => true)?.Node;

    private static Component? Nearest<T, TNews>(Node? node, TNews news, Func<T, TNews, bool> takes)
    {
        for (; node.IsAlive(); node = node.Parent)
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is { IsRunning: true } component and T listener && takes(listener, news))
                return component;
        return null;
    }
}

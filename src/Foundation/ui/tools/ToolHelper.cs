namespace kwb;

/// <summary>The pointer events that a callback can be tied to.</summary>
public enum EventTriggerType
{
    PointerEnter,
    PointerExit,
    PointerDown,
    PointerUp,
    PointerClick,
    BeginDrag,
    Drag,
    EndDrag,
}

/// <summary>Small jobs that the lobby's screens share.</summary>
public static class ToolHelper
{
    /// <summary>How much wider than its text a parent is kept.</summary>
    private const float ParentRoom = 1.3f;

    private static Action? VoidEvent;

    public static void RegisterVoidEvent(Action? callback) => VoidEvent = callback;

    public static void RaiseAndRemoveVoidEvent()
    {
        VoidEvent?.Invoke();
        VoidEvent = null;
    }

    public static Sequence TransformShake(Node trans)
    {
        trans.LocalRotation = Maths.Turn(0, trans.LocalRotation);
        return Tween
            .Sequence(trans)
            .Then(trans.RotateTo(15, 0.1f))
            .Then(trans.RotateTo(-15, 0.2f))
            .Then(trans.RotateTo(0, 0.1f));
    }

    public static void ChangeAlpha(Graphic image, float alpha) => image.Alpha = alpha;

    public static void ChangeTextHeight(Label text, Box? target = null) =>
        (target ?? text.Box).Height = text.PreferredSize.Y;

    /// <summary>A label that may shrink is measured at its full size here, so its width needs no correction.</summary>
    public static float ChangeTextWidth(Label text, Box? target = null) =>
        (target ?? text.Box).Width = text.PreferredSize.X;

    public static float ChangeTextWidthAndParent(Label text, Box parent, Box? target = null)
    {
        var width = ChangeTextWidth(text, target);
        if (parent.Width < ParentRoom * width)
            parent.Width = ParentRoom * width;
        return width;
    }

    /// <summary>Makes a box as wide as the shown children of its first child, plus a spacing.</summary>
    public static void ValidateHorizontalText(float spacing, Box? parent)
    {
        if (parent is null)
            return;
        var total = spacing;
        foreach (var child in parent.Node.Children.FirstOrDefault()?.Children ?? [])
        {
            if (child.TryGet<Label>(out var text))
                ChangeTextWidth(text);
            if (child.ActiveSelf && child.TryGet<Box>(out var box))
                total += box.Width;
        }
        parent.Width = total;
    }

    /// <summary>Unix seconds.</summary>
    public static int GetCurrentTime() => (int)Clock.UnixSeconds;

    public static int CalculateExpiryAction(int cooldownTime) => GetCurrentTime() + cooldownTime;

    public static int CalculateSecondsFromNow(int expiryTime) => expiryTime - GetCurrentTime();

    /// <summary>Whether an event has something to claim. Its milestones count only while a tab is in progress.</summary>
    public static bool IsExistTaskComplete(EventData? eventData) =>
        eventData?.tabs?.Exists(tab =>
            tab.status == TaskStatus.Completed
            || (tab.status == TaskStatus.Inprogress && (AnyCompleted(tab.tasks) || AnyCompleted(eventData.milestone)))
        ) == true;

    public static void AddEventTriggerListener(
        PointerEvents trigger,
        EventTriggerType eventType,
        Action<PointerEvent> callback
    )
    {
        trigger.Draggable |=
            eventType is EventTriggerType.BeginDrag or EventTriggerType.Drag or EventTriggerType.EndDrag;
        SignalOf(trigger, eventType).Add(callback);
    }

    public static void RemoveEventTriggerListener(
        PointerEvents trigger,
        EventTriggerType eventType,
        Action<PointerEvent> callback
    ) => SignalOf(trigger, eventType).Remove(callback);

    public static void RemoveAllEventTriggerListener(PointerEvents trigger, EventTriggerType eventType) =>
        SignalOf(trigger, eventType).RemoveAll();

    public static Tween TweenChangeAlphaCanvasGroup(
        Group cvg,
        float to,
        float duration,
        bool isUsingUnscaleTime = false
    ) => cvg.FadeTo(to, duration).InRealTime(isUsingUnscaleTime);

    public static Tween TweenChangeAlphaCanvasGroup(
        Group cvg,
        float start,
        float to,
        float duration,
        bool isUsingUnscaleTime = false
    )
    {
        cvg.Alpha = start;
        return TweenChangeAlphaCanvasGroup(cvg, to, duration, isUsingUnscaleTime);
    }

    private static bool AnyCompleted(List<TaskData>? tasks) =>
        tasks?.Exists(task => task.status == TaskStatus.Completed) == true;

    private static Signal<PointerEvent> SignalOf(PointerEvents trigger, EventTriggerType type) =>
        type switch
        {
            EventTriggerType.PointerEnter => trigger.Entered,
            EventTriggerType.PointerExit => trigger.Exited,
            EventTriggerType.PointerDown => trigger.Pressed,
            EventTriggerType.PointerUp => trigger.Released,
            EventTriggerType.PointerClick => trigger.Clicked,
            EventTriggerType.BeginDrag => trigger.DragBegan,
            EventTriggerType.Drag => trigger.Dragged,
            _ => trigger.DragEnded,
        };
}

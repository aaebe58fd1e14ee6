/*
 * Shakes nodes, reads the clock, checks events for something to claim and ties callbacks to
 * pointer events. AddEventTriggerListener marks the trigger draggable where the event needs it,
 * then adds the callback to the signal that SignalOf picks. The claim check treats missing events,
 * tabs and task lists as having nothing completed.
 */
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
public static partial class ToolHelper
{
    /// <summary>
    /// The swings cover 15, 30 and 15 in 0.1, 0.2 and 0.1, so the wider middle one keeps the same
    /// average pace. The last step brings the node back to 0.
    /// </summary>
    public static Sequence TransformShake(Node trans)
    {
        trans.LocalRotation = Maths.Turn(0, trans.LocalRotation);
        return Tween
            .Sequence(trans)
            .Then(trans.RotateTo(15, 0.1f))
            .Then(trans.RotateTo(-15, 0.2f))
            .Then(trans.RotateTo(0, 0.1f));
    }

    /// <summary>Unix seconds.</summary>
    public static int GetCurrentTime() => (int)Clock.UnixSeconds;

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
        // Or-ing keeps the flag once it is set, so adding a click listener after a drag listener
        // does not switch dragging off.
        trigger.Draggable |=
            eventType is EventTriggerType.BeginDrag or EventTriggerType.Drag or EventTriggerType.EndDrag;
        SignalOf(trigger, eventType).Add(callback);
    }

    private static bool AnyCompleted(List<TaskData>? tasks) =>
        tasks?.Exists(task => task.status == TaskStatus.Completed) == true;

    /// <summary>
    /// EndDrag falls to the last arm. A new event type needs an arm of its own, or its callbacks
    /// would land on DragEnded.
    /// </summary>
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

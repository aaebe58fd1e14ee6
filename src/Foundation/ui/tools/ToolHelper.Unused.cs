/*
 * Holds one pending callback, fits boxes to their text, does expiry arithmetic, detaches pointer
 * listeners and fades groups. The width methods build on ChangeTextWidth, which sets a box's width
 * and returns it. Expiry times count in the Unix seconds of GetCurrentTime, and listeners are
 * found through the same SignalOf that attaches them.
 */
namespace kwb;

public static partial class ToolHelper
{
    /// <summary>How much wider than its text a parent is kept.</summary>
    private const float ParentRoom = 1.3f;

    /// <summary>
    /// A single slot shared by the whole program: registering again replaces the callback that was
    /// waiting, and null empties it.
    /// </summary>
    private static Action? VoidEvent;

    public static void RegisterVoidEvent(Action? callback) => VoidEvent = callback;

    public static void RaiseAndRemoveVoidEvent()
    {
        VoidEvent?.Invoke();
        VoidEvent = null;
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
        // The parent only ever grows. For a text 100 wide, a parent of 120 becomes 130, while one
        // of 200 is left alone.
        if (parent.Width < ParentRoom * width)
            parent.Width = ParentRoom * width;
        return width;
    }

    /// <summary>Makes a box as wide as the shown children of its first child, plus a spacing.</summary>
    public static void ValidateHorizontalText(float spacing, Box? parent)
    {
        if (parent is null)
            return;
        // With no first child, or none below it, the parent ends up exactly as wide as the
        // spacing.
        var total = spacing;
        foreach (var child in parent.Node.Children.FirstOrDefault()?.Children ?? [])
        {
            // Labels are resized before their boxes are measured, so the total uses the new
            // widths. Hidden ones are resized too but add nothing.
            if (child.TryGet<Label>(out var text))
                ChangeTextWidth(text);
            if (child.ActiveSelf && child.TryGet<Box>(out var box))
                total += box.Width;
        }
        parent.Width = total;
    }

    public static int CalculateExpiryAction(int cooldownTime) => GetCurrentTime() + cooldownTime;

    /// <summary>
    /// Falls below zero once the moment has passed: an expiry of 100 read at 130 gives -30.
    /// </summary>
    public static int CalculateSecondsFromNow(int expiryTime) => expiryTime - GetCurrentTime();

    /// <summary>
    /// Leaves the trigger's Draggable flag as it stands, even when a drag callback is removed.
    /// </summary>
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
        // Set before the tween is made, so the group takes the starting alpha within this call.
        cvg.Alpha = start;
        return TweenChangeAlphaCanvasGroup(cvg, to, duration, isUsingUnscaleTime);
    }
}

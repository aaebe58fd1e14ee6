/*
 * Tests how much of a box lies in the window and scrolls a view to a point. Both visibility tests
 * read the one corner count. The focus methods get their target from
 * CalculateFocusedScrollPosition, then set it at once or ease to it.
 */
namespace kwb;

public static partial class HelperUI
{
    public static int CountCornersVisibleFrom(this Box element)
    {
        var (box, window) = (element.ScreenBounds, Viewport.Bounds);
        // Each corner pairs an x edge with a y edge, so two x edges and one y edge inside give 2 *
        // 1 = 2.
        return Inside(0) * Inside(1);

        int Inside(int axis) => Counts(box.Min[axis], axis) + Counts(box.Max[axis], axis);
        int Counts(float edge, int axis) => edge >= window.Min[axis] && edge < window.Max[axis] ? 1 : 0;
    }

    public static bool IsFullyVisibleFrom(this Box element) => element.CountCornersVisibleFrom() == 4;

    public static bool IsVisibleFrom(this Box element) => element.CountCornersVisibleFrom() > 0;

    public static void FocusAtPoint(this ScrollView scrollView, Vector2 focusPoint) =>
        scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(focusPoint);

    public static IEnumerator<Wait> FocusAtPointCoroutine(
        this ScrollView scrollView,
        Vector2 focusPoint,
        float speed
    ) => scrollView.LerpToScrollPositionCoroutine(scrollView.CalculateFocusedScrollPosition(focusPoint), speed);
}

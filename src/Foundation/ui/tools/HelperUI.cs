namespace kwb;

/// <summary>Whether a box is on screen, and scrolling so that something is in the middle of a view.</summary>
public static partial class HelperUI
{
    /// <param name="focusPoint">Measured from the content's bottom left corner.</param>
    public static Vector2 CalculateFocusedScrollPosition(this ScrollView scrollView, Vector2 focusPoint)
    {
        var (position, range) = (scrollView.NormalizedPosition, scrollView.Range);
        var travel = focusPoint * scrollView.Content.Node.LocalScale - scrollView.Box.Size / 2;
        if (scrollView.Horizontal && range.X > 0)
            position.X = Maths.Clamp01(travel.X / range.X);
        if (scrollView.Vertical && range.Y > 0)
            position.Y = Maths.Clamp01(travel.Y / range.Y);
        return position;
    }

    public static Vector2 CalculateFocusedScrollPosition(this ScrollView scrollView, Box item) =>
        scrollView.CalculateFocusedScrollPosition(CentreIn(scrollView.Content, item) - scrollView.Content.Rect.Min);

    public static void FocusOnItem(this ScrollView scrollView, Box item) =>
        scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(item);

    /// <summary>Eases there in 1 / <paramref name="speed"/> real seconds.</summary>
    public static IEnumerator<Wait> LerpToScrollPositionCoroutine(
        this ScrollView scrollView,
        Vector2 targetNormalizedPos,
        float speed
    )
    {
        var start = scrollView.NormalizedPosition;
        for (float t = 0; t < 1; t += speed * Clock.RealDelta)
        {
            scrollView.NormalizedPosition = Vector2.Lerp(start, targetNormalizedPos, Ease.OutQuad.At(t));
            yield return Wait.Frame;
        }
        scrollView.NormalizedPosition = targetNormalizedPos;
    }

    public static IEnumerator<Wait> FocusOnItemCoroutine(this ScrollView scrollView, Box item, float speed) =>
        scrollView.LerpToScrollPositionCoroutine(scrollView.CalculateFocusedScrollPosition(item), speed);

    /// <summary>Climbs by local transforms, so that it also works while a popup is still scaled to nothing.</summary>
    private static Vector2 CentreIn(Box content, Box item)
    {
        var point = item.Rect.Center;
        for (var node = item.Node; node is not null && node != content.Node; node = node.Parent)
            point = (point * node.LocalScale).Rotated(node.LocalRotation) + node.LocalPosition;
        return point;
    }
}

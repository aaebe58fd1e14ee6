namespace Duskmere.Engine;

// The direction pad and the keys. A list is left only at its end or by its side, and scrolls to keep the focus near its middle.
public static partial class Focus
{
    /// <summary>How much worse than the way ahead are a gap to the side, and centres that are out of line.</summary>
    private const float GapCost = 3,
        SkewCost = 0.3f;

    /// <summary>Canvas units that a step to the side goes further for what lies in the same row.</summary>
    private const float RowCost = 400;

    /// <summary>The part of its view by which a list scrolls when it shows no further control.</summary>
    private const float Page = 0.3f;

    /// <summary>The part of a list's view, round its middle, in which the focus moves without scrolling it.</summary>
    private const float CalmMiddle = 0.3f;
    private const int SliderSteps = 10;

    /// <summary>The control to which a step leads, among those in view; null if there is none that way.</summary>
    public static Selectable? Next(Selectable from, Vector2 way, List<Selectable> controls)
    {
        var list = ListToScroll(from, way);
        var start = Reach.PlaceOf(from) ?? default;
        if (!controls.Contains(from) && OpenListAround(from)?.Box.ScreenBounds is { } view)
            start = Rect.Around(view.ClosestPoint(start.Center), Vector2.Zero);
        return controls
            .Where(control => control != from && (list == null || control.Node.IsWithin(list.Node)))
            .Select(control => (control, cost: Reach.PlaceOf(control) is { } place ? Cost(start, place, way) : null))
            .Where(step => step.cost != null)
            .OrderBy(step => step.cost)
            .FirstOrDefault()
            .control;
    }

    private static void Move(Vector2 way)
    {
        var controls = Reach.Controls();
        if (Current is not { } from)
            Choose(Habits?.FirstAmong(controls) ?? controls.FindLast(control => Reach.PlaceOf(control) != null));
        // Nobody goes on from where he has not seen himself to be.
        else if (hasJustShown)
            GoTo(from);
        else if (from is Slider slider && way.X != 0)
            slider.Value += way.X * (slider.Max - slider.Min) / SliderSteps;
        else if (Next(from, way, controls) is { } next)
            GoTo(next);
        else if ((ListToScroll(from, way) ?? AnyListToScroll(way)) is { } list)
            Scroll(list, way);
    }

    /// <summary>Where the arrows walk, Tab leads through the controls, a panel's before the next one's.</summary>
    private static void GoRound(int turn)
    {
        var controls = Reach.Controls().FindAll(control => Reach.PlaceOf(control) != null);
        if (controls.Count == 0)
            return;
        var next = Habits?.FirstAmong(controls) ?? controls[^1];
        // Nobody goes on from where he has not seen himself to be.
        if (
            (
                Chosen.FindLast(controls.Contains)
                ?? (hasJustShown ? null : controls.Find(control => control == Current))
            ) is
            { } passed
        )
        {
            next = controls[(controls.IndexOf(passed) + turn + controls.Count) % controls.Count];
            Chosen.Remove(passed);
        }
        GoTo(next);
    }

    private static void Scroll(ScrollView list, Vector2 way)
    {
        if (list.TurnPage is { } turn && way.X != 0)
            turn(MathF.Sign(way.X));
        else
            list.GlideBy(way * list.Box.Size * Page);
    }

    private static void GoTo(Selectable control)
    {
        Choose(control);
        ScrollTo(control);
    }

    private static float? Cost(Rect from, Rect to, Vector2 way)
    {
        var offset = to.Center - from.Center;
        var across = new Vector2(MathF.Abs(way.Y), MathF.Abs(way.X));
        var gaps = Vector2.Abs(offset) - (from.Size + to.Size) / 2;
        float ahead = Vector2.Dot(offset, way),
            gapAhead = Vector2.Dot(gaps, Vector2.Abs(way)),
            gapAside = Vector2.Dot(gaps, across);
        // A neighbour in the same row is not above, though its centre may be a little higher.
        if (ahead <= 1 || (gapAhead < 0 && gapAside > gapAhead))
            return null;
        // A large control is as near as its near side, or the small ones round it would always win.
        ahead = MathF.Min(ahead, MathF.Max(gapAhead, 0) + Vector2.Dot(from.Size, Vector2.Abs(way)));
        if (way.X != 0 && gapAside > 0)
            ahead += RowCost;
        return ahead + GapCost * MathF.Max(gapAside, 0) + SkewCost * MathF.Abs(Vector2.Dot(offset, across));
    }

    private static void ScrollTo(Selectable control)
    {
        foreach (var list in ListsAround(control.Node))
        {
            var view = list.Box.ScreenBounds;
            var centre = control.Box.ScreenBounds.Center;
            list.GlideBy(centre - Rect.Around(view.Center, view.Size * CalmMiddle).ClosestPoint(centre));
        }
    }

    /// <summary>Those that move a node, the nearest first.</summary>
    internal static IEnumerable<ScrollView> ListsAround(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<ScrollView>() is { IsRunning: true } list && list.Range != Vector2.Zero)
                yield return list;
    }

    private static ScrollView? OpenListAround(Selectable control) =>
        ListsAround(control.Node).FirstOrDefault(Reach.IsOpen);

    private static ScrollView? ListToScroll(Selectable from, Vector2 way) =>
        ListsAround(from.Node).FirstOrDefault(list => list.HasMore(way) && Reach.IsOpen(list));

    /// <summary>A list that is only read scrolls when the focus can go no further.</summary>
    private static ScrollView? AnyListToScroll(Vector2 way) =>
        Canvas.Visible().OfType<ScrollView>().LastOrDefault(list => list.HasMore(way) && Reach.IsOpen(list));

    /// <summary>Unless the player has scrolled away from a control, that does not lead to a price.</summary>
    private static Selectable? NearestIn(ScrollView list, Selectable lost, List<Selectable> controls) =>
        controls
            .Where(control => control.Node.IsWithin(list.Node) && (lost.Node.IsActive || !IsPrice(control)))
            .MinBy(control => Vector2.Distance(control.Box.ScreenBounds.Center, lost.Box.ScreenBounds.Center));
}

namespace Duskmere.Playtest;

/// <summary>Finds what is there, or gone, for an instant, and what comes or goes at once, by the film's nodes.</summary>
internal sealed class Presence(Film film)
{
    /// <summary>What is there, or gone, for fewer frames is a blink: 0.3 s.</summary>
    private const int Blink = 18;

    /// <summary>Frames within which what opens or closes does so gradually.</summary>
    private const int Gradual = 6;

    /// <summary>Shares of the screen.</summary>
    private const float LeastBlinking = 0.004f,
        LeastPopping = 0.001f;

    /// <summary>Canvas units by which something moves in that time that neither comes flying nor flies off.</summary>
    private const float AtRest = 20;

    public IEnumerable<Finding> Find() => film.Nodes.SelectMany(node => Blinks(node).Concat(Pops(node)));

    private IEnumerable<Finding> Blinks(Node node)
    {
        var mine = film.RunsOf(node);
        var parent = film.ParentOf(node);
        foreach (var (first, last) in mine)
        {
            var (start, look, end) = (
                film.LookOf(node, first),
                film.LookOf(node, (first + last) / 2),
                film.LookOf(node, last)
            );
            if (
                first > 0
                && last < film.End
                && last - first < Blink
                && !(Appears(parent, first) && Vanishes(parent, last))
                && look.Share > LeastBlinking
                // Else it flies by, is passed by, or fades in and out.
                && Vector2.Distance(start.Place, end.Place) < AtRest
                && Vector2.Distance(start.Area.Center, end.Area.Center) < AtRest
                && start.Opacity > look.Opacity / 2
                && film.IsSeen(first - 1, first, look.Area)
                && film.IsSeen(last, last + 1, look.Area)
            )
                yield return film.Note(node, first, $"is there for {Count(last - first + 1)}") with
                {
                    Last = last,
                };
        }
        foreach (var (before, after) in mine.Zip(mine.Skip(1)))
        {
            var look = film.LookOf(node, before.Last);
            if (
                after.First - before.Last <= Blink
                && !(Vanishes(parent, before.Last) && Appears(parent, after.First))
                && look.Share > LeastBlinking
                && look.Area.Overlaps(film.LookOf(node, after.First).Area)
                && film.IsSeen(before.Last, before.Last + 1, look.Area)
            )
                yield return film.Note(node, before.Last, $"goes away for {Count(after.First - before.Last - 1)}") with
                {
                    First = before.Last + 1,
                    Last = after.First - 1,
                };
        }
    }

    private IEnumerable<Finding> Pops(Node node)
    {
        foreach (var (first, last) in film.RunsOf(node))
        {
            if (last - first < Blink)
                continue;
            if (first > 0 && !Appears(film.ParentOf(node), first) && IsPop(node, first, first - 1, first + Gradual))
                yield return film.Note(node, first, "appears in one frame");
            if (last < film.End && !Vanishes(film.ParentOf(node), last) && IsPop(node, last, last + 1, last - Gradual))
                yield return film.Note(node, last, "vanishes in one frame") with
                {
                    First = last + 1,
                    Last = last + 1,
                };
        }
    }

    /// <param name="edge">The node's first or last frame.</param>
    /// <param name="without">The one beside it.</param>
    /// <param name="within">One at which it is there for a while.</param>
    private bool IsPop(Node node, int edge, int without, int within)
    {
        var (look, usual) = (film.LookOf(node, edge), film.LookOf(node, within));
        return look.Share > LeastPopping
            && look.Opacity > 0.6f * usual.Opacity
            && look.Share > 0.85f * usual.Share
            && Vector2.Distance(look.Place, usual.Place) < AtRest
            && !IsPressedBefore(Math.Max(edge, without))
            && !IsReplaced(look, edge, without)
            && film.IsSeen(without, edge, look.Area);
    }

    /// <summary>Something else is there on the frame without it, and not on its own.</summary>
    private bool IsReplaced(Look look, int with, int without) =>
        film.Frames[without]
            .Looks.Any(other =>
                !film.Frames[with].Looks.ContainsKey(other.Key)
                && (other.Value with { Area = other.Value.Area.Intersection(look.Area) }).Share
                    > 0.5f * MathF.Max(look.Share, other.Value.Share)
            );

    /// <summary>Whoever presses expects something else to be there.</summary>
    private bool IsPressedBefore(int frame) =>
        film.Frames.Take(frame + 1).TakeLast(Gradual).Any(earlier => earlier.IsPressed);

    private bool Appears(Node? node, int frame) =>
        node is not null && film.RunsOf(node).Exists(run => run.First == frame);

    private bool Vanishes(Node? node, int frame) =>
        node is not null && film.RunsOf(node).Exists(run => run.Last == frame);

    private static string Count(int frames) => frames == 1 ? "1 frame" : $"{frames} frames";
}

namespace Duskmere.Playtest;

/// <summary>Finds what jumps, trembles, pops and blinks on a film, by its nodes.</summary>
internal sealed class Movements(Film film)
{
    /// <summary>What is there, or gone, for fewer frames is a blink: 0.3 s.</summary>
    private const int Blink = 18;

    /// <summary>Frames within which what opens or closes does so gradually.</summary>
    private const int Gradual = 6;

    /// <summary>Shares of the screen.</summary>
    private const float LeastBlinking = 0.004f,
        LeastPopping = 0.001f;

    /// <summary>Canvas units in a frame.</summary>
    private const float LeastJump = 30,
        LeastTremble = 1.5f;

    /// <summary>Canvas units by which something moves in <see cref="Gradual"/> frames that neither comes nor flies off.</summary>
    private const float AtRest = 20;

    /// <summary>A jump is so many times as far as the frames before and after it.</summary>
    private const float Suddenness = 4;

    /// <summary>So many turns within so many frames are a tremble.</summary>
    private const int Turns = 3,
        Trembling = 6;

    /// <summary>Less of a change in brightness is not noticed.</summary>
    private const float LeastChange = 0.015f;

    /// <summary>Frames without a break in which a node is seen.</summary>
    private readonly record struct Run(int First, int Last);

    private readonly Dictionary<Node, List<Run>> runs = film.Nodes.ToDictionary(
        node => node,
        node => RunsOf(node, film)
    );

    private int End => film.Frames.Count - 1;

    public IEnumerable<Finding> Find() =>
        film.Nodes.SelectMany(node => Blinks(node).Concat(Pops(node)).Concat(Moves(node))).Concat(Leaps());

    private static List<Run> RunsOf(Node node, Film film)
    {
        List<Run> found = [];
        for (int i = 0; i < film.Frames.Count; i++)
        {
            if (!film.Frames[i].Looks.ContainsKey(node))
                continue;
            if (found is [.., var last] && last.Last == i - 1)
                found[^1] = last with { Last = i };
            else
                found.Add(new Run(i, i));
        }
        return found;
    }

    private Look LookOf(Node node, int frame) => film.Frames[frame].Looks[node];

    private static string Count(int frames) => frames == 1 ? "1 frame" : $"{frames} frames";

    private static float ShareOf(Look look) => look.Area.Width * look.Area.Height / (Viewport.Size.X * Viewport.Size.Y);

    private bool Appears(Node? node, int frame) => node is not null && runs[node].Exists(run => run.First == frame);

    private bool Vanishes(Node? node, int frame) => node is not null && runs[node].Exists(run => run.Last == frame);

    private bool IsSeen(int before, int after, Rect area) =>
        film.Frames[after].Brightness.DifferenceFrom(film.Frames[before].Brightness, area) > LeastChange;

    private IEnumerable<Finding> Blinks(Node node)
    {
        var mine = runs[node];
        var parent = film.ParentOf(node);
        foreach (var (first, last) in mine)
        {
            var (start, look, end) = (LookOf(node, first), LookOf(node, (first + last) / 2), LookOf(node, last));
            if (
                first > 0
                && last < End
                && last - first < Blink
                && !(Appears(parent, first) && Vanishes(parent, last))
                && ShareOf(look) > LeastBlinking
                // Else it flies by, is passed by, or fades in and out.
                && Vector2.Distance(start.Place, end.Place) < AtRest
                && Vector2.Distance(start.Area.Center, end.Area.Center) < AtRest
                && start.Opacity > look.Opacity / 2
                && IsSeen(first - 1, (first + last) / 2, look.Area)
            )
                yield return new(
                    first,
                    last,
                    look.Area,
                    film.NameOf(node, first),
                    $"is there for {Count(last - first + 1)}"
                );
        }
        foreach (var (before, after) in mine.Zip(mine.Skip(1)))
        {
            var look = LookOf(node, before.Last);
            if (
                after.First - before.Last <= Blink
                && !(Vanishes(parent, before.Last) && Appears(parent, after.First))
                && ShareOf(look) > LeastBlinking
                && look.Area.Overlaps(LookOf(node, after.First).Area)
                && IsSeen(before.Last, before.Last + 1, look.Area)
            )
                yield return new(
                    before.Last + 1,
                    after.First - 1,
                    look.Area,
                    film.NameOf(node, before.Last),
                    $"goes away for {Count(after.First - before.Last - 1)}"
                );
        }
    }

    private IEnumerable<Finding> Pops(Node node)
    {
        foreach (var (first, last) in runs[node])
        {
            if (last - first < Blink)
                continue;
            if (first > 0 && !Appears(film.ParentOf(node), first) && IsPop(node, first, first - 1, first + Gradual))
                yield return new(
                    first,
                    first,
                    LookOf(node, first).Area,
                    film.NameOf(node, first),
                    "appears in one frame"
                );
            if (last < End && !Vanishes(film.ParentOf(node), last) && IsPop(node, last, last + 1, last - Gradual))
                yield return new(
                    last + 1,
                    last + 1,
                    LookOf(node, last).Area,
                    film.NameOf(node, last),
                    "vanishes in one frame"
                );
        }
    }

    /// <param name="edge">The node's first or last frame.</param>
    /// <param name="without">The one beside it.</param>
    /// <param name="within">One at which it is there for a while.</param>
    private bool IsPop(Node node, int edge, int without, int within)
    {
        var (look, usual) = (LookOf(node, edge), LookOf(node, within));
        return ShareOf(look) > LeastPopping
            && look.Opacity > 0.6f * usual.Opacity
            && ShareOf(look) > 0.85f * ShareOf(usual)
            && Vector2.Distance(look.Place, usual.Place) < AtRest
            && !IsPressedBefore(Math.Max(edge, without))
            && !IsReplaced(look, edge, without)
            && IsSeen(without, edge, look.Area);
    }

    /// <summary>Something else is there on the frame without it, and not on its own.</summary>
    private bool IsReplaced(Look look, int with, int without) =>
        film.Frames[without]
            .Looks.Any(other =>
                !film.Frames[with].Looks.ContainsKey(other.Key)
                && ShareOf(other.Value with { Area = other.Value.Area.Intersection(look.Area) })
                    > 0.5f * MathF.Max(ShareOf(look), ShareOf(other.Value))
            );

    /// <summary>Whoever presses expects something else to be there.</summary>
    private bool IsPressedBefore(int frame) =>
        film.Frames.Take(frame + 1).TakeLast(Gradual).Any(earlier => earlier.IsPressed);

    private IEnumerable<Finding> Moves(Node node)
    {
        foreach (var run in runs[node])
        {
            var steps = Enumerable.Range(run.First, run.Last - run.First).Select(i => StepOf(node, i)).ToList();
            foreach (int i in JumpsIn(steps))
            {
                int after = run.First + i + 1;
                var (from, to) = (LookOf(node, after - 1), LookOf(node, after));
                var area = from.Area.Union(to.Area);
                if (ShareOf(from) > LeastBlinking && Shifts(from, to, steps[i]) && IsSeen(after - 1, after, area))
                    yield return new(
                        after,
                        after,
                        area,
                        film.NameOf(node, run.First),
                        $"jumps by {steps[i].Length():0}"
                    );
            }
            if (FirstTremble(steps) is { } start && ShareOf(LookOf(node, run.First + start)) > LeastBlinking)
                yield return new(
                    run.First + start,
                    Math.Min(run.First + start + Blink, run.Last),
                    LookOf(node, run.First + start).Area,
                    film.NameOf(node, run.First),
                    "trembles"
                );
        }
    }

    /// <summary>What only grows at one side has its middle elsewhere, and yet stays.</summary>
    private static bool Shifts(Look from, Look to, Vector2 step) =>
        MathF.Min(Vector2.Distance(from.Area.Min, to.Area.Min), Vector2.Distance(from.Area.Max, to.Area.Max))
        > step.Length() / 2;

    /// <summary>How it moves to the next frame against what it is part of.</summary>
    private Vector2 StepOf(Node node, int frame)
    {
        var step = LookOf(node, frame + 1).Place - LookOf(node, frame).Place;
        return
            film.ParentOf(node) is { } parent
            && film.Frames[frame].Looks.TryGetValue(parent, out var before)
            && film.Frames[frame + 1].Looks.TryGetValue(parent, out var after)
            ? step - (after.Place - before.Place)
            : step;
    }

    private IEnumerable<Finding> Leaps()
    {
        var steps = film
            .Frames.Zip(film.Frames.Skip(1), (before, after) => after.View - before.View ?? Vector2.Zero)
            .ToList();
        return JumpsIn(steps)
            .Where(i => IsSeen(i, i + 1, Viewport.Bounds))
            .Select(i => new Finding(
                i + 1,
                i + 1,
                Viewport.Bounds,
                "the whole town",
                $"jumps by {steps[i].Length():0}"
            ));
    }

    private static IEnumerable<int> JumpsIn(List<Vector2> steps) =>
        Enumerable
            .Range(0, steps.Count)
            .Where(i =>
                steps[i].Length() > LeastJump
                && steps[i].Length() > Suddenness * Math.Max(LengthAt(steps, i - 1), LengthAt(steps, i + 1))
            );

    private static float LengthAt(List<Vector2> steps, int index) =>
        index >= 0 && index < steps.Count ? steps[index].Length() : 0;

    private static int? FirstTremble(List<Vector2> steps)
    {
        List<int> turns = [];
        var way = Vector2.Zero;
        foreach (var (i, step) in steps.Index().Where(entry => entry.Item.Length() > LeastTremble))
        {
            if (Vector2.Dot(way, step) < -0.5f * way.Length() * step.Length())
                turns.Add(i);
            way = step;
            if (turns.Count >= Turns && i - turns[^Turns] <= Trembling)
                return turns[^Turns];
        }
        return null;
    }
}

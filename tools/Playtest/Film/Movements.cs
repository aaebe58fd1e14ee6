namespace Duskmere.Playtest;

/// <summary>Finds what jumps and what trembles, by the film's nodes and its view of the town.</summary>
internal sealed class Movements(Film film)
{
    /// <summary>Canvas units in a frame.</summary>
    private const float LeastJump = 30,
        LeastTremble = 1.5f;

    /// <summary>A jump is so many times as far as the frames before and after it.</summary>
    private const float Suddenness = 4;

    /// <summary>So many turns within so many frames are a tremble.</summary>
    private const int Turns = 3,
        Trembling = 6;

    /// <summary>Of the screen. A smaller thing may move as it likes.</summary>
    private const float LeastShare = 0.004f;

    public IEnumerable<Finding> Find() => film.Nodes.SelectMany(Moves).Concat(Leaps());

    private IEnumerable<Finding> Moves(Node node)
    {
        foreach (var run in film.RunsOf(node))
        {
            var steps = Enumerable.Range(run.First, run.Last - run.First).Select(i => StepOf(node, i)).ToList();
            foreach (int i in JumpsIn(steps))
            {
                int after = run.First + i + 1;
                var (from, to) = (film.LookOf(node, after - 1), film.LookOf(node, after));
                var area = from.Area.Union(to.Area);
                if (from.Share > LeastShare && Shifts(from, to, steps[i]) && film.IsSeen(after - 1, after, area))
                    yield return film.Note(node, after, $"jumps by {steps[i].Length():0}") with
                    {
                        Area = area,
                    };
            }
            // A building that is hit is meant to.
            if (film.ParentOf(node)?.Get<Shudder>() is not null)
                continue;
            if (FirstTremble(steps) is { } start && film.LookOf(node, run.First + start).Share > LeastShare)
                yield return film.Note(node, run.First + start, "trembles");
        }
    }

    /// <summary>What only grows at one side has its middle elsewhere, and yet stays.</summary>
    private static bool Shifts(Look from, Look to, Vector2 step) =>
        MathF.Min(Vector2.Distance(from.Area.Min, to.Area.Min), Vector2.Distance(from.Area.Max, to.Area.Max))
        > step.Length() / 2;

    /// <summary>How it moves to the next frame against what it is part of.</summary>
    private Vector2 StepOf(Node node, int frame)
    {
        var step = film.LookOf(node, frame + 1).Place - film.LookOf(node, frame).Place;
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
            .Where(i => film.IsSeen(i, i + 1, Viewport.Bounds))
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

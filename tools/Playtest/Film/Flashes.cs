namespace Duskmere.Playtest;

/// <summary>Finds on a film where a large part of the picture turns darker or brighter in a frame, by its pixels.</summary>
internal sealed class Flashes(Film film)
{
    /// <summary>Frames after which the old brightness is back no more as a flash: 0.3 s.</summary>
    private const int Longest = 18;

    private const float LeastChange = 0.1f;

    /// <summary>Shares of the screen.</summary>
    private const float LeastFlash = 0.15f,
        LeastStep = 0.3f;

    public List<Finding> Find()
    {
        List<Finding> found = [];
        for (int i = 1; i < film.Frames.Count; i++)
        {
            if (FlashAt(i) is { } flash)
            {
                found.Add(flash);
                i = flash.Last + 1;
            }
            else if (StepAt(i) is { } step)
                found.Add(step);
        }
        return found;
    }

    private Finding? FlashAt(int first)
    {
        var before = film.Frames[first - 1].Brightness;
        var during = film.Frames[first].Brightness;
        for (int after = first + 1; after < Math.Min(first + Longest + 1, film.Frames.Count); after++)
        {
            var end = film.Frames[after].Brightness;
            var (brighter, darker) = (0, 0);
            Rect? area = null;
            for (int i = 0; i < before.Cells.Length; i++)
            {
                float change = during.Cells[i] - before.Cells[i];
                if (MathF.Abs(change) < LeastChange || MathF.Abs(end.Cells[i] - before.Cells[i]) > LeastChange / 3)
                    continue;
                _ = change > 0 ? brighter++ : darker++;
                area = area?.Union(before.CellAt(i)) ?? before.CellAt(i);
            }
            if (Math.Max(brighter, darker) > LeastFlash * before.Cells.Length)
                return new(
                    first,
                    after - 1,
                    area!.Value,
                    "the picture",
                    $"flashes {(brighter > darker ? "brighter" : "darker")} for {after - first} frame{(after - first == 1 ? "" : "s")}"
                );
        }
        return null;
    }

    /// <summary>A shade that comes or goes at once leaves the picture below as it is, only darker or brighter.</summary>
    private Finding? StepAt(int frame)
    {
        var (before, after) = (film.Frames[frame - 1].Brightness, film.Frames[frame].Brightness);
        List<float> ratios = [];
        for (int i = 0; i < before.Cells.Length; i++)
            if (before.Cells[i] > 0.05f)
                ratios.Add(after.Cells[i] / before.Cells[i]);
        if (ratios.Count < LeastStep * before.Cells.Length)
            return null;
        ratios.Sort();
        float usual = ratios[ratios.Count / 2];
        int alike = ratios.Count(ratio => MathF.Abs(ratio / usual - 1) < 0.08f);
        return alike > LeastStep * before.Cells.Length && usual is < 0.8f or > 1.25f
            ? new(
                frame,
                frame,
                Viewport.Bounds,
                "the picture",
                $"turns {(usual < 1 ? "darker" : "brighter")} in one frame"
            )
            : null;
    }
}

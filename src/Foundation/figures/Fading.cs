namespace kwb;

/// <summary>How something in the world comes and goes when nothing else tells of it. It needs a group of its own.</summary>
public static class Fading
{
    private const float Duration = 0.2f;

    public static void FadeIn(this Node thing)
    {
        var look = thing.Require<SortGroup>();
        look.Alpha = 0;
        _ = new Tween(look, Duration, look.SetAlpha);
    }

    /// <summary>Out of the hero's reach at once, and soon out of sight.</summary>
    /// <param name="gone">Takes it off the map.</param>
    public static void FadeOut(this Node thing, Action gone)
    {
        var (look, body) = (thing.Require<SortGroup>(), thing.Require<Collider>());
        body.Enabled = false;
        look.FadeTo(0, Duration)
            .InRealTime()
            .OnComplete(() =>
            {
                gone();
                // A pool may bring it back.
                (look.Alpha, body.Enabled) = (1, true);
            });
    }
}

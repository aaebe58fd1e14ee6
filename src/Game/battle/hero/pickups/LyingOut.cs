namespace kwb.Pickups;

/// <summary>How what lies out for the hero comes and goes, when he has nothing to do with it.</summary>
public static class LyingOut
{
    private const float FadeSeconds = 0.2f;

    public static void FadeIn(Node thing)
    {
        var look = thing.Require<SortGroup>();
        look.Alpha = 0;
        look.FadeTo(1, FadeSeconds);
    }

    /// <summary>Out of his reach at once, and soon out of sight.</summary>
    /// <param name="gone">Takes it off the map.</param>
    public static void FadeOut(Node thing, Action gone)
    {
        var (look, body) = (thing.Require<SortGroup>(), thing.Require<Collider>());
        body.Enabled = false;
        look.FadeTo(0, FadeSeconds)
            .InRealTime()
            .OnComplete(() =>
            {
                gone();
                // A pool may bring it back.
                (look.Alpha, body.Enabled) = (1, true);
            });
    }
}

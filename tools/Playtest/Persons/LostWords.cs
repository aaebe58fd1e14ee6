namespace Duskmere.Playtest;

/// <summary>Words that are said outside the window, where nobody reads them.</summary>
internal static class LostWords
{
    private static readonly Vector2 Wide = new(1920, 1080);

    /// <summary>Real seconds in which words may still fly in, and from one look to the next.</summary>
    private const float Patience = 4,
        Pause = 0.5f;

    /// <summary>In the window as it is, and then in one as wide as a desktop's.</summary>
    /// <param name="known">Those that were there before.</param>
    public static IEnumerable<string> Since(List<string> known, PlaytestGame game)
    {
        var lost = Now();
        Viewport.Pixels = Wide;
        game.RunFrames(2);
        lost = [.. lost.Union(Now()).Except(known)];
        for (float time = 0; time < Patience && lost.Count > 0; time += Pause)
        {
            game.RunFor(Pause);
            lost = [.. lost.Except(Words(areSeen: true))];
        }
        return lost;
    }

    public static List<string> Now() => [.. Words(areSeen: false)];

    private static IEnumerable<string> Words(bool areSeen) =>
        from label in Canvas.Visible().OfType<Label>()
        where label.Text != "" && Viewport.Bounds.Contains(label.Box.ScreenBounds.Center) == areSeen
        // What a list holds can be scrolled into view.
        where label.Node.GetInParents<ScrollView>() is null
        select $"{label.Node.Path} \"{RichText.Plain(label.Text)}\"";
}

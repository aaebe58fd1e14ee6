namespace Duskmere.Playtest;

/// <summary>Words that are said outside the window, where nobody reads them.</summary>
internal static class LostWords
{
    private static readonly Vector2 Wide = new(1920, 1080);

    /// <summary>In the window as it is, and then in one as wide as a desktop's.</summary>
    /// <param name="known">Those that were there before.</param>
    public static List<string> Since(List<string> known, PlaytestGame game)
    {
        var lost = Now();
        Viewport.Pixels = Wide;
        game.RunFrames(2);
        return [.. lost.Union(Now()).Except(known)];
    }

    public static List<string> Now() =>
        [
            .. from label in Canvas.Visible().OfType<Label>()
            where label.Text != "" && !Viewport.Bounds.Contains(label.Box.ScreenBounds.Center)
            // What a list holds can be scrolled into view.
            where label.Node.GetInParents<ScrollView>() is null
            select $"{label.Node.Path} \"{RichText.Plain(label.Text)}\"",
        ];
}

namespace Duskmere.Playtest;

/// <summary>Every chapter's first morning, on which no plot, price or sign may lie under a control.</summary>
internal static class MorningSamples
{
    /// <summary>One as wide as a desktop's, and one as tall as a phone, in which the texts are then read.</summary>
    private static readonly Vector2[] Windows = [new(1280, 800), new(540, 960)];

    /// <summary>Canvas units. What is larger is a layer and not a control.</summary>
    private const float LargestControl = 800;

    /// <summary>Canvas units by which two may touch.</summary>
    private const float Tolerance = 6;

    public static IEnumerable<Sample> All =>
        Enumerable
            .Range(1, DrivenGame.PackagedTables.Stages.Count)
            .Select(chapter => new Sample($"Morning/{chapter:00}", Settle: 3, game => Begin(game, chapter), Hidden));

    private static void Begin(DrivenGame game, int chapter)
    {
        game.StartBattle(StageIds.OfChapter(chapter));
        // Its offers would cover the town.
        game.Lobby.popupQueue.Enabled = false;
    }

    private static IEnumerable<string> Hidden(DrivenGame game)
    {
        foreach (var window in Windows)
        {
            Viewport.Pixels = window;
            game.RunFor(1);
            var sights = TownSights.OnScreen();
            foreach (var control in Canvas.Visible().OfType<Graphic>())
            {
                var bounds = control.Node.Box().ScreenBounds;
                if (bounds.Width < LargestControl && bounds.Height < LargestControl && Covers(bounds))
                    yield return $"{control.Node.Path} lies over a plot in a window of {window.X}x{window.Y}";
            }
            foreach (var sign in game.Level.spawn_zones.SelectMany(zone => zone.Node.Children))
                if (sign.IsActive && Covers(Rect.Around(Camera.Main!.WorldToScreen(sign.Position), new Vector2(80))))
                    yield return $"the sign of an enemy lies over a plot in a window of {window.X}x{window.Y}";

            bool Covers(Rect bounds) => sights.Exists(sight => sight.Grown(-Tolerance).Overlaps(bounds));
        }
    }
}

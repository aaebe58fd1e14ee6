namespace Duskmere.Playtest;

/// <summary>No plot, price or sign may lie under a control, in a window of either shape.</summary>
internal static class Overlaps
{
    /// <summary>One as wide as a desktop's, and one as tall as a phone, in which the texts are then read.</summary>
    private static readonly Vector2[] Windows = [new(1280, 800), new(540, 960)];

    /// <summary>Canvas units. What is larger both ways is a layer and not a control.</summary>
    private const float LargestControl = 800;

    /// <summary>Canvas units by which two may touch.</summary>
    private const float Tolerance = 6;

    /// <param name="settle">Brings the screen up again after the window has changed its shape.</param>
    public static IEnumerable<string> In(DrivenGame game, Action settle)
    {
        foreach (var window in Windows)
        {
            Viewport.Pixels = window;
            settle();
            var sights = TownSights.OnScreen();
            foreach (var control in Canvas.Visible().OfType<Graphic>())
            {
                var bounds = control.Node.Box().ScreenBounds;
                if (MathF.Min(bounds.Width, bounds.Height) < LargestControl && Covers(bounds))
                    yield return $"{control.Node.Path} lies over a plot in a window of {window.X}x{window.Y}";
            }
            foreach (var sign in game.Level.spawn_zones.SelectMany(zone => zone.Node.Children))
                if (sign.IsActive && Covers(Rect.Around(Camera.Main!.WorldToScreen(sign.Position), new Vector2(80))))
                    yield return $"the sign of an enemy lies over a plot in a window of {window.X}x{window.Y}";

            bool Covers(Rect bounds) => sights.Exists(sight => sight.Grown(-Tolerance).Overlaps(bounds));
        }
    }
}

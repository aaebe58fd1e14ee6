namespace Duskmere.Playtest;

/// <summary>No plot, price or sign may lie under a control, nor a plot under a sign, in a window of either shape.</summary>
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
            var signs =
                from sign in game.Level.spawn_zones.SelectMany(zone => zone.Node.Children)
                where sign.IsActive
                select Rect.Around(Camera.Main!.WorldToScreen(sign.Position), new Vector2(80));
            var enemies = signs.ToList();
            foreach (var control in Canvas.Visible().OfType<Graphic>())
            {
                var bounds = control.Node.Box().ScreenBounds;
                if (MathF.Min(bounds.Width, bounds.Height) >= LargestControl)
                    continue;
                if (IsOver(bounds, sights))
                    yield return $"{control.Node.Path} lies over a plot in a window of {window.X}x{window.Y}";
                if (IsOver(bounds, enemies))
                    yield return $"{control.Node.Path} lies over an enemy's sign in a window of {window.X}x{window.Y}";
            }
            if (enemies.Exists(sign => IsOver(sign, sights)))
                yield return $"the sign of an enemy lies over a plot in a window of {window.X}x{window.Y}";
            if (game.Level.arrowTut is { IsActive: true } arrow && enemies.Exists(AreaOf(arrow).Overlaps))
                yield return $"the sign of an enemy lies over a lesson's arrow in a window of {window.X}x{window.Y}";

            static Rect AreaOf(Node arrow) =>
                Rect.Around(Camera.Main!.WorldToScreen(arrow.Position + new Vector2(0, 1.5f)), new Vector2(70));

            static bool IsOver(Rect bounds, List<Rect> pieces) =>
                pieces.Exists(piece => piece.Grown(-Tolerance).Overlaps(bounds));
        }
    }
}

namespace kwb;

/// <summary>The town by its lake at dusk, as wide as any window. It stands behind whatever the player has to wait for.</summary>
public static class Lakeside
{
    /// <summary>The land is laid side by side, every second one mirrored, this many times to either side.</summary>
    private const int LandsEachSide = 3;

    public static Node Sky()
    {
        var sky = Ui.Layer(
            Ui.Backdrop(),
            Ui.Picture("Title/Sky").Size(1080 * (2 * LandsEachSide + 1), 1920).At(Spot.Bottom)
        );
        // Spread by the golden ratio, so that the stars look scattered and use up none of the game's chance.
        for (var i = 0; i < 70; i++)
        {
            var place = new Vector2(i * 0.618f % 1 * 3400 - 1700, 1330 + i * i * 0.381f % 1 * 570);
            if (MathF.Abs(place.X) < 470 && place.Y is > 1440 and < 1770)
                continue; // The name stands here.
            sky.With(
                Ui.Icon("Title/Star", 14 + i % 4 * 6)
                    .On(Spot.Bottom, place.X, place.Y)
                    .With(new Sway { swell = 0.35f, period = 1.3f + i % 7 * 0.3f })
            );
        }
        return sky.With(
            Ui.Picture("Title/Moon").On(Spot.Bottom, 350, 1340),
            Cloud(-400, 1290, 1),
            Cloud(470, 1180, 0.8f),
            Cloud(-1000, 1400, 1.2f),
            Cloud(1100, 1310, 1.1f)
        );

        static Node Cloud(float x, float y, float scale) =>
            Ui.Picture("Title/Cloud")
                .On(Spot.Bottom, x, y)
                .Scaled(scale)
                .With(new Sway { reach = new Vector2(40, 0), period = 14 * scale });
    }

    public static Node Land()
    {
        var land = Ui.Layer();
        for (var i = -LandsEachSide; i <= LandsEachSide; i++)
        {
            // Overlapped a little, so that no seam shows at any window size.
            var piece = Ui.Picture("Title/Land").At(Spot.Bottom, i * 1076, -2);
            piece.LocalScale = new Vector2(i % 2 == 0 ? 1 : -1, 1);
            land.With(piece);
        }
        return land.With(Ui.Picture("Title/Town").At(Spot.Bottom, 0, 450));
    }
}

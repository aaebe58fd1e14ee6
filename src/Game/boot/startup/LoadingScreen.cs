namespace kwb;

/// <summary>The title picture, the loading bar and the boot's dialogs.</summary>
internal static class LoadingScreen
{
    /// <summary>The land is laid side by side, every second one mirrored, this many times to either side.</summary>
    private const int LandsEachSide = 3;

    /// <summary>The game's texts come from the server, but the boot has to speak before it has reached it.</summary>
    public static void UsePackagedTexts()
    {
        var texts = Read("text/en/boot.json");
        string translation = $"text/{LOCHelper.CurrentLanguageID}/boot.json";
        if (Content.Find(translation) is not null)
            foreach (var (key, text) in Read(translation))
                texts[key] = text;
        LOCHelper.UseTexts(texts);

        static Dictionary<string, string?> Read(string file) =>
            Content.Read(file, WireJson.Read<Dictionary<string, string?>>);
    }

    [Template("Scenes/" + GameApp.BootScene)]
    private static Node Build()
    {
        var boot = new LoadDataController();
        return new Node(GameApp.BootScene).With(
            new Node("Loading").With(boot).With(new DailyResetPrefs()),
            Canvas.Create("Title").Node.With(Sky(), Land(), Figures(), Logo(), Progress(boot)),
            Canvas
                .Create("Connection", CanvasOrder.Connection)
                .Node.With(
                    NetworkErrorPanel.Build().As(out boot.networkErrorPanel),
                    NoInternetPopup.Build().As(out boot.noInternetPopup)
                ),
            DebugOverlay.Build().Hidden().As(out boot.debugOverlays)
        );
    }

    private static Node Sky()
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

    private static Node Land()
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

    private static Node Figures()
    {
        var figures = Ui.Layer(
            Enemy("Enemy/DuskBat", -400, 1000, 1.1f, 1.3f),
            Enemy("Enemy/DuskBat", 420, 930, 0.9f, 1.1f),
            Enemy("Enemy/GloomBrute", 380, 320, 1.6f, 1.9f),
            Enemy("Enemy/Gloomling", 190, 290, 1.5f, 1),
            Ui.Picture("Title/Hero").At(Spot.Bottom, -270, 255).With(new Sway { swell = 0.012f, period = 2.2f })
        );
        for (var i = 0; i < 14; i++)
            figures.With(
                Ui.Picture("Title/Firefly")
                    .On(Spot.Bottom, i * 0.618f % 1 * 1400 - 700, 260 + i * 97 % 420)
                    .With(
                        new Sway
                        {
                            reach = new Vector2(26, 18 - i % 3 * 18),
                            swell = 0.4f,
                            period = 2.4f + i % 5 * 0.5f,
                        }
                    )
            );
        return figures;

        // Each faces the middle of the picture.
        static Node Enemy(string sprite, float x, float y, float scale, float period)
        {
            var enemy = Ui.Picture(sprite)
                .At(Spot.Bottom, x, y)
                .With(
                    new Sway
                    {
                        reach = new Vector2(0, 6),
                        swell = 0.02f,
                        period = period,
                    }
                );
            enemy.LocalScale = new Vector2(x < 0 ? scale : -scale, scale);
            return enemy;
        }
    }

    private static Node Logo() =>
        Ui.Layer(
            Name(Tone.Accent, depth: 14, outlined: true),
            Name(Tone.Accent, depth: 0, outlined: true),
            Name(Tone.Danger, depth: 14),
            Name(Tone.Accent, depth: 7),
            Name(Tone.Gold, depth: 0),
            Ui.Number("BOOT_TAGLINE").TextScale(1.15f).At(Spot.Top, 0, -400)
        );

    /// <summary>One layer of the raised lettering.</summary>
    private static Node Name(Tone tone, float depth, bool outlined = false) =>
        Ui.Title(out _)
            .Shows(AppInfo.ProductName)
            .TextScale(2.8f)
            .Tinted(tone)
            .Set<Label>(label => label.Style = label.Style with { Outline = outlined ? Theme.Outline * 0.7f : 0 })
            .On(Spot.Top, 0, -265 - depth);

    private static Node Progress(LoadDataController boot) =>
        Ui.Layer(
            Ui.Number("BOOT_LOADING").At(Spot.Bottom, 0, 180).As(out boot.loadingNote),
            Ui.Number("BOOT_STALLED").At(Spot.Bottom, 0, 180).Hidden().As(out boot.stalledNote),
            Ui.Bar(out boot.percentagImageFill, out boot.percentageText, Tone.Accent, 64)
                .Width(820)
                .At(Spot.Bottom, 0, 100),
            Ui.Number(out boot.versionTextInfo).TextScale(0.65f).At(Spot.Bottom, 0, 34)
        );
}

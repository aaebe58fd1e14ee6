/*
 * Builds the node tree that the boot shows, and supplies the texts it needs before the server's
 * arrive. Build makes the LoadDataController first and passes it down, so that the bar, the notes
 * and the dialogs land in its fields as they are made; the controller drives them from then on.
 * UsePackagedTexts stands apart from the tree and hands LOCHelper one merged table.
 */
namespace kwb;

/// <summary>The title picture, the loading bar and the boot's dialogs.</summary>
internal static class LoadingScreen
{
    /// <summary>The game's texts come from the server, but the boot has to speak before it has reached it.</summary>
    public static void UsePackagedTexts()
    {
        // English is read first and the current language is laid over it key by key, so a key that
        // the translation lacks still shows in English, and a language without a file gets English
        // throughout.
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
        // Its UI fields start as null and are filled only by the out arguments below, so a piece
        // dropped from the tree leaves the controller with a null field.
        var boot = new LoadDataController();
        return new Node(GameApp.BootScene).With(
            new Node("Loading").With(boot).With(new DailyResetPrefs()),
            Canvas.Create("Title").Node.With(Lakeside.Sky(), Lakeside.Land(), Figures(), Logo(), Progress(boot)),
            Canvas
                .Create("Connection", CanvasOrder.Connection)
                .Node.With(
                    NetworkErrorPanel.Build().As(out boot.networkErrorPanel),
                    NoInternetPopup.Build().As(out boot.noInternetPopup)
                ),
            DebugOverlay.Build().Hidden().As(out boot.debugOverlays)
        );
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
        // Keeping the fraction of i * 0.618 spreads the fireflies over x from -700 to 700 without
        // a random source. Number 5 gives 3.09, so x = 0.09 * 1400 - 700 = -574, and y = 260 + 485
        // % 420 = 325.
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
            // Only figures on the right are mirrored: the bat at -400 keeps an x scale of 1.1, the
            // one at 420 gets -0.9.
            enemy.LocalScale = new Vector2(x < 0 ? scale : -scale, scale);
            return enemy;
        }
    }

    /// <summary>
    /// The outlined copies come first, so that their outlines lie behind the coloured faces. Depth
    /// 14 puts a copy at -265 - 14 = -279; the gold face, at depth 0, comes last.
    /// </summary>
    private static Node Logo() =>
        Ui.Layer(
            Name(Tone.Accent, depth: 14, outlined: true),
            Name(Tone.Accent, depth: 0, outlined: true),
            Name(Tone.Danger, depth: 14),
            Name(Tone.Accent, depth: 7),
            Name(Tone.Gold, depth: 0),
            Ui.Number("BOOT_TAGLINE").TextScale(1.15f).Wide().At(Spot.Top, 0, -400)
        );

    /// <summary>One layer of the raised lettering.</summary>
    private static Node Name(Tone tone, float depth, bool outlined = false) =>
        Ui.Title(out _)
            .Shows(AppInfo.ProductName)
            .TextScale(2.8f)
            .Tinted(tone)
            .Set<Label>(label => label.Style = label.Style with { Outline = outlined ? Theme.Outline * 0.7f : 0 })
            .On(Spot.Top, 0, -265 - depth);

    /// <summary>
    /// Both notes share one spot and the second starts hidden, because the controller shows one or
    /// the other, depending on whether the boot has stalled.
    /// </summary>
    private static Node Progress(LoadDataController boot) =>
        Ui.Layer(
            Ui.Number("BOOT_LOADING").At(Spot.Bottom, 0, 180).As(out boot.loadingNote),
            Ui.Number("BOOT_STALLED").Wide().At(Spot.Bottom, 0, 180).Hidden().As(out boot.stalledNote),
            Ui.Bar(out boot.percentagImageFill, out boot.percentageText, Tone.Accent, 64)
                .Width(820)
                .At(Spot.Bottom, 0, 100),
            Ui.Number(out boot.versionTextInfo).TextScale(0.65f).At(Spot.Bottom, 0, 34)
        );
}

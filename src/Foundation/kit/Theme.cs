namespace kwb;

/// <summary>The colours, text styles and measures of every screen.</summary>
public static class Theme
{
    /// <summary>Canvas units between neighbours, and inside the edge of a card.</summary>
    public const float Gap = 24;

    public static readonly Color Ink = Color.Hex(0x2a1f3d),
        SoftInk = Color.Hex(0x5f5072);
    public static readonly Color Paper = Color.Hex(0xfff8e8),
        DeepPaper = Color.Hex(0xe8d3a6);

    /// <summary>The shaded lower edge of a card.</summary>
    public static readonly Color PaperEdge = Color.Lerp(Paper, Ink, 0.13f);
    public static readonly Color Night = Color.Hex(0x1b1430),
        Dusk = Color.Hex(0x352a55);
    public static readonly Color Shade = Night.WithAlpha(0.76f),
        DeepShade = Night.WithAlpha(0.94f);

    /// <summary>The ring round a gamepad's focus; no tone has this colour.</summary>
    public static readonly Color Focus = Color.Hex(0x5ff2ff);

    /// <summary>For a gain or a lack in text on paper, as in the tags of the texts.</summary>
    public static readonly Color Good = RichText.Named("good"),
        Bad = RichText.Named("bad");

    public static readonly Vector2 ButtonSize = new(380, 128),
        SmallButtonSize = new(250, 96);

    /// <summary>Overshoots a little and settles.</summary>
    public static readonly Curve Pop = Curve.Straight((0, 0), (0.3f, 0.8f), (0.55f, 1.05f), (0.75f, 1.04f), (1, 1));

    /// <summary>The outline of light text, as a fraction of its size.</summary>
    public const float Outline = 0.11f;

    public static readonly TextStyle Title = new(Font.Display, 72) { MinSize = 36, Outline = Outline };
    public static readonly TextStyle Action = new(Font.Display, 54) { MinSize = 26, Outline = Outline };
    public static readonly TextStyle Number = new(Font.Display, 44) { MinSize = 22, Outline = Outline };
    public static readonly TextStyle Heading = new(Font.Display, 54) { MinSize = 30 };
    public static readonly TextStyle Body = new(Font.Body, 40) { MinSize = 26, Wrap = true };
    public static readonly TextStyle Small = new(Font.Body, 32) { MinSize = 22, Wrap = true };

    public static Color ColorOf(Tone tone) =>
        Color.Hex(
            tone switch
            {
                Tone.Primary => 0x3e8bff,
                Tone.Confirm => 0x5fc463,
                Tone.Danger => 0xe5484d,
                Tone.Accent => 0xff9d2e,
                Tone.Gold => 0xffc23a,
                Tone.Epic => 0xb45cf0,
                Tone.Neutral => 0x6c5bb0,
                Tone.Muted => 0x9ba1b8,
                Tone.Teal => 0x2fbfb4,
                Tone.Pink => 0xf0567a,
                _ => 0x352a55,
            }
        );

    public static Tone ToneOf(Rarity rarity) =>
        rarity switch
        {
            Rarity.Good => Tone.Confirm,
            Rarity.Better => Tone.Primary,
            >= Rarity.Excellent and <= Rarity.Excellent_2 => Tone.Epic,
            >= Rarity.Epic and <= Rarity.Epic_3 => Tone.Gold,
            Rarity.Legend => Tone.Danger,
            _ => Tone.Muted,
        };

    public static Sprite Button(Tone tone) => Art.Get($"Ui/Button/{tone}");

    public static Sprite Frame(Tone tone) => Art.Get($"Ui/Frame/{tone}");

    public static Sprite Ribbon(Tone tone) => Art.Get($"Ui/Ribbon/{tone}");

    /// <summary>The asset path of a currency's icon.</summary>
    public static string IconOf(ResourceType currency) => $"Currency/{(int)currency}";
}

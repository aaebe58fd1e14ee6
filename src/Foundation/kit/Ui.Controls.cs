using System.Runtime.CompilerServices;

namespace kwb;

// A control's node is named after the field that it is handed to, so that scripts and logs can tell it apart.
public static partial class Ui
{
    public static Node Button(
        out Button button,
        string key,
        Tone tone = Tone.Primary,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) => Button(out button, out _, tone, field).Says(key);

    public static Node Button(
        out Button button,
        out Label label,
        Tone tone = Tone.Primary,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) => Button(out button, tone, Text(out label, Theme.Action, Color.White), field);

    /// <summary>A button with any face.</summary>
    public static Node Button(
        out Button button,
        Tone tone,
        Node face,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) =>
        Face(tone, face)
            .Size(Theme.ButtonSize.X, Theme.ButtonSize.Y)
            .Yielding()
            .Clickable(out button, field)
            .Means(RoleOf(tone));

    /// <summary>A button with an icon before its text, such as the mark of a video.</summary>
    public static Node Button(
        out Button button,
        string key,
        string icon,
        Tone tone = Tone.Primary,
        [CallerArgumentExpression(nameof(button))] string field = ""
    )
    {
        var node = PriceButton(out button, out _, out var image, tone, field).Says(key);
        Draw(image, icon);
        return icon == VideoMark.Video ? node.Takes(icon) : node;
    }

    public static Node PriceButton(
        out Button button,
        out Label price,
        out Image icon,
        Tone tone = Tone.Confirm,
        [CallerArgumentExpression(nameof(button))] string field = ""
    )
    {
        var face = Row(Icon(out icon, size: 68), Text(out price, Theme.Action, Color.White)).Gap(10);
        var node = Button(out button, tone, face, field);
        button.Price = price;
        return node;
    }

    public static Node PriceButton(
        out Button button,
        out Label price,
        string icon,
        Tone tone = Tone.Confirm,
        [CallerArgumentExpression(nameof(button))] string field = ""
    )
    {
        var node = PriceButton(out button, out price, out var image, tone, field);
        Draw(image, icon);
        return node.Takes(icon);
    }

    /// <summary>Gives a button with a caption another tone, and with it another role.</summary>
    public static void SetTone(this Button button, Tone tone) =>
        (button.Image!.Sprite, button.Role) = (Theme.Button(tone), RoleOf(tone));

    /// <summary>Darkens a buy button while its price is out of reach, since a red price cannot be read on green.</summary>
    public static void ShowAffordable(this Button button, bool isAffordable, Tone tone = Tone.Confirm) =>
        button.SetTone(isAffordable ? tone : Tone.Dark);

    /// <summary>Lights one of a row of neutral buttons, as tabs do.</summary>
    public static void ShowChosen(List<Button> choices, int chosen)
    {
        foreach (var (index, choice) in choices.Index())
            choice.Image!.Sprite = Theme.Button(index == chosen ? Tone.Accent : Tone.Neutral);
    }

    public static Node IconButton(
        out Button button,
        string icon,
        Tone tone = Tone.Neutral,
        float size = 104,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) =>
        Face(tone, Icon(icon, size * 0.72f))
            .Pad(new Padding(0, 0, 0, 6))
            .Size(size, size)
            .Set<Image>(image => image.DetailScale = MathF.Min(1, size / 120))
            .Clickable(out button, field)
            .Means(tone == Tone.Danger ? Role.Loss : Role.Tool);

    public static Node RoundButton(
        out Button button,
        string icon,
        Tone tone = Tone.Accent,
        float size = 192,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) =>
        Icon("Ui/RoundButton", size)
            .Tinted(tone)
            .With(Icon(icon, size * 0.62f).At(Spot.Centre, 0, size / 40))
            .Clickable(out button, field)
            .Means(Role.Tool);

    /// <summary>The red cross on the top right corner of its parent.</summary>
    public static Node CloseButton(out Button button, [CallerArgumentExpression(nameof(button))] string field = "") =>
        IconButton(out button, "Icons/Close", Tone.Danger, 96, field).Means(Role.WayBack).On(Spot.TopRight, -26, -26);

    /// <summary>The arrow that leads back from a page.</summary>
    public static Node BackButton(
        out Button button,
        float size = 104,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) => IconButton(out button, "Icons/Back", size: size, field: field).Means(Role.WayBack);

    /// <summary>An on/off switch.</summary>
    public static Node Toggle(
        out Toggle toggle,
        bool on = false,
        [CallerArgumentExpression(nameof(toggle))] string field = ""
    )
    {
        return Switch(out toggle, Side(Tone.Muted, Spot.Left), Side(Tone.Confirm, Spot.Right), on, field).Size(148, 76);

        static Node Side(Tone tone, Vector2 end) =>
            Surface("Track", "Ui/Pill", Theme.ColorOf(tone))
                .Set<Image>(image => image.DetailScale = 1.2f)
                .With(Icon("Ui/Knob", 82).At(end));
    }

    /// <summary>A row of tabs, of which one is on: at first, the first.</summary>
    public static Node Tabs(params ReadOnlySpan<Node?> tabs)
    {
        var row = Row(tabs).Gap(8).With(new ToggleGroup(), out var group);
        var toggles = row.GetAllInChildren<Toggle>();
        toggles.ForEach(toggle => toggle.Group = group);
        toggles.FirstOrDefault()?.SetSilently(true);
        return row;
    }

    public static Node Tab(
        out Toggle toggle,
        string key,
        [CallerArgumentExpression(nameof(toggle))] string field = ""
    ) => Switch(out toggle, TabFace(Tone.Neutral, key), TabFace(Tone.Accent, key), false, field).Height(100).Wide();

    /// <summary>A tab whose screen shows and hides its <paramref name="chosen"/> look itself.</summary>
    public static Node Tab(
        out Button button,
        out Node chosen,
        string key,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) =>
        Blank("Tab")
            .With(TabFace(Tone.Neutral, key), chosen = TabFace(Tone.Accent, key).Hidden())
            .Height(100)
            .Wide()
            .Clickable(out button, field);

    /// <summary>A toggle with any two looks.</summary>
    public static Node Switch(
        out Toggle toggle,
        Node offLook,
        Node onLook,
        bool on = false,
        [CallerArgumentExpression(nameof(toggle))] string field = ""
    )
    {
        var node = Blank(NameOf(field, "Toggle"))
            .With(new Toggle { OffLook = offLook, OnLook = onLook }, out toggle)
            .With(offLook.Fill(), onLook.Fill());
        toggle.SetSilently(on);
        toggle.Activated.Wire(node.Add<ClickSound>().Play);
        return node;
    }

    public static Node Slider(
        out Slider slider,
        Tone tone = Tone.Primary,
        [CallerArgumentExpression(nameof(slider))] string field = ""
    )
    {
        var knob = Icon("Ui/Knob", 76);
        var track = Blank(NameOf(field, "Slider")).Height(76).Wide().With(Bar(out var fill, tone, 40), knob);
        track.With(
            new Slider
            {
                Fill = fill,
                Handle = knob.Box(),
                Reacts = false,
            },
            out slider
        );
        slider.SetSilently(0);
        // The knob sticks out by half its width at either end.
        return Row(track).Pad(new Padding(36, 0));
    }

    /// <summary>A stick that appears wherever a drag steers. Put it behind the screen's other controls.</summary>
    public static Node Joystick(out Joystick joystick)
    {
        var knob = Icon("Ui/Disc", 112).Tinted(Color.White.WithAlpha(0.6f));
        var pad = Icon("Ui/Disc", 250).Tinted(Color.White.WithAlpha(0.18f)).With(knob).Gradual().Hidden();
        return Layer(pad)
            .Named("Joystick")
            .With(
                new Joystick
                {
                    Pad = pad.Box(),
                    Knob = knob.Box(),
                    CoversWindow = true,
                },
                out joystick
            );
    }

    extension(Node piece)
    {
        /// <summary>Makes a button of any piece: one of several to choose from, unless it <see cref="Means"/> something else.</summary>
        public Node Clickable(out Button button, [CallerArgumentExpression(nameof(button))] string field = "")
        {
            piece.Named(NameOf(field, "Button")).With(new Button { Role = Role.Choice }, out button);
            button.Activated.Wire(piece.Add<ClickSound>().Play);
            return piece;
        }

        /// <summary>Says what a press on the control does, where its looks do not.</summary>
        public Node Means(Role role) => piece.Set<Selectable>(control => control.Role = role);

        /// <summary>Says what a press on the control takes, by the path of its icon, and which label says how much.</summary>
        public Node Takes(string currency, Label? price = null) =>
            piece.Set<Selectable>(control => (control.Cost, control.Price) = (currency, price ?? control.Price));

        /// <summary>The size of a button on a card or in a list.</summary>
        public Node Compact()
        {
            foreach (var image in piece.GetAllInChildren<Image>().Where(image => image.Node != piece))
                image.Box.Extent *= 0.78f;
            return piece
                .Size(Theme.SmallButtonSize.X, Theme.SmallButtonSize.Y)
                .Pad(new Padding(18, 0, 18, 8))
                .TextScale(0.76f);
        }
    }

    /// <summary>What a tone means on a button with a caption.</summary>
    private static Role RoleOf(Tone tone) =>
        tone switch
        {
            Tone.Danger => Role.Loss,
            Tone.Neutral or Tone.Muted or Tone.Dark => Role.Tool,
            Tone.Confirm or Tone.Accent => Role.CallToAction,
            _ => Role.Action,
        };

    private static Node Face(Tone tone, Node face) =>
        Blank("Face")
            .With(new Image { Sprite = Theme.Button(tone) })
            .With(new RowLayout { Padding = new Padding(24, 0, 24, 10) })
            .With(face);

    private static Node TabFace(Tone tone, string key) => Face(tone, Number(key)).Fill();

    private static string NameOf(string field, string fallback) =>
        field[(field.LastIndexOfAny(['.', ' ']) + 1)..] is not ("" or "_") and var name ? name : fallback;
}

namespace kwb.UI;

/// <summary>
/// One of the home screen's round buttons. Its feature gives it rules, which <see cref="HomeButtons"/> asks several times
/// a second; without one it is never shown. Nobody else shows or hides its node.
/// </summary>
public sealed class HomeButton : Component
{
    public const float Width = 144,
        Height = 160;
    private const float DiscSize = 120;

    public Button button = null!;
    public ButtonBadge badge = null!;
    public Countdown countdown = null!;
    public Image icon = null!;
    public Label caption = null!;

    /// <summary>The feature that brings the button, if it waits for one.</summary>
    public GameFeatureUnlock? Gate { get; private set; }

    private Func<bool>? isDue;
    private Func<News>? news;
    private Func<long>? endsAt;

    public HomeButton ShownWhen(Func<bool> rule)
    {
        isDue = rule;
        return this;
    }

    /// <summary>Shown once the feature is open, and then for as long as <paramref name="also"/> holds.</summary>
    public HomeButton ShownWhen(GameFeatureUnlock gate, Func<bool>? also = null)
    {
        Gate = gate;
        return ShownWhen(() => GameDataHelper.isUnlocked(gate) && also?.Invoke() != false);
    }

    /// <summary>Shown before its feature opens, too, while the rule holds.</summary>
    public HomeButton OrWhen(Func<bool> rule)
    {
        var due = isDue;
        return ShownWhen(() => due?.Invoke() == true || rule());
    }

    /// <summary>A gift waits behind the button while the rule holds.</summary>
    public HomeButton BadgedWhen(Func<bool> rule) => Badged(() => News.Gift.If(rule()));

    /// <summary>In place of setting <see cref="ButtonBadge.News"/> by hand.</summary>
    public HomeButton Badged(Func<News> rule)
    {
        news = rule;
        return this;
    }

    /// <param name="unixSeconds">The end; while it does not lie ahead there is no countdown.</param>
    public HomeButton CountsDownTo(Func<long> unixSeconds)
    {
        endsAt = unixSeconds;
        return this;
    }

    public HomeButton Opens(Action action)
    {
        button.AddListener(action);
        return this;
    }

    /// <summary>Asks the rules, and answers whether the button is due.</summary>
    public bool Refresh()
    {
        if (isDue?.Invoke() != true)
            return false;
        if (news is not null)
            badge.News = news();
        countdown.Until(endsAt?.Invoke() ?? 0);
        countdown.Node.SetActive(countdown.SecondsLeft > 0);
        return true;
    }

    /// <param name="name">Names its icon under "Home/" and, in capitals, its caption after "HOME_".</param>
    public static Node Build(
        out Button button,
        string name,
        Tone tone,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(button))] string field = ""
    )
    {
        var (door, badge) = (new HomeButton(), new ButtonBadge());
        var disc = Ui.Icon("Ui/RoundButton", DiscSize)
            .Tinted(tone)
            .With(badge.icon = Ui.Icon(out door.icon, $"Home/{name}", 100), Ui.Badge(out badge.mark))
            .At(Spot.Top);
        var node = Ui.Stack(
                Width,
                Height,
                disc,
                Ui.Number($"HOME_{name.ToUpperInvariant()}")
                    .As(out door.caption)
                    .TextScale(0.68f)
                    .Size(Width + 8, 40)
                    .Set<Box>(box => box.Fit = default)
                    .On(Spot.Top, 0, -DiscSize + 8),
                Ui.CountdownTag(out door.countdown).On(Spot.Top, 0, -DiscSize - 26).Hidden()
            )
            .With(door)
            .With(new Group())
            .With(new HudPiece())
            .With(door.badge = badge)
            .Clickable(out button, field);
        door.button = button;
        return node.Hidden();
    }
}

namespace Duskmere.Playtest;

/// <summary>Every piece of the interface kit, on a few made-up screens, and the shared panels.</summary>
internal static class KitSamples
{
    [Sample("Kit/Popup")]
    private static void Popup(DrivenGame game) =>
        Show(
            game,
            () =>
                Ui.Popup<Panel>(
                    "Supply wagon",
                    _ =>
                        Ui.Column(
                            Ui.Tabs(
                                Ui.Tab(out Toggle _, "Daily"),
                                Ui.Tab(out Toggle _, "Weekly"),
                                Ui.Tab(out Toggle _, "Special")
                                    .With(Ui.Badge(out var _).Set<Box>(badge => badge.Node.Show()))
                            ),
                            Ui.Body(
                                "The wagon calls once a day. Finish tasks to earn <color=good>20% more</color> gold."
                            ),
                            Ui.List(
                                out var _,
                                560,
                                Task(0, "Win three waves", 1),
                                Task(1, "Build a tower", 0.4f),
                                Task(6, "Defeat 200 enemies in one single night", 0.03f),
                                Task(2, "Open a chest", 0)
                            ),
                            Ui.Well(
                                Ui.Row(
                                    Ui.Icon("Icons/Music", 72),
                                    Ui.Slider(out var slider).Set<Box>(_ => slider.Value = 0.6f)
                                ),
                                Ui.Row(
                                    Ui.Heading("Damage numbers").Left(),
                                    Ui.Toggle(out var _),
                                    Ui.Toggle(out var _, on: true)
                                ),
                                CustomSlider.Build(out var _)
                            ),
                            Ui.Row(
                                Ui.Button(out var _, "Free", "Icons/Video"),
                                Ui.PriceButton(out var _, out var _, "Currency/1").Shows("120")
                            )
                        )
                )
        );

    [Sample("Kit/Choice")]
    private static void Choice(DrivenGame game) =>
        Show(
            game,
            () =>
                Ui.Overlay<Panel>(_ =>
                    Ui.Layer(
                        Ui.Row(
                                Ui.Pill(out var _, "Icons/Wood").Shows("340"),
                                Ui.Pill(out var _, "Currency/0").Shows("12.4K"),
                                Ui.Pill(out var _, "Currency/1").Shows("85"),
                                Ui.Spacer(),
                                Ui.IconButton(out var _, "Icons/Pause")
                            )
                            .Pad(40, 24)
                            .Gap(36)
                            .At(Spot.Top),
                        Ui.Column(
                                Ui.Ribbon("Choose a town mod"),
                                Offer(
                                    "Icons/Shield",
                                    Tone.Confirm,
                                    "Keen Lookouts",
                                    "Towers reach <color=good>20%</color> farther."
                                ),
                                Offer(
                                        "Icons/Wood",
                                        Tone.Primary,
                                        "Timber Tithe",
                                        "Gain <color=good>60</color> wood after each wave."
                                    )
                                    .With(Ui.Highlight(), Ui.Chip("New").On(Spot.TopRight, -90)),
                                Offer(
                                    "Icons/Skull",
                                    Tone.Epic,
                                    "Creeping Plague",
                                    "Plague spreads on death, to every monster that stands near enough to catch it."
                                ),
                                Ui.Row(Ui.Button(out var _, "Reroll"), Ui.Button(out var _, "Confirm", Tone.Confirm))
                            )
                            .Pad(80, 0)
                            .Gap(30),
                        Ui.Bubble(Ui.Body("Tap here!")).Width(300).At(Spot.BottomRight, -30, 275),
                        Ui.RoundButton(out var _, "Currency/6")
                            .At(Spot.BottomRight, -84, 60)
                            .With(Ui.Sweep(out var _).Set<Image>(sweep => sweep.Fill = 0.3f)),
                        Ui.Ring(out var _).Set<Image>(ring => ring.Fill = 0.7f).At(Spot.BottomLeft, 84, 80)
                    )
                )
        );

    [Sample("Kit/Icons")]
    private static void Icons(DrivenGame game) =>
        Show(
            game,
            () =>
                Ui.Overlay<Panel>(_ =>
                    Ui.Column(
                        Ui.Grid(
                            7,
                            130,
                            130,
                            [
                                .. Enum.GetValues<ResourceType>()
                                    .Select(type => Ui.IconFrame(Theme.IconOf(type), (Tone)((int)type % 11))),
                                Ui.IconFrame("Icons/Gift").With(Ui.Veil()),
                            ]
                        ),
                        Ui.Grid(
                            9,
                            100,
                            100,
                            [
                                .. Art
                                    .Library.Sprites.Keys.Where(id => id.StartsWith("Icons/"))
                                    .Order()
                                    .Take(54)
                                    .Select(id => Ui.IconButton(out var _, id)),
                            ]
                        ),
                        Ui.Grid(
                            4,
                            240,
                            96,
                            [
                                .. Enum.GetValues<Tone>()
                                    .Select(tone => Ui.Button(out var _, $"{tone}", tone).Compact()),
                                Ui.Button(out var _, "Locked")
                                    .Compact()
                                    .Set<Button>(button => button.Interactable = false),
                            ]
                        )
                    )
                )
        );

    [Sample("Kit/Spotlight")]
    private static void Spotlight(DrivenGame game) =>
        Show(
            game,
            () =>
                Ui.Panel<Panel>(_ =>
                    Ui.Layer(
                        Ui.Window(
                                Ui.Stack(300, 300, Ui.Glow(), Ui.Showcase(Fx.Picture("Icons/Trophy", scale: 2)))
                                    .As(out Node prize),
                                Ui.Strip(
                                    out var _,
                                    190,
                                    [
                                        .. Enum.GetValues<Rarity>()
                                            .Select(rarity => Ui.IconFrame("Icons/Sword", Theme.ToneOf(rarity))),
                                    ]
                                )
                            )
                            .Width(900),
                        Ui.Spotlight(out var _).Set<CutOut>(cutOut => cutOut.Target = prize.Box()),
                        Ui.Icon("Icons/Hand", 170).At(Spot.Centre, 150, -40).Bobbing()
                    )
                )
        );

    [Sample("Kit/Language")]
    private static void Language(DrivenGame game)
    {
        game.Prepare();
        GameDataManager.gameVersionData = new()
        {
            client_id = "",
            configDatas =
            [
                .. kwb.Language.All.Select(language =>
                    WireJson.Blank<ConfigData>(file => file.name = language.DataName)
                ),
            ],
        };
        Open<PopupLanguageSelectController>().Show();
    }

    [Sample("Kit/Loading")]
    private static void Loading(DrivenGame game)
    {
        game.Prepare();
        Open<LoadingScenePanel>().OnSetLoadingPanel(1);
    }

    [Sample("Kit/Clouds", Settle = 0.28f)]
    private static void Clouds(DrivenGame game)
    {
        Choice(game);
        Open<CloudPanel>().GetAnimCloud(null);
    }

    [Sample("Kit/Chest", Settle = 2.5f)]
    private static void Chest(DrivenGame game)
    {
        game.Prepare();
        var screen = Templates.Spawn("Ui/ChestScreen", NewCanvas()).Require<ChestUIController>();
        var widget = screen.powerupWidget;
        (widget.icon!.Sprite, widget.nameText!.Text, widget.descriptionText!.Text) = (
            Art.Get("Icons/Sword"),
            "Whetstone",
            "Shots hit harder."
        );
        screen.Show();
    }

    private static Node Task(int currency, string text, float progress) =>
        Ui.Card(
            Ui.Row(
                Ui.IconFrame($"Currency/{currency}", Tone.Primary, 128),
                Ui.Column(
                        Ui.Small(text).Left(),
                        Ui.Bar(out var fill, out _).Shows($"{progress:0%}").Set<Box>(_ => fill.Fill = progress)
                    )
                    .Gap(8),
                Ui.Button(out _, progress == 1 ? "Claim" : "Go", progress == 1 ? Tone.Confirm : Tone.Primary).Compact()
            )
        );

    private static Node Offer(string icon, Tone tone, string name, string text) =>
        Ui.Card(
                Ui.Row(Ui.IconFrame(icon, tone, 194), Ui.Column(Ui.Heading(name).Left(), Ui.Body(text).Left()).Gap(6))
                    .Gap(36)
            )
            .Clickable(out _);

    private static void Show(DrivenGame game, Func<Node> build)
    {
        game.Prepare();
        var canvas = NewCanvas().With(Lakeside.Sky(), Lakeside.Land());
        build().Copy(canvas).Require<Panel>().Show();
    }

    private static T Open<T>()
        where T : Panel => Templates.Spawn(UIUtils.PathOf(typeof(T)), NewCanvas()).Require<T>();

    private static Node NewCanvas() => Scene.Add(Canvas.Create("Sample", CanvasOrder.Connection + 1).Node);
}

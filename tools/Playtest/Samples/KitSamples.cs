namespace Duskmere.Playtest;

/// <summary>The pieces that every screen is put together from.</summary>
static class KitSamples
{
    [Sample("Kit")]
    static void Kit(DrivenGame game)
    {
        game.Prepare();
        EngineTest.Place(new Camera { Background = Color.Hex(0x7cbd5b) });
        var popup = Ui.Popup<Panel>("Town Hall", _ => Ui.Column(Wallet(), Tabs(), Cards(), Gauges(), Buttons()));
        Scene.Add(Canvas.Create("Kit").Node.With(popup));
        popup.Require<Panel>().Show();
    }

    static Node Wallet() =>
        Ui.Row(
            Ui.Pill(out _, "Icons/Wood").Says("340"),
            Ui.Pill(out _, "Currency/0").Says("12.4K"),
            Ui.Pill(out _, "Currency/1").Says("85")
        );

    static Node Tabs() =>
        Ui.Tabs(Ui.Tab(out Toggle _, "Towers"), Ui.Tab(out Toggle _, "Crews"), Ui.Tab(out Toggle _, "Houses"));

    static Node Cards() =>
        Ui.List(
            out _,
            600,
            Card("Icons/Sword", Tone.Confirm, "Keen Lookouts", "Towers reach <color=green>20%</color> farther.")
                .With(Ui.Badge(out _)),
            Card(
                "Icons/Wood",
                Tone.Primary,
                "Timber Tithe",
                "Gain <color=green>60</color> wood after each wave that every house outlasts."
            ),
            Card("Icons/Skull", Tone.Epic, "Creeping Plague", "Plague spreads on death.")
        );

    static Node Card(string icon, Tone tone, string name, string effect) =>
        Ui.Card(
            Ui.Row(Ui.IconFrame(icon, tone), Ui.Column(Ui.Heading(name).Wide().Left(), Ui.Body(effect).Left()).Wide())
        );

    static Node Gauges()
    {
        var gauges = Ui.Column(
            Ui.Bar(out var bar, out _).Says("7/10"),
            Ui.Row(Ui.Ring(out var ring), Ui.Slider(out var slider), Ui.Chip("New"), Ui.IconButton(out _, "Icons/Gear"))
        );
        (bar.Fill, ring.Fill, slider.Value) = (0.7f, 0.65f, 0.4f);
        return gauges;
    }

    static Node Buttons()
    {
        var buttons = Ui.Column(
            Ui.Row(Ui.Button(out _, "Reroll"), Ui.Button(out _, "Confirm", Tone.Confirm)),
            Ui.Row(
                Ui.Button(out _, "Double", "Icons/Video", Tone.Accent),
                Ui.Button(out var locked, "Locked", Tone.Danger)
            )
        );
        locked.Interactable = false;
        return buttons;
    }
}

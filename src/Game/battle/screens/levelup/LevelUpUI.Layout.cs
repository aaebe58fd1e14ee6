/*
 * Lays out the experience bar and the card menu as two canvases under one node, and fills the
 * fields that the rest of the class drives. The bar's piece yields the component, on which Choice
 * is then called, so the bar has to come first. The menu is built once and hidden; each later
 * offer refills the same cards.
 */
namespace kwb.UI;

public sealed partial class LevelUpUI
{
    /// <summary>The bar under the top of the HUD, and the choice on a canvas of its own over the pause menu.</summary>
    public static Node Build(out LevelUpUI screen) =>
        new Node("LevelUp").With(
            Canvas
                .Create("Experience", CanvasOrder.Battle)
                .Node.With(Ui.WindowLayer(Ui.Piece(out screen, ui => ui.Bar()))),
            Canvas
                .Create("TownModChoice", CanvasOrder.BattleMenus + 1)
                .Node.With(Ui.Layer(screen.Choice()).Grouped(out screen.curtain))
        );

    private Node Bar()
    {
        // The flare, the bar and the arrow are siblings, so that each can be shown or hidden
        // alone: EnterSelectMod hides the bar but not this node. The group round all three lets
        // OnLateFrame fade them together.
        var node = Ui.Stack(
                300,
                36,
                levelUpvfx = Ui.Layer(
                        Ui.Rays(420),
                        flareWord = Ui.Title("TOWNMOD_LEVEL_UP")
                            .At(Spot.Bottom, 0, -110)
                            .InWideWindow(Spot.Left, 330)
                            .Pulsing()
                    )
                    .Gradual()
                    .Hidden(),
                bar = Ui.Bar(out levelProgress, out expText, Tone.Teal, 36)
                    .With(Ui.Chip(out levelText, Tone.Teal).On(Spot.Left, -8))
                    .Clickable(out var explain, "ExperienceBar")
                    .Gradual(),
                arrowTut = Ui.Icon("Icons/ArrowUp", 110).On(Spot.Bottom, 0, -90).Bobbing(20).Hidden()
            )
            .Grouped(out barGroup)
            .At(Spot.Top, 224, -100)
            .InWideWindow(Spot.TopLeft, 48, -72)
            .With(new HudPiece());
        explain.TakesFocus = false;
        explain.Clicked.Wire(ExplainBar);
        return node;
    }

    private Node Choice()
    {
        Node[] cards = [.. Enumerable.Range(0, TownModManager.OfferSize).Select(_ => UITownModEntry.Build())];
        // Keeps the order of the nodes, since Deal pairs cards with the offer by position and
        // CloseOn finds the chosen card by its index in the offer. With three cards and an offer
        // of two, the third stays hidden.
        listTownModEntry = [.. cards.Select(card => card.Require<UITownModEntry>())];
        var entrance = new PowerupMenuTween();
        entrance.choiceGroup = rerolls = Ui.Row(
                RerollButton(out rerollGemBtn, out costGemText, Theme.IconOf(ResourceType.Gem), Tone.Confirm)
                    .Named(nameof(rerollGemBtn)),
                RerollButton(out rerollAdsBtn, out costAdsText, "Icons/Video", Tone.Primary).Named(nameof(rerollAdsBtn))
            )
            .Grouped(out entrance.plate);
        // Stays hidden until Deal shows it. The gamepad starts on the first card, so OfferSize
        // must be at least 1.
        return Ui.Overlay<Panel>(_ =>
                Ui.Layer(
                    Ui.Layer(Ui.Rays(1500).As(out lightObject)).With(new Group { Alpha = 0.4f }),
                    Ui.Column(
                            entrance.levelTxt = Ui.Ribbon(out titleText),
                            Ui.Column(cards).Gap(32),
                            // Skills have none, and lie where the town mods were.
                            Ui.Row(rerolls).Height(Theme.ButtonSize.Y)
                        )
                        .Gap(56)
                        .Width(960)
                        .At(Spot.Centre)
                )
            )
            .Set<Panel>(choice => choice.gamepadDefaultSelectable = listTownModEntry[0].selectButton)
            .With(entrance)
            .As(out menu)
            .Hidden();
    }

    /// <summary>
    /// The price is left blank here and written by Offer: the gem cost on one button, the videos
    /// left on the other, such as 2/3 after one of three.
    /// </summary>
    private static Node RerollButton(out Button button, out Label price, string icon, Tone tone) =>
        Ui.Button(out button, tone, Ui.Row(Ui.Number("TOWNMOD_REROLL"), Ui.Amount(out price, icon)).Gap(14))
            .Takes(icon, price)
            .Width(460);
}

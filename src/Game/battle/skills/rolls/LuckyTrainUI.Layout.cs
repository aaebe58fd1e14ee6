/*
 * Builds the node tree of a roll and keeps the pieces that the light shows and the card stage move
 * later. Compose fills the slot lists in slot order and the pick lists in pick order, so an index
 * into a list is the slot or the pick itself. PlaceOf turns a slot number into an offset from the
 * centre, and the slots, lamps, pick frames, aura and markers all rely on it. Compose must have
 * run before the roll is shown, because Show hides and resets these pieces.
 */
namespace kwb.UI;

public abstract partial class LuckyTrainUI
{
    private const float SlotSize = 164,
        SlotPitch = 172,
        CardPitch = 224;
    /// <summary>
    /// Four, since a corner counts only for the side that starts there: 4 sides of 4 make 16 slots
    /// with no corner counted twice.
    /// </summary>
    private const int SlotsPerSide = Slots / 4;

    /// <summary>Where the ribbon clears the ring, and where it clears five cards.</summary>
    private static readonly Vector2 AboveRing = new(0, 580),
        AboveCards = new(0, 670);

    public Button nextBtn = null!,
        tapToSkipBtn = null!,
        remuseBtn = null!;
    public Image BGImg = null!;

    /// <summary>Dims the ring behind the cards.</summary>
    public Image ShowStats = null!;

    public Node Roll = null!,
        heading = null!,
        aura = null!,
        starTrail = null!,
        vfxCoin = null!,
        vfxGlow = null!,
        light = null!;

    // One for each slot, clockwise from the top left.
    public List<Node> frames = [];
    public List<Image> glows = [],
        content = [];

    // One for each pick.
    public List<Node> bgSelects = [];
    public List<LuckyTrainSelected> luckyTrainSelecteds = [];
    public List<StatSkill> cards = [];

    public List<Node> listFireWork = [];

    /// <param name="title">The ribbon's text key.</param>
    /// <param name="tone">Of the ribbon and the slots.</param>
    /// <param name="middle">What the ring surrounds.</param>
    /// <param name="otherWaysOut">Buttons beside the one that resumes.</param>
    protected Node Compose(string title, Tone tone, Node middle, params Node[] otherWaysOut)
    {
        // Created before the loop, which adds the lamps in slot order; EffectLight tells odd lamps
        // from even by that order.
        light = Ui.Layer();
        for (var slot = 0; slot < Slots; slot++)
        {
            frames.Add(OnSlot(Ui.Icon($"Ui/Frame/{tone}", SlotSize), slot));
            glows.Add(OnSlot(Ui.Surface("Glow", "Ui/Plate", endColor).Size(SlotSize, SlotSize), slot).Require<Image>());
            content.Add(OnSlot(Ui.Icon(out _, size: 184), slot).Require<Image>());
            // A third further out than the slot: slot 0 at (-344, 344) gets its lamp at about
            // (-457.5, 457.5).
            var lamp = PlaceOf(slot) * 1.33f;
            light.With(Ui.Icon("Roll/yellow", 56).At(Spot.Centre, lamp.X, lamp.Y));
        }
        // Builds pieces for the largest roll; a smaller one uses the first of them and leaves the
        // rest hidden.
        for (var pick = 0; pick < Jackpot; pick++)
        {
            bgSelects.Add(Ui.Icon("Roll/Pick", SlotSize + 36).At(Spot.Centre));
            luckyTrainSelecteds.Add(LuckyTrainSelected.Build().At(Spot.Centre).Require<LuckyTrainSelected>());
            cards.Add(StatSkill.Build().At(Spot.Centre).Require<StatSkill>());
            // Even picks burst gold on the left and odd ones pink on the right, stepping down from
            // y = 700 to y = -500.
            listFireWork.Add(
                Sparks(Fx.Debris(Theme.ColorOf(pick % 2 == 0 ? Tone.Gold : Tone.Pink), 9, 28, "Fx/Star"))
                    .At(Spot.Centre, pick % 2 == 0 ? -300 : 300, 700 - 300 * pick)
            );
        }
        // What is in here vanishes when the ring is scaled to zero, so the cards and their markers
        // are kept outside.
        Roll = Ui.Stack(
            980,
            980,
            [
                Ui.Picture("Roll/Board"),
                .. frames,
                .. glows.Select(glow => glow.Node),
                .. content.Select(icon => icon.Node),
                light,
                vfxCoin = Sparks(Fx.Rising(Color.White, "Pickups/Coin", 5, 14, 1.6f)),
                middle,
                aura = Ui.Rays(420),
                .. bgSelects,
                starTrail = Sparks(Fx.Rising(Theme.Paper, "Fx/Glint", 1.5f, 30, 1.4f)).At(Spot.Centre),
            ]
        );
        // ShowStats has to come after the ring and before the heading, cards and markers, or it
        // would dim those too.
        return Ui.Layer([
            Ui.Shade().As(out BGImg),
            vfxGlow = Ui.Rays(2000),
            Roll,
            .. listFireWork,
            Ui.Button(out nextBtn, "INGAME_ROLL_START", Tone.Confirm).At(Spot.Centre, 0, -660),
            Ui.TapAnywhere(out tapToSkipBtn, "INGAME_ROLL_SKIP"),
            Ui.Backdrop().Tinted(Theme.Shade).As(out ShowStats),
            heading = Ui.Ribbon(title, tone).At(Spot.Centre),
            .. cards.Select(card => card.Node),
            .. luckyTrainSelecteds.Select(marker => marker.Node),
            Ui.Row([Ui.Button(out remuseBtn, "INGAME_RESUME", Tone.Confirm).Means(Role.Onward), .. otherWaysOut])
                .At(Spot.Centre, 0, -700),
        ]);

        static Node OnSlot(Node piece, int slot) => piece.At(Spot.Centre, PlaceOf(slot).X, PlaceOf(slot).Y);
    }

    /// <summary>
    /// The slot is placed on the top side and then turned a quarter clockwise for each side passed.
    /// Slot 3 is (1, 2), so (172, 344); slot 4 starts again at (-2, 2), and one turn makes it (2,
    /// 2), so (344, 344), the top right corner.
    /// </summary>
    private static Vector2 PlaceOf(int slot) =>
        new Vector2(slot % SlotsPerSide - SlotsPerSide / 2, SlotsPerSide / 2).Rotated(-90 * (slot / SlotsPerSide))
        * SlotPitch;

    /// <summary>
    /// Real time keeps the particles moving while the roll holds the battle paused.
    /// </summary>
    private static Node Sparks(Node effect) =>
        Ui.Showcase(effect.Set<Particles>(particles => particles.RealTime = true));
}

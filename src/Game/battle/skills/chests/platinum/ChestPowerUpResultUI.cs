/*
 * Compose builds the panel once, and Setup loads it with a chest's results and rewards. Each press
 * of the backdrop button then runs ShowNextTry, which takes the result at tmp_count and moves the
 * count on. The press that takes the last result also runs Open, which shuts the backdrop button
 * and brings up the continue button after a delay. Close leaves for the next game state and hands
 * over to the victory popup. Until Setup has run the result list is empty, so a tap does nothing.
 */
namespace kwb.UI;

/// <summary>Replays a platinum chest's tries over the victory screen, one for each tap.</summary>
public sealed class ChestPowerUpResultUI : Component
{
    /// <summary>
    /// Both bound what Compose builds, not what Setup accepts: a seventh try still plays but has no
    /// pip, and an eleventh reward is not shown.
    /// </summary>
    private const int MostTries = 6,
        MostRewards = 10;
    private const string Tap = "tap",
        Opened = "open",
        Plus = "anim_+1";

    /// <summary>
    /// Ordered from lowest to highest, because a RarityUp result moves one index along.
    /// </summary>
    private static readonly (string Key, Color Color, Tone Ground)[] Rarities =
    [
        ("INGAME_PLATIUM_CHEST", Color.Hex(0x19f8ff), Tone.Teal),
        ("INGAME_PLATIUM_CHEST_SUPER", Color.Hex(0xe94eff), Tone.Epic),
        ("INGAME_PLATIUM_CHEST_ULTRA", Color.Hex(0xfff04e), Tone.Gold),
    ];

    public Node failVisual = null!,
        addItemVisual = null!,
        rarityUpVisual = null!;
    public Image? chestSizeBar;
    public Button btn_open = null!,
        btn_close = null!;
    public Animator animator = null!,
        PlusAnimator = null!;
    public List<BasicItem> rewardsItems = [];

    /// <summary>One pip for each try; its first child goes out when the try is shown.</summary>
    public List<Node> listOpenAnims = [];
    public Image immg_bg_rarity = null!;
    public Particles tapEffect = null!,
        openedEffect = null!;
    public Label txt_rarity = null!;

    private List<int> listResult = [];
    private int tmp_count,
        rarityup;
    private VictoryPopup? _popup;

    public static Node Build() => Ui.Piece<ChestPowerUpResultUI>(panel => panel.Compose());

    /// <param name="results">Values of <see cref="PowerUpResultType"/>.</param>
    public void Setup(VictoryPopup? popup, List<int> results, List<BaseRewardData> listPlatiumReward)
    {
        (_popup, listResult, tmp_count, btn_open.Interactable) = (popup, results, 0, true);
        // Also puts rarityup back to 0, so a panel used before does not start from its last
        // rarity.
        ShowRarity(0);
        btn_close.Node.Hide();
        // Slots are reused, so the spare ones must be hidden: with 3 rewards, slots 0 to 2 are
        // filled and shown, and 3 to 9 are hidden.
        for (var i = 0; i < rewardsItems.Count; i++)
        {
            if (i < listPlatiumReward.Count)
                rewardsItems[i].SetData(listPlatiumReward[i]);
            rewardsItems[i].Node.SetActive(i < listPlatiumReward.Count);
        }
        for (var i = 0; i < listOpenAnims.Count; i++)
        {
            listOpenAnims[i].SetActive(i < results.Count);
            // An earlier replay may have put this star out.
            listOpenAnims[i].Children[0].Show();
        }
        animator.Play(ANIM_FIELD.Idle);
        // Without tries no tap could ever reach Open, and the continue button would stay hidden.
        if (results.Count == 0)
            Open();
    }

    protected override void OnCreate()
    {
        btn_open.AddListener(ShowNextTry);
        btn_close.AddListener(Close);
    }

    private static Node Effect(Node effect, out Particles particles)
    {
        // The burst must wait for an explicit Play, so merely showing the panel does not set it
        // off.
        particles = effect.Require<Particles>();
        (particles.PlayOnEnable, particles.RealTime) = (false, true);
        return Ui.Showcase(effect);
    }

    private static Animator Playing(params Clip[] clips) => new() { RealTime = true, Clips = new(clips) };

    private Node Compose()
    {
        // The pips and reward slots have to exist before the layout below spreads these lists into
        // its row and grid.
        for (var i = 0; i < MostTries; i++)
            listOpenAnims.Add(Ui.Icon("Icons/StarEmpty").With(Ui.Icon("Icons/Star")));
        for (var i = 0; i < MostRewards; i++)
            rewardsItems.Add(BasicItem.Build(144).Require<BasicItem>());
        // Tap leads back to Idle, while Opened names no successor and ends at 1.2 times the size.
        animator = Playing(
            Motions.Pulse(ANIM_FIELD.Idle, scale: 1.04f),
            new Clip(Tap, 0.3f).Scale("", 1, 0.85f, 1.15f, 1).Then(ANIM_FIELD.Idle),
            new Clip(Opened, 0.6f).Scale("", 1, 0.8f, 1.4f, 1.2f)
        );
        PlusAnimator = Playing(new Clip(Plus, 0.8f).Scale("", 0, 1.4f, 1, 1, 0));
        var chest = Ui.Stack(
            640,
            640,
            Ui.Rays(900).As(out immg_bg_rarity),
            Ui.Icon("Chests/Platinum", 440).With(animator),
            Effect(Fx.Spark(TownArt.Frost, 9, 10), out tapEffect),
            Effect(Fx.Debris(TownArt.Spark, 12, 24, "Fx/Star"), out openedEffect),
            Ui.Title(out _).Shows("+1").At(Spot.Centre).With(PlusAnimator).Hidden(),
            failVisual = Mark("Icons/Close"),
            addItemVisual = Mark("Icons/Plus"),
            rarityUpVisual = Mark("Icons/ArrowUp")
        );
        return Ui.Layer(
            Ui.Backdrop().Clickable(out btn_open).Means(Role.Onward).Set<Button>(button => button.Reacts = false),
            Ui.Column(
                Ui.Title(out txt_rarity),
                chest,
                Ui.Row([.. listOpenAnims]),
                Ui.Grid(5, 144, 144, [.. rewardsItems.Select(item => item.Node)])
                    .Set<GridLayout>(grid => grid.Ragged = true)
            ),
            Ui.Button(out btn_close, "INGAME_CONTINUE", Tone.Confirm).Means(Role.Onward).At(Spot.Bottom, 0, 140)
        );

        static Node Mark(string icon) => Ui.Icon(icon).At(Spot.TopRight).Hidden();
    }

    private void ShowNextTry()
    {
        // Covers a tap that comes before Setup or after the last try.
        if (tmp_count >= listResult.Count)
            return;
        animator.Restart(Tap);
        tapEffect.Play();
        // There may be more results than pips, hence the lookup that yields null past the end.
        listOpenAnims.ElementAtOrDefault(tmp_count)?.Children[0].Hide();
        // The index is read before it moves on: with 3 results the third tap reads index 2, leaves
        // tmp_count at 3 and so opens the chest below. Fail has no case, and shows only the tap's
        // motion and the lost star.
        switch ((PowerUpResultType)listResult[tmp_count++])
        {
            case PowerUpResultType.RarityUp:
                // Held at the top rarity: from index 2, the smaller of 3 and 2 is 2, so the look
                // stays as it is.
                ShowRarity(Math.Min(rarityup + 1, Rarities.Length - 1));
                break;
            case PowerUpResultType.AddItem:
                PlusAnimator.Node.Box().Offset = new Vector2(Chance.Range(-300, 300), Chance.Range(-300, 300));
                // The label is built hidden, so it is shown before its clip starts. The clip ends
                // at scale 0, which makes the label vanish without being hidden again.
                PlusAnimator.Node.Show();
                PlusAnimator.Restart(Plus);
                break;
        }
        if (tmp_count == listResult.Count)
            Open();
    }

    private void ShowRarity(int rarity)
    {
        // Stores the new rarity as it looks it up. The index is not checked here, so callers must
        // keep it within the table.
        var (key, color, ground) = Rarities[rarityup = rarity];
        LOCHelper.SetLOCTextAndFontByKey(txt_rarity, key);
        (txt_rarity.Color, immg_bg_rarity.Color) = (color, Theme.ColorOf(ground));
    }

    private void Open()
    {
        // A key is to press what leads on from here.
        btn_open.Interactable = false;
        openedEffect.Play();
        animator.Play(Opened);
        // Longer than the 0.6 seconds of the opening clip, so the button comes after the motion
        // has ended.
        this.StartDelayMethodRealTime(1.5f, btn_close.Node.Show);
    }

    private void Close()
    {
        GameController.instance.ChangeState<TransitionToTitleState>();
        Node.Hide();
        _popup?.ShowAnims();
    }

    // Nothing in the game calls what follows.

    public void ShowResult(PowerUpResultType resultType, int rarityLevel, float chestSizeScale)
    {
        failVisual.SetActive(resultType == PowerUpResultType.Fail);
        addItemVisual.SetActive(resultType == PowerUpResultType.AddItem);
        rarityUpVisual.SetActive(resultType == PowerUpResultType.RarityUp);
        chestSizeBar?.Node.LocalScale = new Vector2(chestSizeScale);
    }

    /// <summary>Does nothing: each tap plays its own try.</summary>
    public void PlayAnimation(PowerUpResultType type) { }
}

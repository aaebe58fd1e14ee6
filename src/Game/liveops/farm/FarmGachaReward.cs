/*
 * Plays the opening of a treasure chest, tap by tap, and then shows what was won. InitData resets
 * the state and queues the popup; after that ClickSetColor uses up one entry of listTier per tap,
 * with numberPress as the position. The tap after the last entry shows the chest's own rewards and
 * sets canOpenLast. OnFrame waits for those to be dismissed, then ClaimLastRew shows the rewards
 * from the rocks and CloseThisPopup hides the popup, with a delay before each of the two.
 */
namespace kwb.UI.Farm;

/// <summary>The chest at the end of a dig board. Each tap reveals whether its tier has gone up; then it opens.</summary>
public sealed class FarmGachaReward : Panel
{
    private const string Source = "Farm_Treasure_big_reward",
        Knock = "TresureFarmAnim";
    /// <summary>
    /// A longer tier list still plays to its end: taps past the last marker change the chest but
    /// mark nothing.
    /// </summary>
    private const int Markers = 4;

    /// <summary>Seconds from one step of the closing to the next.</summary>
    private const float ClosingStep = 1;

    /// <summary>The first three are where the boards' rarities start.</summary>
    private static readonly (string Name, string Key, Color Color)[] Tiers =
    [
        ("White", "FARM_COMMON", Color.Hex(0x7c8099)),
        ("Green", "FARM_GOOD", Color.Hex(0x5de825)),
        ("Blue", "FARM_BETTER", Color.Hex(0x33a7fe)),
        ("Purple", "FARM_EXCELLENT", Color.Hex(0xbf27e6)),
        ("Yellow", "FARM_EPIC", Color.Hex(0xffcf1b)),
        ("Red", "FARM_LEGENDARY", Color.Hex(0xfd3d5e)),
        ("Red2", "FARM_LEGENDARY_1", Color.Hex(0xfd3d5e)),
    ];

    public Button castAnimBtn = null!;
    public Animator animPlay = null!;
    public Image chest = null!,
        lightAuraEff = null!,
        lightAuraEff1 = null!,
        lightAuraEff2 = null!;
    public Label rarityTxt = null!,
        hint = null!;
    public List<FarmElementStatus> listFarmElementStatus = [];

    /// <summary>
    /// One tier name for each tap to come, matched against the names in Tiers.
    /// </summary>
    private List<string> listTier = [];
    private List<BaseRewardData> datasReward1 = [],
        datasReward2 = [];
    /// <summary>
    /// The tier reached so far, which the next tap is compared with.
    /// </summary>
    private string currentColor = "";
    private int numberPress;
    /// <summary>
    /// True from the opening of the chest until OnFrame has seen its rewards dismissed.
    /// </summary>
    private bool canOpenLast;

    private static ShowRewardItemsPanel Rewards => Lobby.showRewardItemsPanel;

    /// <param name="datas">What the rocks held.</param>
    /// <param name="datas2">What the chest holds.</param>
    public void InitData(
        List<string>? listTierData,
        List<BaseRewardData>? datas,
        List<BaseRewardData>? datas2,
        int rarity,
        int floorHidden
    )
    {
        (listTier, datasReward1, datasReward2) = (listTierData ?? [], datas ?? [], datas2 ?? []);
        (numberPress, canOpenLast, castAnimBtn.Interactable) = (0, false, true);
        // Rarities count from 1 and Tiers from 0, so rarity 2 starts the chest at Green. This also
        // sets currentColor, which the first tap is compared with.
        if (rarity is >= 1 and <= 3)
            ShowTier(Tiers[rarity - 1].Name);
        listFarmElementStatus.ForEach(marker => marker.SetDefault());
        ShowHint();
        Lobby.popupQueue.ShowGain(() =>
        {
            Node.BringToFront();
            Show();
        });
    }

    /// <summary>
    /// With rarity 1 and the tiers White, Green, the first tap finds White unchanged and marks a
    /// miss, the second finds Green and marks a tick, and the third opens the chest. An empty list
    /// opens it at the first tap.
    /// </summary>
    public void ClickSetColor()
    {
        if (numberPress >= listTier.Count)
        {
            // Stops further taps from opening the chest again; InitData enables the button for the
            // next chest.
            castAnimBtn.Interactable = false;
            hint.Node.Hide();
            Rewards.SetData(datasReward2, Source);
            canOpenLast = true;
            return;
        }
        var tier = listTier[numberPress];
        // The animator is switched off whenever its clip ends, so it has to be enabled before each
        // knock.
        animPlay.Enabled = true;
        animPlay.Restart(Knock);
        AudioManager.Instance.PlaySound(
            tier != currentColor ? SoundName.Open_Chest_Quality_Green : SoundName.Hidden_Treasure_Block_Open_Click
        );
        // The sound and the mark compare with the tier before this tap, so both must come ahead of
        // ShowTier, which overwrites currentColor. The increment comes after the marker is picked
        // and before ShowHint reads the new position.
        listFarmElementStatus.ElementAtOrDefault(numberPress++)?.Setstatus(tier != currentColor);
        ShowTier(tier);
        ShowHint();
    }

    public void ClaimLastRew()
    {
        // When the rocks held nothing, no empty reward list is shown, but the closing delay runs
        // all the same.
        if (datasReward1.Count > 0)
            Rewards.SetData(datasReward1, Source);
        this.StartDelayMethodRealTime(ClosingStep, CloseThisPopup);
    }

    public void CloseThisPopup() => Hide();

    protected override void OnFirstFrame() => castAnimBtn.AddListener(ClickSetColor);

    protected override void OnFrame()
    {
        // The rewards are tapped away by pointer, key or gamepad alike.
        if (!canOpenLast || Rewards.active)
            return;
        // Cleared before the delay starts, or every following frame would start another one.
        canOpenLast = false;
        this.StartDelayMethodRealTime(ClosingStep, ClaimLastRew);
    }

    /// <summary>
    /// Once the last tier has been revealed, numberPress equals the count and the hint changes from
    /// tapping to opening.
    /// </summary>
    private void ShowHint()
    {
        LOCHelper.SetLOCTextAndFontByKey(hint, numberPress < listTier.Count ? "FARM_TAP_CHEST" : "FARM_OPEN_CHEST");
        hint.Node.Show();
    }

    private void ShowTier(string name)
    {
        currentColor = name;
        // For an unknown name Array.Find returns a default tuple whose Name is null, so the
        // pattern fails and the former title, colour and picture stay. currentColor has changed by
        // then, so the next tap is still compared with the unknown name.
        if (Array.Find(Tiers, tier => tier.Name == name) is not (not null, var key, var color))
            return;
        (rarityTxt.Text, rarityTxt.Color, chest.Sprite) = (
            LOCHelper.GetLOCText(key),
            color,
            Art.Get($"Farm/Chest/{name}")
        );
        lightAuraEff.Color = lightAuraEff1.Color = lightAuraEff2.Color = color.WithAlpha(150 / 255f);
    }

    [Template("Popups/FarmGachaReward")]
    private static Node Build() =>
        Ui.Overlay<FarmGachaReward>(popup =>
            {
                // The clip finds its target by the name "Chest", which must match the name given
                // to the stack around the picture below.
                var knock = new Clip(Knock, 0.4f)
                    .Scale("Chest", 1, 0.86f, 1.18f, 1)
                    .Key("Chest", Channel.Rotation, 0, -9, 8, -4, 0);
                var markers = Ui.Row([.. Enumerable.Range(0, Markers).Select(_ => FarmElementStatus.Build())]);
                // Collected in row order, so a marker's index is the number of the tap it stands
                // for, counted from 0.
                popup.listFarmElementStatus = [.. markers.GetAllInChildren<FarmElementStatus>(true)];
                var stage = Ui.Stack(
                    900,
                    760,
                    Ui.Glow(1000).As(out popup.lightAuraEff),
                    Ui.Rays(900).As(out popup.lightAuraEff1),
                    Ui.Glow(560).As(out popup.lightAuraEff2),
                    Ui.Stack(480, 480, Ui.Icon(out popup.chest, "Farm/Chest/White", 480).Named("Chest"))
                        .With(
                            new Animator
                            {
                                Clips = new(knock),
                                RealTime = true,
                                Enabled = false,
                            },
                            out popup.animPlay
                        )
                        .With(new FarmAnimationController()),
                    Ui.Surface("Lid", "Ui/Plate", Color.White.WithAlpha(0))
                        .Size(560, 560)
                        .Clickable(out popup.castAnimBtn)
                        .Means(Role.Onward)
                );
                popup.gamepadDefaultSelectable = popup.castAnimBtn;
                return Ui.Layer(
                    Ui.Column(
                            Ui.Title(out popup.rarityTxt).TextScale(1.3f),
                            stage,
                            markers,
                            Ui.Stack(900, 140, Ui.Body(out popup.hint).Light().Pulsing())
                        )
                        .At(Spot.Centre)
                );
            })
            .OnDarkGround();
}

/*
 * Shows the worn parts in their slots with the summed attack and health, and leads to the stock,
 * the merges and the popups. LoadDataTechPart redraws all of this from the profile; the popups and
 * the merge panel call it after their requests, so the screen does not follow a change by itself.
 * Equip sends the request for whichever popup the part was chosen in. Build creates the nested
 * panels and links them, and OnCreate then ties the buttons to them.
 */
using kwb.UI.TechPart.Merge;

namespace kwb;

/// <summary>The six parts that the hero wears and what they add up to, with the ways to the list and the merges.</summary>
public sealed class TechPartPanel : CompanionScreen
{
    /// <summary>
    /// Time for one full turn of the circle behind the hero: 360 / 6.8 is about 53 degrees a
    /// second.
    /// </summary>
    private const float TurnSeconds = 6.8f;

    public List<TechPartSlot> slots = [];
    public Label atkTechPartText = null!,
        hpTechPartText = null!;
    public Button mergeBtn = null!,
        myPartBtn = null!;
    public Node mergeBadge = null!;
    public EquipGadgetPopup equipGadgetPopup = null!;
    public MergeGadgetPanel mergeGadgetPanel = null!;
    public MyPartPanel myPartPanel = null!;

    /// <summary>Stands beside the sockets in a wide window, in place of <see cref="myPartPanel"/>.</summary>
    public TechPartStock stock = null!;
    public Node stockCard = null!;
    public TechPartInfoPopup techPartInfoPopup = null!;

    public static TechPartPanel Instance => Lobby.techPartPanel;

    public override void Show()
    {
        base.Show();
        // Raises the filter's Chosen signal, through which the stock loads its tiles.
        stock.filter.Choose(TechParts.AnyType);
        Arrange();
        // Asks only while no catalogue is kept. Until it has come, TechParts.Entry gives null, and
        // merge previews have no next rarity to show.
        TechParts.FetchCatalogue();
        LoadDataSkill();
    }

    public void LoadDataTechPart()
    {
        // Worn searches the owned parts anew at each read, so it is read once for the slots and
        // both sums.
        var worn = TechParts.Worn;
        slots.ForEach(slot => slot.Set(worn[slot.index]));
        // Empty slots add 0. Both sums run over all the worn parts, whatever their type, so a part
        // that has both bonuses counts in each.
        atkTechPartText.Text = $"{worn.Sum(part => part?.bonusAtk ?? 0)}";
        hpTechPartText.Text = $"{worn.Sum(part => part?.bonusHP ?? 0)}";
        mergeBadge.SetActive(TechParts.HasMerge);
        // A stock that is not on screen is skipped; it is loaded when its panel opens or Arrange
        // brings it into view.
        foreach (var shown in (TechPartStock[])[stock, myPartPanel.stock])
            if (shown.Node.IsActive)
                shown.LoadGadget();
    }

    /// <summary>Puts a part into a slot, and closes the popup in which it was chosen.</summary>
    public void Equip(Panel popup, Gadget part, int slot, Action failed) =>
        popup.SendChange<LoginDataResponse>(
            (done, fail) =>
                Protocol_Set.Protocol_EquipGadget_Request(TechPartRules.SlotKeys[slot], part._id, done, fail),
            _ =>
            {
                // Counted on success only, so a refused request leaves the wear counters alone.
                CountWearing(part);
                popup.Hide();
                LoadDataTechPart();
            },
            () =>
            {
                // The caller decides what becomes of its popup on failure; the redraw then brings
                // back what the profile holds.
                failed();
                LoadDataTechPart();
            }
        );

    protected override void OnCreate()
    {
        base.OnCreate();
        // The listener is bound to the panel that the field holds now, so Build must have assigned
        // the nested panels before this runs.
        mergeBtn.AddListener(mergeGadgetPanel.Show);
        myPartBtn.AddListener(myPartPanel.Show);
    }

    protected override void Arrange()
    {
        // Switched before the load below, because LoadDataTechPart passes over a stock that is not
        // active.
        stockCard.SetActive(IsWide);
        myPartBtn.Node.SetActive(!IsWide);
        LoadDataTechPart();
    }

    protected override void OnClosed()
    {
        // The gear screen is reloaded only if it is active, as the parts may have changed while
        // this screen was open.
        if (Lobby.equipmentPanel is { active: true } gear)
            gear.OnLoadData(true);
    }

    /// <summary>
    /// Counts a part once for as long as tempGadgetData lists it; taking it off in
    /// TechPartInfoPopup removes it there, and the next wearing counts again. The counter's key is
    /// the itemID, so two parts of the same item share one counter.
    /// </summary>
    private static void CountWearing(Gadget part)
    {
        if (CRMManager.tempGadgetData.Exists(counted => counted._id == part._id))
            return;
        CRMManager.tempGadgetData.Add(part);
        var counter = $"WEAR_TIMES_GADGET_{part.itemID}";
        CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.WEAR_GADGET_TYPE] = part.itemType;
        CRMManager.Count(CRMTriggerConditionEnum.WEAR_TIMES, counter);
    }

    /// <summary>Renews the kept copy of the skill table for the next start; the table in use stays.</summary>
    private static void LoadDataSkill() =>
        DataFileCache.LoadTable<object>(GameDataManager.gameVersionData, "skill", _ => { });

    [Template("Popups/TechPartPanel")]
    private static Node Build() =>
        Build<TechPartPanel>(panel =>
        {
            var cards = new Node[TechPartRules.SlotKeys.Count];
            // Each call also writes its card into cards. Select is lazy, so ToArray is needed to
            // run the calls before the grid below reads the cards.
            var sockets = cards.Select((_, index) => TechPartSlot.Build(index, out cards[index])).ToArray();
            panel.slots = [.. sockets.Select(socket => socket.Require<TechPartSlot>())];
            // The grid fills row by row, so the order 0, 3, 1, 4, 2, 5 puts cards 0 to 2 in the
            // left column and 3 to 5 in the right, matching the sockets on the bench. The merge
            // panel must be nested before its two result panels, because those are stored in its
            // fields.
            return Ui.Layer(
                Ui.Column(
                        Ui.Column(
                                Ui.Column(
                                        panel.Bench(sockets),
                                        Ui.Grid(2, 512, 206, cards[0], cards[3], cards[1], cards[4], cards[2], cards[5])
                                            .Gap(12)
                                    )
                                    .Gap(12),
                                panel.stockCard = Ui.Card(Ui.Heading("PART_MINE"), TechPartStock.Build(out panel.stock))
                                    .Tall()
                                    .Hidden()
                            )
                            .Align(Spot.Top)
                            .InLanes()
                            .Tall(),
                        Ui.Row(
                            Ui.BackButton(out panel.closeButton, 120),
                            Ui.Spacer().Height(0),
                            Ui.Button(out panel.myPartBtn, "PART_MINE"),
                            Ui.Button(out panel.mergeBtn, "PART_MERGE", Tone.Accent)
                                .With(Ui.Badge(out panel.mergeBadge, News.Choice))
                        )
                    )
                    .Gap(12)
                    .Fill(),
                Nested(MyPartPanel.Build(), out panel.myPartPanel),
                Nested(MergeGadgetPanel.Build(), out panel.mergeGadgetPanel),
                Nested(MergeGadgetSuccessPanel.Build(), out panel.mergeGadgetPanel.mergeGadgetSuccessPanel),
                Nested(MergeAllTechPartSuccessPanel.Build(), out panel.mergeGadgetPanel.mergeAllTechPartSuccessPanel),
                Nested(TechPartInfoPopup.Build(), out panel.techPartInfoPopup),
                Nested(EquipGadgetPopup.Build(), out panel.equipGadgetPopup)
            );
        });

    /// <summary>
    /// Takes exactly the first six sockets: 0 to 2 stand on the left and 3 to 5 on the right. Fewer
    /// than six would make AsSpan throw.
    /// </summary>
    private Node Bench(Node[] sockets) =>
        Ui.Stack(
            1040,
            790,
            Ui.Surface("Workshop", "TechParts/Workshop", Color.White).Size(1040, 730).At(Spot.Bottom),
            Ui.Icon("TechParts/Circle", 520).Spinning(360 / TurnSeconds).At(Spot.Centre, 0, -20),
            Ui.Icon("Equipments/HeroPreview", 340).At(Spot.Centre, 0, -20),
            Ui.Column(sockets.AsSpan(0, 3)).Gap(20).At(Spot.Left, 56, -56),
            Ui.Column(sockets.AsSpan(3, 3)).Gap(20).At(Spot.Right, -56, -56),
            Ui.Ribbon("PART_TITLE", Tone.Primary).At(Spot.Top),
            Ui.Row(Ui.Pill(out atkTechPartText, "Icons/Sword"), Ui.Pill(out hpTechPartText, "Icons/Heart"))
                .Gap(40)
                .At(Spot.Bottom, 0, 32)
        );
}

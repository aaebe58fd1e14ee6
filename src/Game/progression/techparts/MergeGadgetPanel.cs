/*
 * Lets the player merge owned tech parts, either one chosen group or all that can be merged. Each
 * reset goes through the filter: Choose raises Chosen, and Clear then empties the sockets and
 * lists the tiles anew. A first tap on a tile previews the result and starts Gather, the coroutine
 * that picks the group and decides whether the merge button appears. Both merge buttons end in
 * Send, which redraws this panel and TechPartPanel whether the request succeeds or fails, and on
 * success hands the outcome to ShowResults.
 */
using kwb.UI.TechPart.Merge;

namespace kwb;

/// <summary>A tapped part gathers two more like it, and the three become one of the next rarity.</summary>
public sealed class MergeGadgetPanel : Panel
{
    /// <summary>
    /// The wait is counted from the start of the flight, so the group is settled 0.8 - 0.4 = 0.4
    /// seconds after the tapped part has landed.
    /// </summary>
    private const float FlightSeconds = 0.4f,
        GatherSeconds = 0.8f;

    public ItemTechPart gadgetUpLevel = null!;
    /// <summary>
    /// Ingredient fills this list in step with lightOB, so one index means the same socket in both.
    /// Its count is also the size of a full group.
    /// </summary>
    public List<ItemTechPart> slotSelected = [];
    public List<Node> lightOB = [];
    public Node chooseTextOb = null!,
        descriptionOb = null!,
        contentGadget = null!,
        noneHint = null!;
    public Label nameText = null!,
        currentValueText = null!,
        newValueText = null!,
        valueText = null!;
    public TechPartFilter filter = null!;
    public Button mergeBtn = null!,
        mergeAllBtn = null!;
    /// <summary>
    /// Assigned by TechPartPanel.Build, like the next field, and not by Build below.
    /// </summary>
    public MergeGadgetSuccessPanel mergeGadgetSuccessPanel = null!;
    public MergeAllTechPartSuccessPanel mergeAllTechPartSuccessPanel = null!;

    private Gadget? gadgetSelected;

    /// <summary>The group to merge, the tapped part first.</summary>
    private List<Gadget> gadgetsSelected = [];
    private Routine? gathering;

    public List<ItemTechPart> Tiles { get; private set; } = [];

    public override void Show()
    {
        base.Show();
        ShowMergeGadgetPanel();
    }

    public void ShowMergeGadgetPanel() => filter.Choose(TechParts.AnyType);

    public void MergeGadget() =>
        Send((done, failed) => Protocol_Set.Protocol_MergeGadget_Request(gadgetsSelected, done, failed), isAll: false);

    public void MergeAllGadget() => Send(Protocol_Set.Protocol_MergeAllGadget_Request, isAll: true);

    protected override void OnCreate()
    {
        base.OnCreate();
        filter.Chosen.Add(Clear);
        mergeBtn.AddListener(MergeGadget);
        mergeAllBtn.AddListener(MergeAllGadget);
    }

    /// <summary>Forgets the chosen part with its group, and lists what the filter lets through.</summary>
    private void Clear()
    {
        // Stopped before the choice is forgotten: a Gather left running would fill the sockets and
        // lock the new tiles for a part that is no longer chosen.
        gathering?.Stop();
        (gadgetSelected, gadgetsSelected) = (null, []);
        chooseTextOb.Show();
        descriptionOb.Hide();
        gadgetUpLevel.Hide();
        slotSelected.ForEach(slot => slot.Hide());
        lightOB.ForEach(light => light.Hide());
        mergeBtn.Hide();
        // HasMerge looks at the whole stock, so a filter that hides the mergeable parts does not
        // disable this button.
        mergeAllBtn.SetUsable(TechParts.HasMerge, "PART_MERGE_ALL_NONE");
        Tiles = contentGadget.ShowEach(
            TechParts.OfType(filter.Type).Where(part => part.current_rarity < TechPartRules.Finest),
            (ItemTechPart tile, Gadget part) =>
            {
                tile.SetDataTechPart(part, SetGadgetSelect);
                tile.notiOb.SetActive(part.IsMergeable);
                tile.equippedOb.SetActive(part.IsWorn);
            }
        );
        // The list can be empty for two reasons: the parts of this type are all of the finest
        // rarity, or there are none of this type.
        noneHint.Says(TechParts.OfType(filter.Type).Any() ? "PART_MERGE_ALL_NONE" : "PART_NONE").SetActive(Tiles is []);
    }

    /// <summary>
    /// The first tap chooses. A later tap on an unlocked tile of the same item and rarity drops the
    /// choice and sets the filter back to all types; other later taps do nothing.
    /// </summary>
    private void SetGadgetSelect(ItemTechPart tile)
    {
        var part = tile.thisGadget;
        if (gadgetSelected is null)
        {
            gadgetSelected = part;
            Preview(part);
            mergeAllBtn.SetUsable(false, "PART_MERGE_ALL_BUSY");
            gathering = Run(Gather(part, tile.Position));
        }
        else if (gadgetSelected.IsLike(part) && !tile.lockOb.ActiveSelf)
            ShowMergeGadgetPanel();
    }

    private void Preview(Gadget part)
    {
        // Null while the catalogue has not come or where it lacks the entry. The new figure and
        // the gain then read empty, and the upgraded tile is hidden.
        var next = TechParts.Entry(part.itemID, part.current_rarity + 1);
        chooseTextOb.Hide();
        descriptionOb.Show();
        (nameText.Text, currentValueText.Text) = (part.Name, part.StatText);
        (newValueText.Text, valueText.Text) = ($"{next?.Bonus}", next?.Gain ?? "");
        gadgetUpLevel.Node.SetActive(next is not null);
        if (next is not null)
            gadgetUpLevel.SetDataTechPart(next);
    }

    private IEnumerator<Wait> Gather(Gadget part, Vector2 from)
    {
        FillSlot(0, part, isOwned: true);
        var first = slotSelected[0].Node;
        // A flight from an earlier choice may still be under way, and would pull the tile away
        // from its new start.
        first.CancelTweens();
        first.Position = from;
        first.MoveLocalTo(Vector2.Zero, FlightSeconds).Eased(Ease.OutQuad).InRealTime();
        yield return Wait.RealSeconds(GatherSeconds);

        // The tapped part leads and is skipped among its likes, so that it is not counted twice.
        // Worn parts can be drawn in too. With three sockets and five alike, the group is the
        // tapped part and 2 others; with two alike it has 2 members, the last socket shows a lock
        // and the merge button stays hidden.
        gadgetsSelected = [part, .. part.Alike.Where(other => other._id != part._id).Take(slotSelected.Count - 1)];
        foreach (var tile in Tiles)
        {
            var isInGroup = gadgetsSelected.Exists(member => member._id == tile.thisGadget._id);
            tile.selectedOb.SetActive(isInGroup);
            // Like parts beyond a full group are locked as well, so a tap on them does not drop
            // the choice.
            tile.lockOb.SetActive(!isInGroup);
            tile.notiOb.Hide();
        }
        for (var slot = 1; slot < slotSelected.Count; slot++)
            FillSlot(slot, part, isOwned: slot < gadgetsSelected.Count);
        mergeBtn.Node.SetActive(gadgetsSelected.Count == slotSelected.Count);
    }

    private void FillSlot(int slot, Gadget part, bool isOwned)
    {
        slotSelected[slot].SetDataTechPart(part);
        slotSelected[slot].lockOb.SetActive(!isOwned);
        slotSelected[slot].Show();
        lightOB[slot].SetActive(isOwned);
    }

    private void Send(Changes.Request<MergeGadgetsDataResponse> request, bool isAll)
    {
        // Owned hands out the profile's own list, so the comparison by _id below needs the answer
        // to bring a new list; one changed in place would leave merged empty.
        var before = TechParts.Owned;
        this.SendChange(
            request,
            answer =>
            {
                // This empties gadgetsSelected, which is why merged is worked out from the earlier
                // list and not from the selection.
                Redraw();
                var merged = before.FindAll(part => !TechParts.Owned.Exists(left => left._id == part._id));
                ShowResults(merged, answer.data.gadgetsData ?? [], isAll);
            },
            Redraw
        );

        void Redraw()
        {
            ShowMergeGadgetPanel();
            TechPartPanel.Instance.LoadDataTechPart();
        }
    }

    private void ShowResults(List<Gadget> merged, List<Gadget> made, bool isAll)
    {
        // Max throws on an empty sequence of enum values; the appended Normal gives a result even
        // when no part was made.
        var highest = made.Select(part => part.current_rarity).Append(Rarity.Normal).Max();
        // Recorded ahead of the check below, so a merge counts even if the panel was closed before
        // the answer came.
        MergeTriggers.Record(isAll, MergeTriggers.TechPart, highest);
        if (!Node.IsActive)
            return;
        if (!isAll && made is [var only])
            mergeGadgetSuccessPanel.ShowMergeSuccess(only);
        else
            mergeAllTechPartSuccessPanel.SetData(merged, made, highest);
    }

    public static Node Build() =>
        Ui.Popup<MergeGadgetPanel>(
            "PART_MERGE",
            panel =>
                Ui.Column(
                        panel.Anvil(),
                        TechPartFilter.Build(out panel.filter),
                        TechPartStock.Shelf(out panel.contentGadget, out panel.noneHint, 500),
                        Ui.Row(
                            Ui.Button(out panel.mergeAllBtn, "PART_MERGE_ALL"),
                            Ui.Button(out panel.mergeBtn, "PART_MERGE", Tone.Confirm)
                        )
                    )
                    .Gap(16),
            columns: 2
        );

    private Node Anvil() =>
        Ui.Card(
                Tone.Dark,
                Ui.Row(
                    Socket(200, ItemTechPart.Build(out gadgetUpLevel, 200)),
                    chooseTextOb = Ui.Body("PART_MERGE_HINT").Light().Left(),
                    descriptionOb = Ui.Column(
                            Ui.Number(out nameText).TextScale(1.15f).Left(),
                            Ui.Row(
                                    Ui.Number(out currentValueText),
                                    Ui.Icon("Icons/ArrowRight", 48),
                                    Ui.Number(out newValueText).Tinted(Tone.Confirm)
                                )
                                .Gap(12)
                                .Align(Spot.Left),
                            Ui.Small(out valueText).Light().Left()
                        )
                        .Gap(4)
                ),
                Ui.Row([.. Enumerable.Range(0, TechPartRules.PartsInAMerge).Select(_ => Ingredient())]).Gap(56)
            )
            .Gap(Theme.Gap)
            .InLanes();

    private Node Ingredient()
    {
        var (light, tile) = (Ui.Glow(240), ItemTechPart.Build(out var part));
        lightOB.Add(light);
        slotSelected.Add(part);
        return Ui.Stack(ItemTechPart.Size, ItemTechPart.Size, light, Socket(ItemTechPart.Size, tile));
    }

    private static Node Socket(float size, Node tile) => Ui.Icon("TechParts/Socket", size).With(tile);
}

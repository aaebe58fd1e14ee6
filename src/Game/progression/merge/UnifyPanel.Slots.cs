/*
 * Moves tiles from the grid into the slots and back out. OnSelectItem takes the first pick as the
 * target, whose rule sets numberRequire, and later picks as ingredients, while OnSelectMaterial
 * fills ingredient slots only. A slot is Locked while empty, Picked while something flies to it
 * and Available once filled; FreeSlot and IsReady go by that state and by whether there is a
 * target. Fly marks the slot at take-off, and its arrival callback fills it and updates the merge
 * button. HideMergeItems calls the whole merge off and returns to browsing.
 */
namespace kwb.UI;

// Choosing the target, and filling and emptying its slots.
public sealed partial class UnifyPanel
{
    private const float FlightSeconds = 0.2f;
    private const string PREFIX_ANIMATION_SHOW_MERGE_ITEMS = "ShowMergeItems",
        PREFIX_ANIMATION_HIDE_MERGE_ITEMS = "HideMergeItems";

    /// <summary>The target's slot, then those of up to two ingredients.</summary>
    public List<UnifyItem> slots = [];

    /// <summary>The tiles that fly to a slot, and the one that shows the result.</summary>
    public UnifyItem unifyItemPref = null!,
        levelUpItem = null!;
    public UnifyMaterial unifyMaterialPref = null!;
    public MergeGains descriptionGroup = null!;
    public Label requireTxt = null!;

    /// <summary>The forge with a target in it, and without.</summary>
    public Node busyForge = null!,
        idleForge = null!;

    public Image forge = null!;

    /// <summary>Turns one forge into the other.</summary>
    public Animator animator = null!;

    /// <summary>
    /// Null while browsing. numberRequire keeps its last value after the target is gone, so it
    /// means something only while this is set.
    /// </summary>
    private EquipmentData? targetMergeData;
    private int numberRequire;
    /// <summary>
    /// An item and a material can be in the air at the same time, each with its own flying tile.
    /// </summary>
    private Tween? itemFlight,
        materialFlight;

    public bool IsFirstItemSelected => targetMergeData is not null;

    /// <summary>The slots that the chosen target uses.</summary>
    private List<UnifyItem> targetUnify => slots[..(1 + numberRequire)];
    /// <summary>
    /// Without a target no slot is free, which is how the first pick gets past this to become the
    /// target in OnSelectItem.
    /// </summary>
    private UnifyItem? FreeSlot =>
        IsFirstItemSelected ? targetUnify.Find(slot => slot.State == UnifyItemState.Locked) : null;
    /// <summary>
    /// A slot with something still on its way is Picked, so the merge has to wait for the arrival.
    /// </summary>
    private bool IsReady =>
        IsFirstItemSelected && targetUnify.TrueForAll(slot => slot.State == UnifyItemState.Available);
    /// <summary>
    /// The flying tile is shown for an item's flight and hidden at its end, so its visibility tells
    /// whether one is in the air.
    /// </summary>
    private bool isAllowPickItem => !unifyItemPref.Node.ActiveSelf && !this.IsSending;

    /// <summary>Takes a tile of the grid for the target, or for the next ingredient; false if it has no place.</summary>
    public bool OnSelectItem(UnifyItem tile)
    {
        var item = tile.Data!;
        if (!isAllowPickItem)
            return false;
        if (FreeSlot is { } slot)
        {
            // Remembered so that SetDataDefault can untick the grid's tile when the slot is
            // emptied.
            slot.fakeItemTarget = tile;
            FlyItem(tile, slot, () => slot.SetData(item));
            return true;
        }
        // With a target chosen, coming here means that no slot is free. Without one, an item that
        // has no rule cannot be a target.
        if (IsFirstItemSelected || MergeRules.RuleFor(item) is not { } rule)
            return false;
        // The slots are set out before the flight starts, since the flight aims at the frame of
        // slots[0].
        LoadTargetMerges(item, rule);
        FlyItem(tile, slots[0], () => OnTargetArrived(item, rule));
        return true;
    }

    public bool OnSelectMaterial(UnifyMaterial tile)
    {
        if (FreeSlot is not { } slot)
            return false;
        // Materials share one flying tile, so an earlier flight must be finished before SetData
        // gives the tile to the next. Items instead refuse a second pick during a flight.
        if (materialFlight is { IsRunning: true })
            materialFlight.Complete();
        slot.fakeMaterial = tile;
        unifyMaterialPref.SetData(tile.Data!);
        materialFlight = Fly(unifyMaterialPref, tile, slot, () => slot.OnSelectMaterial(tile));
        return true;
    }

    /// <summary>A filled slot was tapped. Without its target the whole merge is off.</summary>
    public void OnEmptySlot(UnifyItem slot)
    {
        if (this.IsSending)
            return;
        AudioManager.Instance.PlaySound(SoundName.Equip_Unwear);
        if (slot == slots[0])
            HideMergeItems();
        else
            slot.SetDataDefault();
        // After the target is removed this hides both merge buttons; after an ingredient is
        // removed it brings back the grey one.
        ShowMergeButton(false);
    }

    public void HideMergeItems()
    {
        // Flights end first, or a late arrival would fill a slot of a merge that is already called
        // off.
        EndFlights();
        // Reloading while nothing is chosen also comes through here and should not replay the
        // animation.
        if (IsFirstItemSelected)
            animator.Restart(PREFIX_ANIMATION_HIDE_MERGE_ITEMS);
        targetMergeData = null;
        slots.ForEach(slot => slot.Clear());
        // Comes before ShowForge and LoadUnifyItems, which read mergeableExilentItems and
        // mergeAbleDatas from the rules.
        rules.IsMergeAble();
        ShowForge();
        LoadUnifyItems();
    }

    /// <summary>
    /// The count is kept between 1 and the number of ingredient slots: with three slots, a rule
    /// that asks for 0 gives 1, and one that asks for 5 gives 2.
    /// </summary>
    private void LoadTargetMerges(EquipmentData target, ConfigMergeRule rule)
    {
        (targetMergeData, numberRequire) = (target, Math.Clamp(rule.requireItemCount, 1, slots.Count - 1));
        foreach (var (index, slot) in slots.Index())
        {
            slot.Node.Parent!.SetActive(index <= numberRequire);
            // Until the target lands, no slot counts as empty, so FreeSlot finds none and a
            // material tapped during the flight is refused. OnTargetArrived then locks the
            // ingredient slots, which opens them for picks.
            slot.State = UnifyItemState.Picked;
        }
        var rarity = rule.itemRariryRequire;
        requireTxt.Text = LOCHelper.Format(
            "MERGE_REQUIREMENT",
            LOCHelper.GetLOCText("MENU_EQUIP_REQUIRED_MATERIALS"),
            numberRequire,
            EquipmentRarityHelper.GetRichTextWithRarity(rarity)
        );
        levelUpItem.Clear();
        descriptionGroup.Hide();
        ShowForge();
        animator.Restart(PREFIX_ANIMATION_SHOW_MERGE_ITEMS);
    }

    private void ShowForge()
    {
        busyForge.SetActive(IsFirstItemSelected);
        idleForge.SetActive(!IsFirstItemSelected);
        FitForge();
        sortBtn.Node.SetActive(!IsFirstItemSelected);
        mergeAllBtn.Node.SetActive(!IsFirstItemSelected);
        mergeAllBtn.SetUsable(rules.mergeableExilentItems, rules.MergeAllRefusal);
        sortPanel.Hide();
        ShowMergeButton(false);
    }

    private void FitForge()
    {
        var isWide = page.Columns > 1;
        forge.Sprite = Art.Get(isWide ? "Loadout/SmithyHall" : "Loadout/Smithy");
        // A target always gives 940. While idle in a wide window, 31 items give 600 and 30 still
        // give 760.
        forge.Node.Height(
            IsFirstItemSelected ? BusyHeight
            : isWide && rules.Items.Count > FewItems ? LowHeight
            : IdleHeight
        );
    }

    /// <summary>A grey button keeps the place while slots are empty.</summary>
    private void ShowMergeButton(bool isReady)
    {
        mergeBtn.Node.SetActive(isReady);
        unreadyBtn.SetUsable(false, "MERGE_UNREADY");
        unreadyBtn.Node.SetActive(IsFirstItemSelected && !isReady);
    }

    private void OnTargetArrived(EquipmentData target, ConfigMergeRule rule)
    {
        slots[0].SetData(target);
        // This SetData draws a placeholder and ends in SetDataDefault, which sets the slot to
        // Locked, the state that FreeSlot looks for.
        for (var index = 1; index <= numberRequire; index++)
            slots[index]
                .SetData(target, rule.itemRariryRequire, MergeRules.CheckAlikeItem(index, rule.numberItemRequire));

        var next = new MergePreview(target);
        levelUpItem.SetData(next.Item);
        // SetData may have marked the result as Locked by the rules for grid tiles. Setting it to
        // Available takes the veil off the preview.
        levelUpItem.UnPick();
        descriptionGroup.SetData(target, next);
        descriptionGroup.Show();
        LoadUnifyItemsAfterSelect(target, rule.itemRariryRequire, rule.numberItemRequire != 0);
    }

    private void FlyItem(UnifyItem tile, UnifyItem slot, Action arrived)
    {
        unifyItemPref.SetData(tile.Data!);
        itemFlight = Fly(unifyItemPref, tile, slot, arrived);
    }

    /// <summary>The slot is taken from the start, so that a second pick goes to the next one.</summary>
    private Tween Fly(Component flier, Component from, UnifyItem slot, Action arrived)
    {
        AudioManager.Instance.PlaySound(SoundName.Equip_Wear);
        slot.State = UnifyItemState.Picked;
        var start = flier.Position = from.Position;
        // The slots are laid out anew as a target is chosen.
        return Tween
            .Value(
                0f,
                1f,
                FlightSeconds,
                part => flier.Position = Vector2.Lerp(start, slot.Node.Parent!.Position, part)
            )
            .For(flier.Node)
            .InRealTime()
            .OnComplete(() =>
            {
                flier.Hide();
                arrived();
                // Asked only after arrived, which turns the slot from Picked to Available. When a
                // target lands, its ingredient slots are still empty, so the button stays grey.
                ShowMergeButton(IsReady);
            });
    }

    private void EndFlights()
    {
        itemFlight?.Cancel();
        materialFlight?.Cancel();
        // More than tidying up: isAllowPickItem refuses picks for as long as this tile is shown.
        unifyItemPref.Hide();
        unifyMaterialPref.Hide();
    }
}

/*
 * Fills the item popup from a tile and carries out what its buttons ask for. SetData copies the
 * tile's data into the popup's own tile, and the later steps read it back through Item. A level-up
 * goes to the server through LevelUp, and OnRefreshItem then updates the grid and calls SetData
 * again with the new tile. Hide reloads the gear screen if such an answer came while the popup was
 * open, whereas Close drops that reload.
 */
namespace kwb.UI;

/// <summary>One item in detail: its stat, its effects and the price of its next level, and what can be done with it.</summary>
public sealed partial class EquipmentLevelUpPopup : Panel, IBuildingTabScreen
{
    /// <summary>
    /// The pulse grows for 0.15 s and shrinks for 0.15 s, so at normal game speed the flash, due
    /// after 0.2 s, starts while the tile is shrinking.
    /// </summary>
    private const float FlashDelay = 0.2f,
        PulseSeconds = 0.15f;

    public Button equipBtn = null!,
        levelUpBtn = null!,
        maxLevelBtn = null!,
        downBtn = null!;
    public Label rarityTxt = null!,
        itemNameTxt = null!,
        itemDescriptionTxt = null!,
        levelTxt = null!,
        goldRequireTxt = null!,
        designRequireTxt = null!,
        mainStatTxt = null!,
        equipTxt = null!,
        powerTxt = null!,
        typeText = null!;
    public EquipmentItem _equipmentItem = null!;
    public Node atkImg = null!,
        hpImg = null!;
    public Image rarityImg = null!,
        designTypeImg = null!;

    /// <summary>The price of the next level, and the mark in its place when there is none.</summary>
    public Node designObject = null!,
        textLevelMax = null!;
    public List<EquipmentSkillDescription> _skillDescriptions = [];

    /// <summary>The two flashes of a level-up.</summary>
    public Animator big = null!,
        small = null!;

    /// <summary>
    /// onChanged is set when a level-up is answered and makes Hide reload the gear screen.
    /// showOnlyInformation marks a preview, which offers no levels; SetData and Hide clear it.
    /// </summary>
    private bool onChanged,
        showOnlyInformation;

    /// <summary>The popup's own copy. A tile of the grid would not do: a level-up sorts the grid anew.</summary>
    private EquipmentData Item => _equipmentItem.Data!;

    private static EquipmentPanel Screen => Lobby.equipmentPanel;

    /// <param name="show">False refreshes the open popup.</param>
    /// <param name="checkLevelUp">Celebrates a level-up.</param>
    public void SetData(EquipmentItem item, bool show, bool checkLevelUp)
    {
        // This must come first: it fills the popup's own tile, and each later use of Item reads
        // from there.
        Describe(item.Data!, checkInfo: !Screen.IsEquipedItem(item));
        showOnlyInformation = false;
        // Shown if there is either a level refund or a merge to undo. The list pattern is false
        // for null as well as for an empty list.
        downBtn.Node.SetActive(Item.levelDownReward is [_, ..] || Item.IsAllowDowngrade());
        equipBtn.Show();
        var isWorn = Screen.IsEquipedItem(item);
        LOCHelper.SetLOCTextByKey(equipTxt, isWorn ? "MENU_EQUIP_UNEQUIP" : "MENU_EQUIP_EQUIP");
        equipBtn.SetTone(isWorn ? Tone.Neutral : Tone.Accent);
        if (isWorn)
            equipBtn.Role = Role.Loss;
        ShowPrice();
        CheckInteractiveLevelUpButton();
        if (show)
            Open();
        else
            Tween
                .Sequence(_equipmentItem.Node)
                .Then(_equipmentItem.Node.ScaleTo(1.25f, PulseSeconds))
                .Then(_equipmentItem.Node.ScaleTo(1.1f, PulseSeconds));
        if (checkLevelUp)
            this.StartDelayMethodRealTime(FlashDelay, Flash);
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    /// <summary>Buildings are levelled with fragments, in a popup of their own.</summary>
    public bool CheckInteractiveLevelUpButton()
    {
        // Gear at level 5 of 10 gets the buttons and the price, and at 10 of 10 the mark instead.
        // A building or a preview gets neither. The result tells only whether a next level exists,
        // so a building at 5 of 10 still returns true.
        var (levelsHere, hasNext) = (
            !showOnlyInformation && !Item.equipmentType.IsBuilding,
            Item.currentLevel < Item.maxLevel
        );
        foreach (var part in (Node[])[levelUpBtn.Node, maxLevelBtn.Node, designObject])
            part.SetActive(levelsHere && hasNext);
        textLevelMax.SetActive(levelsHere && !hasNext);
        return hasNext;
    }

    /// <summary>If something is lacking, gives way to the popup that says so.</summary>
    public bool IsValidPrice()
    {
        // Finds the first line that costs more than is held, so holding exactly the price is
        // enough. If several are lacking, only the first is reported.
        if (Item.levelUpPrice.Find(line => line.value > HoldingOf(line)) is not { } lacking)
            return true;
        Close();
        Lobby.shopInsufficientPopup.SetData(lacking, lacking.type == ResourceType.Design ? Item : null);
        return false;
    }

    public void OnEquipItem()
    {
        // The gear screen works with its own tiles, so the popup's copy is traded for the grid's
        // by id. If there is none, nothing is equipped, but the tutorial still moves on and the
        // popup closes.
        if (Screen.TileOf(Item.dataId) is { } tile)
        {
            if (Item.equipmentType.IsBuilding)
                Screen.OnSelectItemAddon(tile);
            else
                Screen.OnSelectItem(tile);
        }
        Lobby.uiTutorial.NextStep();
        Close();
    }

    public void OnLevelUpItem() => LevelUp(Protocol_Set.Protocol_LevelUpEquipment_Request);

    public void OnMaxLevelItem() => LevelUp(Protocol_Set.Protocol_LevelUpMaxEquipment_Request);

    public void OnDownItem()
    {
        // An item with merges to undo, or a building, goes to the popup with tabs. Other gear has
        // only levels to give back and gets the plain one.
        if (Item.IsAllowDowngrade() || Item.equipmentType.IsBuilding)
            Lobby.restoreEquipmentPopup.SetData(_equipmentItem, Item.equipmentType.IsBuilding);
        else
            Lobby.equipmentLevelDownPopup.SetData(_equipmentItem);
    }

    /// <summary>Hides the popup without reloading the gear screen.</summary>
    public void Close()
    {
        // Cleared before Hide, which would otherwise reload the gear screen.
        onChanged = false;
        Hide();
    }

    public override void Hide()
    {
        if (onChanged)
            Screen.OnLoadData(false);
        onChanged = showOnlyInformation = false;
        base.Hide();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        equipBtn.AddListener(OnEquipItem);
        levelUpBtn.AddListener(OnLevelUpItem);
        maxLevelBtn.AddListener(OnMaxLevelItem);
        downBtn.AddListener(OnDownItem);
    }

    private void LevelUp(Action<string, Action<LoginDataResponse>, Action> request)
    {
        // Kept from before the request, to recognise the item and compare its level afterwards.
        // This relies on the refreshed tile holding another EquipmentData: if this one were
        // altered in place, no rise could be seen.
        var before = Item;
        // The sending check comes first, so a tap during a request neither sends a second one nor
        // opens the popup for what is lacking.
        if (this.IsSending || !IsValidPrice())
            return;
        // Success and failure end in the same refresh, which judges by the level whether there is
        // anything to celebrate.
        this.SendChange<LoginDataResponse>(
            (success, fail) => request(before.dataId, success, fail),
            _ => OnRefreshItem(before),
            () => OnRefreshItem(before)
        );
    }

    /// <summary>Shows the item as the server now has it.</summary>
    private void OnRefreshItem(EquipmentData before)
    {
        Screen.cancelEffect = true;
        // The grid is updated before TileOf looks the item up below, so that the tile found has
        // the new level.
        Screen.UpdateEquipmentItems();
        // If the popup is closed already, the flag stays false and does not carry over into its
        // next opening.
        onChanged = active;
        // A slow answer may find the popup closed, or showing another item.
        if (!active || Item.dataId != before.dataId || Screen.TileOf(before.dataId) is not { } tile)
            return;
        // Going from 5 to 6, or from 5 to 9 with the maximum button, counts as a rise. A request
        // that leaves the level at 5 only redraws the popup.
        var hasRisen = tile.Data!.currentLevel > before.currentLevel;
        SetData(tile, show: false, checkLevelUp: hasRisen);
        if (hasRisen)
            Lobby.mainGameUI.SetValueCRM(CRMLocationCheckEnum.NEC, true);
    }

    private void Open()
    {
        Node.BringToFront();
        Show();
    }

    private void Flash()
    {
        big.Show();
        small.Show();
        big.Restart("Big");
        small.Restart("Small");
        AudioManager.Instance.PlaySound(SoundName.Level_Up);
    }

    private void Describe(EquipmentData item, bool checkInfo)
    {
        // Flashes left over from an earlier level-up must not show over the item described now.
        big.Hide();
        small.Hide();
        _equipmentItem.SetData(item, 0, checkInfo);
        rarityTxt.Text = EquipmentRarityHelper.NameOf(item.currentRarity);
        rarityImg.Color = EquipmentRarityHelper.GetColorByRarity(item.currentRarity);
        LOCHelper.SetLOCTextAndFontByKey(itemNameTxt, $"{item.equipmentId}_name");
        var descriptionKey = $"{item.equipmentId}_description";
        // A description is optional, so its key is looked up first; the name is set without such a
        // check.
        itemDescriptionTxt.Text = LOCHelper.Has(descriptionKey) ? LOCHelper.GetLOCText(descriptionKey) : "";
        levelTxt.Text = item.equipmentType.IsBuilding
            ? ""
            : LOCHelper.Format("MENU_EQUIP_LEVEL_VALUE", item.currentLevel, item.maxLevel);
        ShowMainStat(item);
        // The last argument is how many effects are unlocked, one less than the rarity's index:
        // index 3 unlocks 2.
        EquipmentSkillDescription.ShowAll(
            _skillDescriptions,
            item.equipmentEffectDescriptionsPath(),
            EquipmentRarityHelper.ConvertToIndex(item.currentRarity) - 1
        );
    }

    private void ShowMainStat(EquipmentData item)
    {
        // Only the first base stat is shown. A building, or an item without base stats, leaves
        // both icons off and the texts empty; a stat of another type has its text but no icon.
        var stat = item.equipmentType.IsBuilding ? null : item.baseDatas?.FirstOrDefault();
        atkImg.SetActive(stat?.type == StatType.BulletDamage);
        hpImg.SetActive(stat?.type == StatType.MaxHP);
        typeText.Text = stat is null ? "" : LOCHelper.GetLOCText(ItemRules.TextKeyOf(stat.type));
        // The first level bonus is added to the base: 100 with a bonus of 20 shows +120, and a
        // missing bonus counts as 0.
        mainStatTxt.Text = stat is null ? "" : $"+{stat.value + (item.levelBonus?.FirstOrDefault()?.value ?? 0)}";
        powerTxt.Text = $"{(item.equipmentType.IsBuilding ? (int)item.BuildingCombatPower : item.ItemCombatPower)}";
    }

    private int HoldingOf(ResourceData line) => GameDataHelper.GetResourceValueByType(line.type, Item.equipmentType);

    private void ShowPrice()
    {
        // An empty price counts as affordable, which agrees with IsValidPrice finding nothing
        // lacking.
        var isAffordable = Item.levelUpPrice.TrueForAll(line => HoldingOf(line) >= line.value);
        levelUpBtn.ShowAffordable(isAffordable);
        maxLevelBtn.ShowAffordable(isAffordable, Tone.Teal);
        designTypeImg.Sprite = LoadResourcesController.Instance.LoadIconDesign(Item.equipmentType);
        foreach (var line in Item.levelUpPrice)
        {
            var held = HoldingOf(line);
            // Only the held amount is coloured: red for 3 held of 5, white for 5 of 5.
            var holding = $"<color={(held < line.value ? "red" : "white")}>{UtilityGame.ConvertKMT(held)}</color>";
            if (line.type == ResourceType.Gold)
                goldRequireTxt.Text = $"{holding}/{UtilityGame.ConvertKMT((int)line.value)}";
            else if (line.type == ResourceType.Design)
                designRequireTxt.Text = $"{holding}/{line.value}";
        }
    }

    // Nothing in the game calls what follows.

    /// <summary>Previews an item that the player does not own.</summary>
    public void ShowInforEqptReward(BaseRewardData rewardData)
    {
        if (rewardData.type != ResourceType.Equipment)
            return;
        Describe(rewardData.AsItem(), checkInfo: false);
        // Describe has already listed effects by the item's rarity. A reward that brings none of
        // its own has that list replaced by the effects known for its id, all locked.
        if (rewardData.equipmentEffectDescriptions is null)
            EquipmentSkillDescription.ShowAll(
                _skillDescriptions,
                GameDataManager.GetEquipmentEffectDescriptions(rewardData.itemId) ?? [],
                unlocked: 0
            );
        // Set before the check below, which reads it to hide the level buttons, the price and the
        // mark.
        showOnlyInformation = true;
        equipBtn.Hide();
        downBtn.Hide();
        CheckInteractiveLevelUpButton();
        Open();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    /// <summary>
    /// Stricter than SetData: the button needs a level refund and no merge to undo. A tile without
    /// data hides it.
    /// </summary>
    public void PreLoadRewardDowngrade(EquipmentItem item) =>
        downBtn.Node.SetActive(item.Data is { levelDownReward: [_, ..] } data && !data.IsAllowDowngrade());
}

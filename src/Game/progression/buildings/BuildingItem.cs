namespace kwb.UI;

/// <summary>The tile of one tower or dojo, with its fragments against the next level.</summary>
public sealed class BuildingItem : Component
{
    public const float Size = 220;

    public Group canvasGroup = null!;
    public Button button = null!;
    public Image bgRarity = null!,
        icon = null!;

    /// <summary>The badges of the building's kind and of its role, each on its ground.</summary>
    public Image btTypeIcon = null!,
        bgType = null!,
        bgSubTypeIcon = null!,
        bgSubType = null!;

    /// <summary>The bar of fragments with its arrow, and the badge of a step within a rarity.</summary>
    public Image fillProgress = null!,
        arows = null!,
        rarityBG = null!;
    public Label levelTxt = null!,
        fragmentTxt = null!,
        rarityText = null!;
    public Node progress = null!,
        lockIcon = null!,
        notiUpgrade = null!,
        shouldEquiped = null!;
    public EffectShowItem effectShowItem = null!;

    /// <summary>Only the tiles of the grid have one.</summary>
    public Button? equipBtn;

    /// <summary>Off where the tile's owner answers its taps.</summary>
    public bool opensDetails = true;

    [Transient]
    public EquipmentData? Data;

    private static LoadResourcesController Icons => LoadResourcesController.Instance;

    /// <param name="timeEffect">Seconds until the tile pops in; 0 shows it at once.</param>
    public void SetData(EquipmentData data, bool isEquiped, float timeEffect = 0)
    {
        Data = data;
        var info = GameDataManager.itemInfoDatas.itemDict.GetValueOrDefault(data.equipmentId);
        var rarity = data.IsOwned ? data.currentRarity : (Rarity)(info?.item_starting_rarity ?? 1);
        lockIcon.SetActive(!data.IsOwned);
        bgRarity.Sprite = Icons.LoadIconBackgroundEquipmentAddon(rarity);
        bgType.Sprite = bgSubType.Sprite = EquipmentRarityHelper.LoadIconBackgroundType(rarity);
        btTypeIcon.Sprite = Icons.LoadIconDesign(data.equipmentType);
        bgSubTypeIcon.Sprite = BuildingHelper.LoadIconTypeBuilding(data.Role);
        icon.Sprite = Icons.LoadIconBuilding(data.equipmentId);
        levelTxt.Text = LOCHelper.Format("UI_LEVEL_SHORT", data.currentLevel);
        ShowFragments(data);

        notiUpgrade.SetActive(isEquiped && ItemBuildingRow.CanLevelUp(data));
        shouldEquiped.SetActive(!isEquiped && BeatsAnEquippedOne(data));
        rarityBG.Sprite = Icons.LoadIconBackgroundLevelEquipment(data.currentRarity, isAddon: true);
        rarityBG.Node.SetActive(rarityBG.Sprite is not null);
        rarityText.Text = EquipmentRarityHelper.ConvertToString(data.currentRarity);

        this.Show();
        (canvasGroup.Alpha, Node.LocalScale) = (1, Vector2.One);
        if (!isEquiped)
            effectShowItem.CallEffectShow(timeEffect, canvasGroup);
    }

    public void Clear()
    {
        Data = null;
        this.Hide();
    }

    public void SetInteractable(bool isOn)
    {
        button.Interactable = isOn;
        icon.Color = bgType.Color = isOn ? Color.White : EquipmentItem.Dimmed;
    }

    public void OnShowPopup()
    {
        var tab = Lobby.buildingPanel;
        if (tab.isChoosingBuilding)
        {
            tab.OnSelectItem(this);
            return;
        }
        Lobby.buildingInfoPopup.SetupUIBuildingInfo(Data!, checkUpgrade: false);
        Lobby.uiTutorial.NextStep();
    }

    protected override void OnFirstFrame()
    {
        if (opensDetails)
            button.AddListener(OnShowPopup);
        equipBtn?.AddListener(() => Lobby.buildingPanel.OnSelectItem(this));
    }

    /// <summary>
    /// It is better than the copy of it that is equipped. Where none is, it is the copy that the battle uses, and rarer than
    /// an equipped building of its role.
    /// </summary>
    private static bool BeatsAnEquippedOne(EquipmentData item)
    {
        var equipped = BuildingMetaHelper.BuildingsEquipmentSlot.Values;
        return equipped.FirstOrDefault(other => other.equipmentId == item.equipmentId) is { } copy
            ? item.IsBetterCopyOf(copy)
            : !BuildingConfigs.IsSpare(item)
                && equipped.Any(other => other.Role == item.Role && other.currentRarity < item.currentRarity);
    }

    /// <summary>Against the price of the next level. A building that the player has yet to win has no level to reach.</summary>
    private void ShowFragments(EquipmentData item)
    {
        var (owned, price) = (ItemBuildingRow.FragmentsOf(item), ItemBuildingRow.PriceOf(item));
        var isReady = ItemBuildingRow.CanLevelUp(item);
        progress.SetActive(item.levelUpPrice is [_, ..]);
        fragmentTxt.Text = price is null ? LOCHelper.GetLOCText("INGAME_LEVEL_MAX") : $"{owned}/{price}";
        fillProgress.Fill = price is null ? 1 : MathF.Min(owned / (float)price, 1);
        fillProgress.Color = Theme.ColorOf(
            price is null ? Tone.Gold
            : isReady ? Tone.Confirm
            : Tone.Primary
        );
        arows.Sprite = Art.Get(isReady ? "Icons/ArrowUp" : "Loadout/ArrowBlue");
        arows.Node.SetActive(price is not null);
    }

    /// <param name="inGrid">Puts an Equip button under the picture.</param>
    public static Node Build(bool inGrid = false) =>
        Ui.Piece<BuildingItem>(tile =>
        {
            var face = Ui.Icon(out tile.bgRarity, "Equipments/BackgroundRarity/Addon/1", Size)
                .With(
                    Ui.Icon(out tile.icon, size: 156).At(Spot.Centre, 0, 16),
                    EquipmentItem.RoleMark(out tile.bgType, out tile.btTypeIcon),
                    EquipmentItem.RoleMark(out tile.bgSubType, out tile.bgSubTypeIcon).Nudged(0, -58),
                    Ui.Icon(out tile.rarityBG, size: 60)
                        .With(Ui.Number(out tile.rarityText).TextScale(0.7f))
                        .On(Spot.TopRight, -24, -24),
                    Ui.Number(out tile.levelTxt).TextScale(0.8f).At(Spot.BottomRight, -18, 52),
                    tile.progress = Ui.Bar(out tile.fillProgress, out tile.fragmentTxt, height: 40)
                        .Width(Size - 36)
                        .With(Ui.Icon(out tile.arows, size: 48).On(Spot.Left, 8))
                        .At(Spot.Bottom, 4, 14),
                    tile.shouldEquiped = Ui.Icon("Icons/Star", 56).On(Spot.Right, -26, 16).Pulsing(),
                    tile.notiUpgrade = Ui.Icon("Icons/ArrowUp", 60).On(Spot.TopRight, -72, -14).Bobbing(6),
                    tile.lockIcon = Ui.Veil(iconSize: 0).With(Ui.Icon("Icons/Lock", 72).At(Spot.BottomRight, -12, 50))
                )
                .Clickable(out tile.button);
            var equip = inGrid ? Ui.Button(out tile.equipBtn, "MENU_EQUIP_EQUIP").Compact().Size(Size, 84) : null;
            return Ui.Column(face, equip)
                .Gap(6)
                .Width(Size)
                .Grouped(out tile.canvasGroup)
                .With(new EffectShowItem(), out tile.effectShowItem)
                .Hidden();
        });
}

namespace kwb.UI;

/// <summary>The tile of one owned item, in the gear screen's grid or in one of its slots.</summary>
public sealed class EquipmentItem : Component, IItemTile
{
    public const float Size = 184;

    /// <summary>Two of them leave room for the frame's row of up to six dots.</summary>
    private const float BadgeSize = 54;

    /// <summary>The tint of a tile that takes no taps for now.</summary>
    public static readonly Color Dimmed = new(0.7f, 0.7f, 0.7f, 0.5f);

    public Group canvasGroup = null!;

    /// <summary>Its picture is the rarity's frame.</summary>
    public Button button = null!;
    public Image icon = null!;

    /// <summary>The badges of the item's kind and of a building's role, each on its ground.</summary>
    public Image iconType = null!,
        bgType = null!,
        iconTypeBuilding = null!,
        bgTypeBuilding = null!;

    /// <summary>The marks of a super item, of a step within a rarity, of a level-up within reach, and of a better item.</summary>
    public Image sLevel = null!,
        rarityIcon = null!,
        levelUp = null!,
        clothes = null!;
    public Image? lineRarity;
    public Label rarityText = null!,
        levelTxt = null!;
    public EquipmentType _equipmentType;

    /// <summary>The tile is one of the twelve slots.</summary>
    public bool isEquipedItem;

    /// <summary>Off where another screen answers the tile's taps.</summary>
    public bool opensDetails = true;
    public Vector2 sizeDeltaEquipment = new(128),
        sizeDeltaBuilding = new(148);
    public EffectShowItem effectShowItem = null!;

    [Transient]
    public EquipmentData? Data;

    public EquipmentType EquipmentType => _equipmentType;
    EquipmentData? IItemTile.Item => Data;

    private static LoadResourcesController Icons => LoadResourcesController.Instance;
    private static EquipmentPanel Screen => Lobby.equipmentPanel;

    /// <param name="timeEffect">Seconds until the tile pops in; 0 shows it at once.</param>
    /// <param name="checkInfo">Whether gear that beats what is worn gets its arrow.</param>
    public void SetData(EquipmentData data, float timeEffect = 0, bool checkInfo = true)
    {
        Draw(data, data.currentRarity, data.currentLevel);
        if (data.equipmentType.IsBuilding)
            levelTxt.Text = "";
        var slots = Screen.GetListEquippedItemByType(data.equipmentType);
        clothes.Node.SetActive(
            checkInfo
                && !data.equipmentType.IsBuilding
                && !slots.Contains(this)
                && slots.Exists(slot => Beats(data.currentRarity, slot))
        );
        if (isEquipedItem)
            SetlineRarirty((int)data.currentRarity);
        else
            effectShowItem.CallEffectShow(timeEffect, canvasGroup);
    }

    /// <summary>Shows the item as a downgrade would leave it.</summary>
    public void SetDataDowngrade(EquipmentData data, Rarity newRarity, int newLevel)
    {
        Draw(data, newRarity, newLevel);
        clothes.Node.SetActive(
            !data.equipmentType.IsBuilding && Beats(newRarity, Screen.GetEquipedItemByType(data.equipmentType))
        );
    }

    public void Clear()
    {
        Data = null;
        this.Hide();
    }

    public void SetlineRarirty(int rarity) =>
        lineRarity?.Sprite = EquipmentRarityHelper.LoadLineRariryEquipmentAddon((Rarity)rarity);

    public void SetInteractable(bool isOn)
    {
        button.Interactable = isOn;
        var tint = isOn ? Color.White : Dimmed;
        foreach (var image in (Image?[])[icon, iconType, bgType, sLevel, rarityIcon, levelUp, clothes, lineRarity])
            image?.Color = tint;
    }

    public void OnShowPopup()
    {
        if (Screen.isChoosingBuilding)
        {
            Screen.OnSelectItemAddon(this);
            return;
        }
        Lobby.equipmentLevelUpPopup.SetData(this, show: true, checkLevelUp: false);
        Lobby.uiTutorial.NextStep();
    }

    protected override void OnFirstFrame()
    {
        if (opensDetails)
            button.AddListener(OnShowPopup);
    }

    protected override void OnEnable()
    {
        lineRarity?.Enabled = true;
        SetInteractable(true);
    }

    protected override void OnDisable() => lineRarity?.Enabled = false;

    private static bool Beats(Rarity rarity, EquipmentItem? slot) =>
        slot?.Data is not { } worn || worn.currentRarity < rarity;

    /// <summary>The picture and the frames go by the item as it is, the badges by the rarity given.</summary>
    private void Draw(EquipmentData item, Rarity rarity, int level)
    {
        (Data, _equipmentType) = (item, item.equipmentType);
        var isBuilding = _equipmentType.IsBuilding;
        icon.Sprite = Icons.LoadIconEquipment(item.equipmentId, item.currentRarity);
        icon.Box.Size = isBuilding ? sizeDeltaBuilding : sizeDeltaEquipment;
        levelTxt.Text = LOCHelper.Format("UI_LEVEL_SHORT", level);
        button.Image!.Sprite = isBuilding
            ? Icons.LoadIconBackgroundEquipmentAddon(item.currentRarity)
            : Icons.LoadIconBackgroundEquipment(item.currentRarity);

        bgTypeBuilding.Node.SetActive(isBuilding);
        if (isBuilding)
        {
            bgTypeBuilding.Sprite = EquipmentRarityHelper.LoadIconBackgroundType(item.currentRarity);
            iconTypeBuilding.Sprite = BuildingHelper.LoadIconTypeBuilding(item.Role);
        }
        (bgType.Sprite, iconType.Sprite) = (
            EquipmentRarityHelper.LoadIconBackgroundType(rarity),
            Icons.LoadIconDesign(_equipmentType)
        );
        sLevel.Node.SetActive(item.isSupper);
        rarityIcon.Sprite = Icons.LoadIconBackgroundLevelEquipment(rarity, isBuilding);
        rarityIcon.Node.SetActive(rarityIcon.Sprite is not null);
        rarityText.Text = EquipmentRarityHelper.ConvertToString(rarity);
        levelUp.Node.SetActive(isEquipedItem && item.IsReadyToLevelUp);

        this.Show();
        (canvasGroup.Alpha, Node.LocalScale) = (1, Vector2.One);
    }

    /// <param name="slot">The kind that the tile is a slot for; null for a tile of the grid.</param>
    /// <param name="takesTaps">Off for a tile that only shows an item.</param>
    public static Node Build(EquipmentType? slot = null, bool takesTaps = true) =>
        Ui.Piece<EquipmentItem>(tile =>
        {
            (tile.isEquipedItem, tile._equipmentType) = (slot is not null, slot ?? default);
            return Ui.Icon("Equipments/BackgroundRarity/1", Size)
                .With(
                    Ui.Icon(out tile.icon),
                    RoleMark(out tile.bgType, out tile.iconType),
                    RoleMark(out tile.bgTypeBuilding, out tile.iconTypeBuilding),
                    Mark(out tile.rarityIcon, Ui.Number(out tile.rarityText).TextScale(0.7f))
                        .On(Spot.TopRight, -18, -18),
                    Ui.Icon(out tile.sLevel, "Icons/Star", 52).On(Spot.BottomLeft, 24, 24),
                    Ui.Number(out tile.levelTxt).TextScale(0.8f).At(Spot.Bottom, 0, 8),
                    Ui.Icon(out tile.levelUp, "Icons/ArrowUp", 56).On(Spot.BottomRight, -24, 28),
                    Ui.Icon(out tile.clothes, "Icons/ArrowUp", 56).On(Spot.BottomRight, -24, 28),
                    slot is null ? null : Ui.Icon(out tile.lineRarity).Size(128, 24).On(Spot.Bottom, 0, -4)
                )
                .Grouped(out tile.canvasGroup)
                .With(new EffectShowItem(), out tile.effectShowItem)
                .Clickable(out tile.button)
                .Set<Button>(button => button.Enabled = takesTaps)
                .Hidden();
        });

    /// <summary>The badge on a tile's top left corner.</summary>
    public static Node RoleMark(out Image ground, out Image icon) =>
        Ui.Icon(out ground, "Equipments/BackgroundTypeRarity/1", BadgeSize)
            .With(Ui.Icon(out icon, size: 38))
            .On(Spot.TopLeft, 18, -18);

    private static Node Mark(out Image ground, Node face) => Ui.Icon(out ground, size: BadgeSize).With(face);
}

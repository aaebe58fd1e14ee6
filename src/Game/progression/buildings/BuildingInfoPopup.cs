/*
 * Shows a building's stats and perks in a popup and sends the request that levels it up.
 * SetupUIBuildingInfo fills the parts that Build created and opens the popup, or refreshes it in
 * place after a level-up; ShowInfoBuilding reuses it for a reward and then hides what belongs to
 * levelling. UpgradeBuilding sends the request, and its answer is judged by the item's stored
 * level, which then feeds the popup, the building list and the tutorial. The field equipmentData
 * remembers which building is on show, so that a late answer for another one does not overwrite
 * it.
 */
namespace kwb.UI;

/// <summary>One building's strength, its perks and the button that levels it up for fragments.</summary>
public sealed class BuildingInfoPopup : Panel, IBrowsingPopup
{
    /// <summary>The state in which a part of the popup celebrates a level-up.</summary>
    public const string Swell = "Big";

    /// <summary>
    /// Build assigns this and the other public parts below, so they are null only until the
    /// template has been built.
    /// </summary>
    public ItemBuildingRow thisItemBuilding = null!;
    public Label nameBuilding = null!,
        atkBuilding = null!,
        atkBuildingUpgrade = null!,
        hpBuilding = null!,
        hpBuildingUpgrade = null!,
        armorBuilding = null!,
        armorBuildingUpgrade = null!;
    public List<ItemSkillDescription> listSkillBuilding = [];
    public Button upgradeBuildingBtn = null!;

    /// <summary>Says why the building cannot be levelled up.</summary>
    public Label upgradeBuildingLock = null!;
    public Image iconEffectBuilding = null!;
    public Sprite iconAtk = null!,
        iconHealth = null!,
        iconShield = null!;
    public Animator animLevelUp = null!;

    /// <summary>
    /// Null until the first setup, in which state UpgradeBuilding does nothing.
    /// </summary>
    private EquipmentData? equipmentData;

    protected override Node Layer => UIUtils.SharedInstance.buildingInfoParent;

    /// <param name="checkUpgrade">The open popup is refreshed after a level-up.</param>
    public void SetupUIBuildingInfo(EquipmentData dataItem, bool checkUpgrade)
    {
        equipmentData = dataItem;
        // This icon stands in the row that shows StatType.BulletDamage, so for these two buildings
        // that same figure is presented as shield or healing.
        iconEffectBuilding.Sprite = dataItem.equipmentId switch
        {
            BuildingItemId.NanoShieldTower => iconShield,
            BuildingItemId.HealingDroneDojo => iconHealth,
            _ => iconAtk,
        };
        // Decides between button and reason: exactly one of the two is switched on. The reason's
        // text is set in either case, but is seen only when the button is hidden.
        var canLevelUp = ItemBuildingRow.CanLevelUp(dataItem);
        upgradeBuildingBtn.Node.SetActive(canLevelUp);
        upgradeBuildingLock.Node.SetActive(!canLevelUp);
        // The first match wins. An owned building without a price is at its cap: the final one at
        // the finest rarity, otherwise only that of its present rarity. Once a price exists, being
        // a spare is tested before the last case, which puts the refusal down to fragments.
        LOCHelper.SetLOCTextByKey(
            upgradeBuildingLock,
            !dataItem.IsOwned ? "BUILDING_INFO_NOT_OWNED"
                : ItemBuildingRow.PriceOf(dataItem) is null && dataItem.currentRarity == MergeRules.FinestBuilding
                    ? "BUILDING_INFO_MAX_LEVEL"
                // A merge into the next rarity allows more.
                : ItemBuildingRow.PriceOf(dataItem) is null ? "MENU_EQUIP_AT_MAX_LEVEL"
                : BuildingConfigs.IsSpare(dataItem) ? "BUILDING_INFO_SPARE"
                : "BUILDING_INFO_NEED_FRAGMENTS"
        );
        thisItemBuilding.SetupItemBuildingRow(dataItem);
        // Only the list locks buildings.
        thisItemBuilding.blockItemBuildingRow.Hide();
        LOCHelper.SetLOCTextAndFontByKey(nameBuilding, $"{dataItem.equipmentId}_name");
        ShowStats(dataItem);
        if (!checkUpgrade)
            Show();

        // A building without descriptions counts as having 0 perks, which hides the lines below.
        // The number of lines is fixed by Build at two: one perk fills the first and hides the
        // second, and a third perk would not be shown.
        var perks = GameDataManager.GetEquipmentEffectDescriptions(dataItem.equipmentId)?.Count ?? 0;
        foreach (var (index, line) in listSkillBuilding.Index())
        {
            line.Node.SetActive(index < perks);
            if (index < perks)
                line.SetUpItemSkillDescription(dataItem, index, checkUpgrade);
        }
        // Only a refresh after a level-up plays the swell; a first opening stays still.
        if (checkUpgrade)
            animLevelUp.Restart(Swell);
    }

    /// <summary>Previews a building that is a reward; it cannot be levelled up from here.</summary>
    public void ShowInfoBuilding(BaseRewardData reward)
    {
        // Rewards of other types are ignored, and the popup does not open.
        if (reward.type != ResourceType.Equipment)
            return;
        SetupUIBuildingInfo(reward.AsItem(), checkUpgrade: false);
        // Hiding has to follow the setup, which switches the button or the reason on again.
        upgradeBuildingBtn.Hide();
        upgradeBuildingLock.Hide();
        thisItemBuilding.arrowLevelUp.Hide();
        // Asked for from the rewards popup, it has to lie over that.
        Node.SetParent(UIUtils.SharedInstance.rewardParent, keepWorldTransform: false);
        Node.BringToFront();
    }

    public void UpgradeBuilding()
    {
        // The level is captured at the press, because ShowLevel later compares the stored level
        // with it.
        if (equipmentData is not { dataId: { } id, currentLevel: var level })
            return;
        // ShowLevel serves both outcomes, so the stored level decides and not the kind of answer:
        // a failure that left a new level in the data is shown too.
        this.SendChange<LoginDataResponse>(
            (success, fail) => Protocol_Set.Protocol_LevelUpEquipment_Request(id, success, fail),
            _ => ShowLevel(),
            ShowLevel
        );

        void ShowLevel()
        {
            // Pressed at level 4, a stored level of 4 ends here without sound or refresh, while 5
            // goes on. An item that is no longer found ends here as well.
            if (!EquipmentDataHelper.TryGetEquipmentData(id, out var item) || item.currentLevel == level)
                return;
            // A slow answer may find the popup closed, or showing another building.
            if (active && equipmentData?.dataId == id)
                SetupUIBuildingInfo(item, checkUpgrade: true);
            // From here on the steps run even if the popup has closed, since the list and the
            // tutorial depend on the new level too.
            Lobby.buildingListPanel.ReloadItemBuildingUpgrade(item);
            Lobby.buildingPanel.Refresh();
            AudioManager.Instance.PlaySound(SoundName.Level_Up);
            Lobby.uiTutorial.NextStep();
        }
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Added once here, because the setup runs again for each building and refresh and would
        // add the listener repeatedly.
        upgradeBuildingBtn.AddListener(UpgradeBuilding);
    }

    private void ShowStats(EquipmentData item)
    {
        ShowStat(StatType.BulletDamage, atkBuilding, atkBuildingUpgrade, "+ ");
        ShowStat(StatType.MaxHP, hpBuilding, hpBuildingUpgrade, "+ ");
        ShowStat(StatType.Armor, armorBuilding, armorBuildingUpgrade, "+  ");
        // Who has yet to win it sees its picture alone, in the middle.
        var rows = hpBuilding.Node.Parent!.Parent!;
        // Has to come after the three ShowStat calls, which switch the rows. It asks for a row's
        // own state, since the container may still be hidden from the previous building.
        rows.SetActive(rows.Children.Any(row => row.ActiveSelf));

        void ShowStat(StatType stat, Label now, Label next, string plus)
        {
            // A missing bonus list and a missing stat both give -1, which hides the row.
            var index = item.levelBonus?.FindIndex(line => line.type == stat) ?? -1;
            now.Node.Parent!.SetActive(index >= 0);
            if (index < 0)
                return;
            var (value, factor) = (item.levelBonus![index].value, BuildingStats.FactorOf(item, stat));
            var shown = MathF.Floor(factor * value);
            // Subtracts the floored figures so that the two numbers add up to the next level's
            // display. With factor 1.5 and values 11 and 12, it shows 16 and a gain of 18 - 16 =
            // 2; flooring the raw gain of 1.5 would show 1. The next bonus is found by position,
            // not by type, so both lists must keep the same order; a missing entry counts as no
            // gain.
            var gain = MathF.Floor(factor * (item.nextLevelBonus?.ElementAtOrDefault(index)?.value ?? value)) - shown;
            // Few buildings have armor, and a nought beside the same shield would puzzle.
            now.Node.Parent!.SetActive(stat != StatType.Armor || factor * value + gain > 0);
            now.Text = $"{shown}";
            next.Text = plus + gain;
            // At the level cap, or when a gain is lost in rounding, no "+ 0" is shown.
            next.Node.SetActive(gain > 0);
        }
    }

    /// <summary>Lets a piece play <see cref="Swell"/>.</summary>
    public static Node Swelling(Node piece, out Animator animator) =>
        piece.With(
            new Animator
            {
                Clips = new(new Clip("Rest", 1), new Clip(Swell, 0.35f).Scale("", 1, 1.2f, 0.96f, 1)),
                RealTime = true,
            },
            out animator
        );

    /// <summary>
    /// The order of the parts matters: the item row is built first and assigns thisItemBuilding,
    /// whose fragment label the button's price then uses.
    /// </summary>
    [Template("Popups/BuildingInfoPopup")]
    private static Node Build() =>
        Ui.Popup<BuildingInfoPopup>(
            null,
            popup =>
            {
                (popup.iconAtk, popup.iconHealth, popup.iconShield) = (
                    Art.Get("Icons/Sword"),
                    Art.Get("Icons/Heal"),
                    Art.Get("Icons/Shield")
                );
                var perks = Ui.Column(ItemSkillDescription.Build(), ItemSkillDescription.Build()).Gap(12);
                popup.listSkillBuilding = perks.GetAllInChildren<ItemSkillDescription>(includeInactive: true);
                return Ui.Column(
                    Ui.Row(
                            Swelling(
                                ItemBuildingRow.Build(isClickable: false).As(out popup.thisItemBuilding),
                                out popup.animLevelUp
                            ),
                            Ui.Column(
                                Stat(
                                    Ui.Icon(out popup.iconEffectBuilding, size: 72),
                                    out popup.atkBuilding,
                                    out popup.atkBuildingUpgrade
                                ),
                                Stat(Ui.Icon("Icons/Heart", 72), out popup.hpBuilding, out popup.hpBuildingUpgrade),
                                Stat(
                                    Ui.Icon("Icons/Shield", 72),
                                    out popup.armorBuilding,
                                    out popup.armorBuildingUpgrade
                                )
                            )
                        )
                        .Gap(48),
                    perks,
                    Ui.Button(out popup.upgradeBuildingBtn, "BUILDING_INFO_UPGRADE", Tone.Confirm)
                        .Takes(Theme.IconOf(ResourceType.Fragment), popup.thisItemBuilding.tile.fragmentTxt),
                    Ui.Body(out popup.upgradeBuildingLock).Height(Theme.ButtonSize.Y)
                );
            },
            heading: (popup, label) => popup.nameBuilding = label
        );

    /// <summary>
    /// ShowStats climbs from a label to this row and from the row to the column holding the stats,
    /// so wrapping the labels or the rows in another node would make it hide the wrong one.
    /// </summary>
    private static Node Stat(Node icon, out Label now, out Label gain) =>
        Ui.Row(icon, Ui.Heading(out now), Ui.Heading(out gain).TextScale(0.8f).Tinted(Theme.Good)).Align(Spot.Left);

    // Nothing in the game calls what follows.

    public Button GetUpgradeButtonTutorial() => upgradeBuildingBtn;
}

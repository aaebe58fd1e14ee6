/*
 * Asks the player to agree to a purchase and then hands control back to the caller. SetData keeps
 * the callback, fills in the first reward with its text and price, adds the figures of gear
 * through ShowGear, and opens the popup. A click on the price runs OnBuyPack, which closes the
 * popup and calls back only if the price can be paid. The popup sends no purchase itself, so the
 * callback has to do that.
 */
namespace kwb.UI;

/// <summary>Shows what a daily item is before gold or gems are spent on it.</summary>
public sealed class ShopDailyConfirmPopup : Panel, IBrowsingPopup
{
    public BasicItem _item = null!;
    public Image rarityImg = null!;
    public Label rarityTxt = null!,
        itemNameTxt = null!,
        itemDescriptionTxt = null!,
        levelTxt = null!,
        mainStatTxt = null!;
    public Node atkImg = null!,
        hpImg = null!;
    public PriceButton _priceValue = null!;

    /// <summary>What only gear and tech parts have: their rarity and figures.</summary>
    public Node equipmentGroup = null!;
    public List<EquipmentSkillDescription> _skillDescriptions = [];

    /// <summary>
    /// Replaced by each SetData, so a click always serves the item that was shown last.
    /// </summary>
    private Action? buy;

    public Button _button => _priceValue.button;

    /// <param name="onBuy">Runs when the player agrees and can pay.</param>
    public void SetData(GroupItemData data, PriceData cost, Action onBuy)
    {
        buy = onBuy;
        // Only the first reward is described, and the pack must have at least one.
        var reward = data.rewards[0];
        var descriptionKey = BasicItem.TextStemOf(reward) + "_description";
        _item.SetData(reward);
        itemNameTxt.Text = BasicItem.NameOf(reward);
        // Not every reward has a description, so its key is looked up first and the text left
        // empty if there is none.
        itemDescriptionTxt.Text = LOCHelper.Has(descriptionKey) ? LOCHelper.GetLOCText(descriptionKey) : "";
        _priceValue.Set(cost);
        // With the day, the shop's goods change.
        _priceValue.Until(Period.Day(Clock.UnixSeconds).End);
        ShowGear(reward);
        Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    public void OnBuyPack()
    {
        // Closes whether or not the player can pay; the callback runs only after the check
        // succeeds.
        Hide();
        if (_priceValue.CanPay())
            buy?.Invoke();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _button.AddListener(OnBuyPack);
    }

    /// <summary>
    /// Also runs for rewards that are not gear, whose missing figures and effects are taken as
    /// none. It must set every part each time, since the popup is used again for other items.
    /// </summary>
    private void ShowGear(BaseRewardData gear)
    {
        var stat = gear.baseDatas?.FirstOrDefault();
        var effects = gear.equipmentEffectDescriptions ?? [];
        // Other rewards than equipment show the group too if they bring a stat, but the level
        // further down is for equipment alone.
        equipmentGroup.SetActive(gear.type == ResourceType.Equipment || stat is not null);
        rarityTxt.Text = EquipmentRarityHelper.NameOf(gear.currentRarity);
        rarityImg.Color = EquipmentRarityHelper.GetColorByRarity(gear.currentRarity);
        levelTxt.Node.SetActive(gear.type == ResourceType.Equipment);
        levelTxt.Text = LOCHelper.Format("MENU_SHOP_ITEM_LEVEL", Math.Max(gear.currentLevel, 1));
        atkImg.SetActive(stat?.type == StatType.BulletDamage);
        hpImg.SetActive(stat?.type == StatType.MaxHP);
        // Adds the first level bonus to the base figure: 40 with a bonus of 10 reads "+50", and
        // without a bonus "+40".
        mainStatTxt.Text = stat is null ? "" : $"+{stat.value + (gear.levelBonus?.FirstOrDefault()?.value ?? 0)}";
        // Counts the effects open at this rarity. An index equal to FirstGrade gives 1, two above
        // it gives 3, and one below it gives 0.
        var unlocked =
            EquipmentRarityHelper.ConvertToIndex(gear.currentRarity) - EquipmentSkillDescription.FirstGrade + 1;
        EquipmentSkillDescription.ShowAll(_skillDescriptions, effects, unlocked);
    }

    [Template("Popups/" + nameof(ShopDailyConfirmPopup))]
    private static Node Build() =>
        Ui.Popup<ShopDailyConfirmPopup>(
            null,
            popup =>
                Ui.Column(
                    Ui.Stack(320, 300, Ui.Rays(340), BasicItem.Build(220).As(out popup._item)),
                    popup.equipmentGroup = Ui.Well(
                        Ui.Row(
                                Ui.Chip(out popup.rarityTxt).As(out popup.rarityImg),
                                Ui.Spacer(16),
                                Ui.Heading(out popup.levelTxt).TextScale(0.8f),
                                Ui.Spacer(16),
                                popup.atkImg = Ui.Icon("Icons/Sword", 56),
                                popup.hpImg = Ui.Icon("Icons/Heart", 56),
                                Ui.Heading(out popup.mainStatTxt).TextScale(0.8f).Tinted(Theme.Good)
                            )
                            .Gap(8)
                    ),
                    Ui.Body(out popup.itemDescriptionTxt),
                    EquipmentSkillDescription.BuildList(out popup._skillDescriptions),
                    PriceButton.Build(out popup._priceValue, nameof(_button))
                ),
            tone: Tone.Confirm,
            width: 880,
            heading: (popup, label) => popup.itemNameTxt = label
        );
}

namespace kwb.UI;

/// <summary>
/// The menu that builds, upgrades or switches the building in whose zone the hero stands. The building fills it and hears
/// of the choice through the callbacks; the menu takes the payment.
/// </summary>
public sealed partial class PowerupMenu : ToggleGroupMenu<SkillData>, IPassing
{
    private static readonly Color Affordable = Color.Hex(0xfff1c9),
        TooDear = Theme.ColorOf(Tone.Pink);

    public Node titleOb = null!;
    public Label titleObText = null!;
    public SetTextToInt lvlTxt = null!;

    /// <summary>On the hero's level, shown by the modifier that leaves him fewer places for skills.</summary>
    public Node _lockSkill = null!;

    /// <summary>Says why a purchase was refused.</summary>
    public Node shortOfWood = null!;

    [Transient]
    public BuildingBase? buildingBase;

    private int tempPrice;

    /// <summary>It goes with the face that it had at the purchase: what is left of the wood may not pay the same again.</summary>
    private bool hasSold;

    /// <summary>On the game's clock: see <see cref="StayFor"/>. 0 while it serves.</summary>
    private float staysUntil;

    /// <summary>The button of the chosen card. Enter is pressed blind, so it leaves the others alone when that has none.</summary>
    public Button? Offered =>
        entries
            .Cast<PowerupIcon>()
            .Where(entry => Focus.IsShown || entry.slot == selectedItem)
            .OrderBy(entry => entry.slot != selectedItem)
            .Select(entry => entry.ShownButton)
            .FirstOrDefault(button => button is not null);

    /// <summary>It has sold a level, and is about to offer the next.</summary>
    public bool IsStaying => staysUntil > 0 && Node.IsActive;

    private static PlayerWood Purse => GameController.instance.playerWood;

    bool IPassing.LiesInTown => true;

    public PowerupIcon GetPowerupIcon(int index) => (PowerupIcon)entries[index];

    public bool LiesOver(Rect bounds) =>
        Node.IsActive && entries.Exists(card => card.Node.IsActive && card.Node.Box().ScreenBounds.Overlaps(bounds));

    public void SetTitle(string titleText, BuildingBase? _base)
    {
        LOCHelper.SetTextAndLOCFont(titleObText, titleText);
        buildingBase = _base;
    }

    public void ShowPopupUpgradeTower()
    {
        titleOb.Hide();
        staysUntil = 0;
    }

    /// <summary>Stays open, with nothing to sell, for a building that is about to offer its next level.</summary>
    public void StayFor(float seconds)
    {
        GameController.instance.powerupMenuPanel.Show();
        staysUntil = Clock.Time + seconds;
    }

    public void TurnOffPopupUpgradeTower()
    {
        titleOb.Show();
        GameController.instance.powerupMenuPanel.Hide();
        PauseController.SharedInstance.UnPause();
        TakeLeave();
    }

    public void Close()
    {
        TurnOffPopupUpgradeTower();
        buildingBase?.upgradeZone.wasPutAway = true;
    }

    /// <summary>Tells the building that it serves no more, so that its preview goes.</summary>
    public void TakeLeave()
    {
        var closed = CloseCallback;
        (CloseCallback, SelectedCallback) = (null, null);
        closed?.Invoke();
    }

    public void ResetCallback() => (ConfirmCallback, SelectedCallback, CloseCallback) = (null, null, null);

    /// <summary>Selects an entry, and shows its description alone.</summary>
    public void SetUIDescription(int index)
    {
        AudioManager.Instance.PlaySound(SoundName.Building_Pick);
        for (var i = 0; i < entries.Count; i++)
            CardOf(i).ActiveDetailDescription(i == index);
        GetPowerupIcon(index).DisableSetArrowTut();
        Select(index);
    }

    public void SetUIPrice(int priceValue, bool use_ads)
    {
        shortOfWood.Hide();
        hasSold = false;
        if (!use_ads)
            ShowPrice(priceValue);
    }

    /// <summary>The trader may lower the price, or sell the hero wood, while the menu is open.</summary>
    public void RefreshPrice()
    {
        if (Node.IsActive && !hasSold && !IsStaying && buildingBase is { IsRVBulding: false } building)
            ShowPrice(building.GetCurrentPrice());
    }

    public override void OnConfirmClicked()
    {
        if (Selected is not { } skill || IsStaying)
            return;
        var isFree = Town.IsNextBuildFree;
        shortOfWood.SetActive(!isFree && Purse.totalWood < tempPrice);
        if (shortOfWood.ActiveSelf)
        {
            AudioManager.Instance.PlaySound(SoundName.Refusal);
            return;
        }
        hasSold = true;
        if (!isFree)
            Purse.GainWood(-tempPrice);
        Confirm(skill, "wood", tempPrice);
        if (!isFree)
            return;
        (TownModFreeBuildRune.Active, TownModFreeBuildRune.Used) = (false, true);
        LevelManager.Current.UpgradePriceValue();
        LevelManager.Current.SaveBattleData();
    }

    public void OnConfirmByAds()
    {
        if (Selected is { } skill && !IsStaying)
            GameController.instance.PauseForVideo("ad_building_ingame", () => Confirm(skill, "video", 1));
    }

    public void OnConfirmSwitch()
    {
        if (Selected is { } skill)
            ConfirmCallback?.Invoke(skill);
    }

    protected override void OnEnable()
    {
        if (lvlTxt.Node.IsActive)
            lvlTxt.DelaySetToInt(GameController.instance.playerXP.level);
    }

    /// <summary>The building changes the entries and their buttons while the menu is open.</summary>
    protected override void OnLateFrame()
    {
        if (
            IsStaying
            && (Clock.Time > staysUntil || PauseController.isPaused || buildingBase is not { CanPayNextLevel: true })
        )
        {
            TakeLeave();
            GameController.instance.powerupMenuPanel.Hide();
        }
        Node.GetInParents<Panel>()?.gamepadDefaultSelectable = Offered;
        for (var i = 0; i < entries.Count; i++)
            GetPowerupIcon(i).ShowRim();
    }

    private PowerupDescription CardOf(int index) => GetPowerupIcon(index).description!;

    private void ShowPrice(int wood)
    {
        tempPrice = wood;
        var isAffordable = Purse.totalWood >= wood;
        for (var i = 0; i < entries.Count; i++)
        {
            CardOf(i).SetPriceValue(wood, isAffordable ? Affordable : TooDear);
            GetPowerupIcon(i).btn_price?.ShowAffordable(isAffordable || Town.IsNextBuildFree);
        }
    }

    private void Confirm(SkillData skill, string currency, int amount)
    {
        ConfirmCallback?.Invoke(skill);
        ConfirmEvent.Invoke(this, skill);
        buildingBase?.currency_upgrade_type = currency;
        buildingBase?.currency_upgrade_value = amount;
        // With what others have made of it: a card may count the levels.
        LevelManager.Current.SaveBattleData();
    }
}

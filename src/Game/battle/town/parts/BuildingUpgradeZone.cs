namespace KWB.Building;

/// <summary>The pad in front of a building that shows the price of its next level and opens its menu.</summary>
public sealed class BuildingUpgradeZone : BuildingZone, IOffersAgain
{
    public const float PriceSize = 1.05f;

    /// <summary>A longer price is drawn smaller, to stay on the pad.</summary>
    private const float RoomInLetters = 4.5f;

    /// <summary>The ground that the hero may stand on.</summary>
    public BoxCollider room = null!;

    /// <summary>How much farther back it reaches while the plot is empty: who stands on that means to build there.</summary>
    public float plotReach;

    public SpriteRenderer fillOb = null!;
    public SpriteRenderer go_wood_icon = null!;
    public SpriteRenderer go_ads_icon = null!;

    /// <summary>Shown instead of a price when the building cannot be raised now, but still changed for another kind.</summary>
    public SpriteRenderer go_switch_icon = null!;
    public WorldText txt_price = null!;

    /// <summary>
    /// The pad has opened under the hero, as by dawn where he ended the night, or he has just built here: he has not come for
    /// its menu, which waits until there is wood for something.
    /// </summary>
    private bool wasHeroHere;

    /// <summary>The player has closed the menu, and the hero still stands here.</summary>
    [Transient]
    public bool wasPutAway;

    /// <summary>He has had it back since. Should he close it again, he does not want it.</summary>
    private bool hasComeBack;

    public bool IsWanted => wasPutAway && !hasComeBack;

    /// <summary>The marks make way for the menu, which says the same.</summary>
    private bool isMenuShown;

    /// <summary>The pad is there, and the hero is on it.</summary>
    public bool IsHeroHere =>
        Node.IsActive
        && Battlefield.Hero is { playerCollider.colliderBox2D: { } feet }
        && room.Bounds.Overlaps(feet.Bounds);

    private bool IsMenuOpen => Town.Game.powerupMenuPanel.active && Town.Menu.buildingBase == building;

    /// <summary>As the pad and the menu write it.</summary>
    public static string PriceText(int wood) => wood > 0 ? $"{wood}" : LOCHelper.GetLOCText("INGAME_BUILD_FREE");

    public override void SetUpBuilding(BuildingBase building)
    {
        base.SetUpBuilding(building);
        // The hero has been put elsewhere since the map brought the pad.
        wasHeroHere = IsHeroHere;
        go_wood_icon.Node.SetActive(!building.IsRVBulding);
        go_ads_icon.Node.SetActive(building.IsRVBulding);
        go_switch_icon.Node.Hide();
    }

    public void SetPrice()
    {
        if (building is null)
            return;
        TownBuilder.FitRoom(room, building.current_buildding_level == 0 ? plotReach : 0);
        if (building.HasNextLevel)
            Show(PriceText(building.IsRVBulding ? 0 : building.GetCurrentPrice()), wood: !building.IsRVBulding);
        else if (building.buildingType == BUILDING_TYPE.MAIN_BASE)
            Node.Hide();
        else
            Show(price: null, wood: false);
    }

    /// <summary>Takes a hero who stands on the plot to its pad, or the new building would put him out at its back.</summary>
    public void ClearPlot()
    {
        if (!isTrigger)
            return;
        var hero = Battlefield.Hero;
        hero.Position = hero.Position.WithY(
            MathF.Min(hero.Position.Y, Position.Y + TownBuilder.RoomAbove - PlayerController.BodyRadius)
        );
        CameraMap.instance.CatchUp();
    }

    public void OfferAgain()
    {
        if (Town.Game.powerupMenuPanel.active)
            return;
        hasComeBack = true;
        building!.isTrigger = wasHeroHere = false;
    }

    /// <summary>A level has been bought: the menu does not go if it is to come back in some seconds.</summary>
    public void KeepMenu(float seconds)
    {
        wasPutAway = false;
        if (IsHeroHere && building!.CanPayNextLevel && !PauseController.isPaused)
            Town.Menu.StayFor(seconds);
    }

    /// <summary>Unless he has left, or closed the menu meanwhile.</summary>
    public void OfferWhenPayable()
    {
        if (!IsHeroHere || wasPutAway)
            return;
        wasHeroHere = true;
        building!.isTrigger = false;
        Visit(Battlefield.Hero.playerCollider.colliderBox2D);
    }

    /// <summary>The hero has left the next pad, which had taken the menu from this one as he touched both.</summary>
    public void TakeMenuBack()
    {
        if (isTrigger && !wasPutAway)
            building!.isTrigger = false;
    }

    public void ResetFill() => fillOb.Fill = 0;

    protected override void OnEnable() => wasHeroHere = IsHeroHere;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Visit(other))
            Town.Play(SoundName.Shop_Building);
    }

    protected override void OnTriggerStay(Collider other)
    {
        Visit(other);
        if (isMenuShown != IsMenuOpen)
            SetPrice();
    }

    protected override void OnTriggerExit(Collider other)
    {
        base.OnTriggerExit(other);
        if (other.Node.Tag == GAME_TAGE.Player)
            wasHeroHere = wasPutAway = hasComeBack = false;
        if (!isTrigger && !Scene.IsUnloading)
            SetPrice();
    }

    private bool Visit(Collider other)
    {
        if (
            !Admits(other)
            || Town.Game.npcTutorialPanel is { Node.IsActive: true }
            // Its menu would show behind the cards.
            || Town.Game.levelUpUI.IsDayChoiceComing
            // The stage is won, and its town has no use for another level.
            || Town.Game.endGame
            || (wasHeroHere && !building!.CanPayNextLevel)
        )
            return false;
        isTrigger = true;
        BuildingConfigs.ShareInstance.isMainBase = building!.buildingType == BUILDING_TYPE.MAIN_BASE;
        building.EnterUpgrade(false);
        return true;
    }

    private void Show(string? price, bool wood)
    {
        isMenuShown = IsMenuOpen;
        txt_price.Text = price ?? "";
        txt_price.Size = PriceSize * MathF.Min(1, RoomInLetters / txt_price.Text.Length);
        txt_price.Node.SetActive(price is not null && !isMenuShown);
        go_switch_icon.Node.SetActive(price is null && !isMenuShown);
        go_wood_icon.Node.SetActive(wood && !isMenuShown);
        go_ads_icon.Node.SetActive(!wood && price is not null && !isMenuShown);
    }

    // Nothing in the game calls what follows.

    /// <summary>Does nothing: a pad is locked only by the tutorial, or for good by its map.</summary>
    public void SetLockStatus(bool isLocked) { }
}

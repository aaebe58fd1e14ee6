namespace KWB.Building;

/// <summary>A building of the town: a plot at level 0, raised to level 3 with wood by day, fought over by night.</summary>
public abstract partial class BuildingBase : Component, IAI
{
    /// <summary>Seconds from a confirmation to the new look.</summary>
    protected const float BuildTime = 0.2f;
    private const float HeavenTalentPerLevel = 0.1f;

    public BUILDING_TYPE buildingType;
    public BuildingUpgradeZone upgradeZone = null!;
    public BuildingDemolitionZone? demolitionZone;

    /// <summary>Takes the pad's place where there is none by day, and says why.</summary>
    public WorldText? closedSign;
    public Health health = null!;

    /// <summary>The looks by level; the first is the empty plot.</summary>
    public List<BuildingLevel> levelPrefabs = [];

    /// <summary>The main base's level from which the plot is shown.</summary>
    public int requireUnlockMainbaseLevel;

    /// <summary>Paid for with a rewarded video instead of wood.</summary>
    public bool IsRVBulding;

    /// <summary>The range given to the summons of crews.</summary>
    public float atk_range = 10;

    [Transient]
    public int current_buildding_level;

    /// <summary>The level at the start of the day.</summary>
    [Transient]
    public int lastLevel;

    /// <summary>The skill at the last save.</summary>
    [Transient]
    public int retry_skill_id;

    [Transient]
    public SkillData? currentSkill;

    /// <summary>The place in the level manager's list.</summary>
    [Transient]
    public int trackingID;

    /// <summary>How the last level was paid: "wood" or "video".</summary>
    [Transient]
    public string currency_upgrade_type = "wood";

    [Transient]
    public int currency_upgrade_value = 1;

    /// <summary>The day or a lesson has opened the pad, which shows if there is anything to offer.</summary>
    private bool isOpen;

    /// <summary>The menu has opened for this visit of the hero.</summary>
    [Transient]
    public bool isTrigger;

    /// <summary>Rebuilt since the day began.</summary>
    [Transient]
    public bool hasBeenRevived;

    /// <summary>The kind's rows, lowest tier first.</summary>
    [Transient]
    public List<BuildingData> buildingData = [];

    [Transient]
    public BuildingStatsHolder buildingStats = new();

    [Transient]
    public AI_WEAKNESS_ROLE ai_weakness_role;

    public virtual bool IsActive => Node.IsActive && !health.isDead && current_buildding_level > 0;

    /// <summary>The index of the current level in per-level lists; a plot reads as level 1.</summary>
    public int LevelIndex => Math.Max(current_buildding_level - 1, 0);

    /// <summary>What stands there at its level.</summary>
    public Node Look => levelPrefabs[current_buildding_level].Node;

    public BuildingData CurrentData => buildingData.AtOrLast(LevelIndex);

    /// <summary>The main base allows it. What a battle has that was saved before its map asked for more stays.</summary>
    public bool IsUnlocked =>
        current_buildding_level > 0
        || LevelManager.Current.mainBuilding.current_buildding_level >= requireUnlockMainbaseLevel;

    /// <summary>The nights left would not bring in what the next level costs. Only what is there for its wood can be.</summary>
    public virtual bool IsTooLate => false;

    /// <summary>Why there is no pad by day. The lessons open one kind of plot after the other.</summary>
    protected virtual string ClosedKey =>
        current_buildding_level == 0 ? "INGAME_PLOT_CLOSED" : "INGAME_NEEDS_MAIN_BASE";

    /// <summary>Its pad has something to offer. Nothing can be built before the main base.</summary>
    protected virtual bool HasOffer => LevelManager.Current.mainBuilding.current_buildding_level > 0;

    /// <summary>Whether a level may be bought. But for houses, none outgrows the main base.</summary>
    public bool HasNextLevel =>
        BuildingUtils.CanUpgrade(this)
        && (
            buildingType is BUILDING_TYPE.MAIN_BASE or BUILDING_TYPE.HOUSE || !BuildingUtils.IsHigherMainBaseLevel(this)
        );

    public bool CanPayNextLevel => HasNextLevel && GetCurrentPrice() <= Town.Game.playerWood.totalWood;

    public bool CheckUpgrade() => upgradeZone.Node.IsActive;

    /// <summary>The wood that the next level costs.</summary>
    public int GetCurrentPrice() => Town.IsNextBuildFree ? 0 : FullPrice;

    /// <summary>The same once a free build has been spent.</summary>
    public int FullPrice =>
        IsRVBulding
            ? 0
            : Math.Max(
                0,
                Town.Bonus.CutPrice(buildingType, buildingData.AtOrLast(current_buildding_level).buildingCost)
                    - Town.Game.discountCostBuilding
            );

    /// <summary>Makes it an empty plot.</summary>
    public virtual void InitData()
    {
        current_buildding_level = 0;
        TakePlotRecords();
        upgradeZone.SetUpBuilding(this);
        ActiveUpgradeZone(true);
        demolitionZone?.SetUpBuilding(this);
        ActiveDemolitionZone(false, false);
        ShowLevel();
        RefreshPrice();
        UpdateProjectileCollider(false);
    }

    /// <summary>Builds a saved level, without menu or payment.</summary>
    public abstract void LoadData(int buildingLevel, int skillID);

    /// <summary>The hero has come to the zone: opens the kind's menu.</summary>
    public abstract void LevelUp(bool is_demon);

    /// <summary>Opens the menu, once a visit.</summary>
    public void EnterUpgrade(bool is_demon)
    {
        if (isTrigger)
            return;
        isTrigger = true;
        LevelUp(is_demon);
    }

    /// <summary>With the new look, the menu offers a hero who stays on the pad the next level, or once he can pay for it.</summary>
    public virtual void OfferNextLevel()
    {
        upgradeZone.KeepMenu(BuildTime);
        this.StartDelayMethod(BuildTime, upgradeZone.OfferWhenPayable);
    }

    /// <summary>The hero has left: closes the menu, unless another building has it by now.</summary>
    public void LeaveUpgrade()
    {
        isTrigger = false;

        // Or every skill would go on showing the main base's icon.
        BuildingConfigs.ShareInstance.isMainBase = false;
        if (Town.Menu.buildingBase != this)
            return;
        Town.Menu.TurnOffPopupUpgradeTower();
        foreach (var neighbour in LevelManager.Current.listBuilding)
            neighbour.upgradeZone.TakeMenuBack();
    }

    /// <summary>Shows the current level's look after a moment of building.</summary>
    public virtual void EffectBuilding() => this.StartDelayMethod(BuildTime, ShowLevel);

    public virtual void Reset()
    {
        current_buildding_level = 0;
        ShowLevel();
        upgradeZone.SetUpBuilding(this);
        RefreshPrice();
    }

    /// <summary>Returns to the level of the day's start.</summary>
    public virtual void Rollback()
    {
        if (lastLevel == current_buildding_level)
            return;
        current_buildding_level = lastLevel;
        if (buildingType != BUILDING_TYPE.MAIN_BASE && BuildingUtils.IsHigherMainBaseLevel(this))
            ActiveUpgradeZone(false);
        upgradeZone.SetPrice();
        upgradeZone.isTrigger = false;
        UpgradeMaxHP();
        ShowLevel();
    }

    public void HideBreak() => Get<BuildingCollider>()?.ClearRuin();

    /// <summary>Lets go of whatever the kind has put into the world.</summary>
    public virtual void DemolitionOnBuildingType() { }

    public void ActiveUpgradeZone(bool isActive)
    {
        isOpen = isActive;
        upgradeZone.Node.SetActive(isActive && HasOffer);
        if (closedSign is null)
            return;
        closedSign.Text = LOCHelper.GetLOCText(ClosedKey);
        // What stands there pays, even where another level no longer would.
        closedSign.Node.SetActive(
            !CheckUpgrade()
                && (current_buildding_level == 0 || (isOpen && BuildingUtils.CanUpgrade(this) && !IsTooLate))
                && LevelManager.Current is { Phase: RunPhase.Day }
        );
    }

    /// <summary>A change of prices or of the nights' pay may make it worth its price, or no longer.</summary>
    public void RefreshOffer()
    {
        ActiveUpgradeZone(isOpen);
        upgradeZone.SetPrice();
    }

    /// <summary>Always hides it: the free switch of kind has taken demolition's place.</summary>
    public void ActiveDemolitionZone(bool is_active, bool after_upgrade) => demolitionZone?.Node.Hide();

    /// <summary>Under the difficulty that turns it on (a factor of 1 or more), each built level strengthens the hero's gun.</summary>
    public void UpdateHeavenTalent(int level)
    {
        if (Town.Game.percentHeavenTalent >= 1)
            Town.Game.percentHeavenTalent += HeavenTalentOf(level);
    }

    public void DownHeavenTalent(int level)
    {
        if (Town.Game.percentHeavenTalent > 1)
            Town.Game.percentHeavenTalent = Math.Max(1, Town.Game.percentHeavenTalent - HeavenTalentOf(level));
    }

    protected override void OnCreate() => health.ai_owner = this;

    /// <summary>Gains one level, unless it is at the last. Every paid or restored level comes through here.</summary>
    protected void RaiseLevel()
    {
        if (!BuildingUtils.CanUpgrade(this))
            return;
        if (current_buildding_level == 0)
            upgradeZone.ClearPlot();
        UpdateProjectileCollider(true);
        this.StartDelayMethod(BuildTime, () => Node.GetOrAdd<ShortShake2D>().Shake(0.65f, 0, 0.3f));
        current_buildding_level++;
        UpdateHeavenTalent(1);
        ActiveUpgradeZone(true);
        RefreshPrice();
        upgradeZone.isTrigger = false;
        health.maxHP = GetMaxBuildingHP();
        Town.Game.battleTutorial.TutorialBattleOnLevelUp();

        // Towers and dojos announce their own, so that a switch of kind does not count as upgrades.
        if (buildingType is not (BUILDING_TYPE.TOWER or BUILDING_TYPE.DOJO))
            AnnounceUpgrade();
    }

    /// <summary>Repeats a level's step for each level of a save.</summary>
    protected static void Replay(int levels, Action step)
    {
        for (var i = 0; i < Math.Min(levels, BuildingUtils.MAX_BUILDING_LEVEL); i++)
            step();
    }

    /// <summary>Tears it down and builds it again as it stood that morning.</summary>
    protected void RebuildLastLevel(int skillID)
    {
        DownHeavenTalent(current_buildding_level);
        Reset();
        InitData();
        LoadData(lastLevel, skillID);
    }

    protected void TakePlotRecords() =>
        (buildingData, buildingStats) = (
            GameDataManager.buildingDatas.RowsOf((int)buildingType),
            new BuildingStatsHolder()
        );

    protected void ShowLevel()
    {
        // The preview has stood for it while it was built.
        Get<LevelPreview>()?.HideAllAvatar();
        BuildingUtils.ActivePrefabLevel(this, current_buildding_level);
    }

    protected void RefreshPrice()
    {
        upgradeZone.SetPrice();
        upgradeZone.ResetFill();
    }

    protected void AnnounceUpgrade()
    {
        if (current_buildding_level > 1)
            this.PostNotification(Notifications.BuildingLevelUp, this);
    }

    protected void AnnounceBuild() => this.PostNotification(Notifications.BuildingBuilt, this);

    /// <summary>Dust and the sound of finished work.</summary>
    protected void Celebrate()
    {
        Fx.PlayAt(Position, TownEffects.BuildingDust());
        this.StartDelayMethod(BuildTime, static () => Town.Play(SoundName.Building_Complete));
    }

    private static float HeavenTalentOf(int level) =>
        HeavenTalentPerLevel * Math.Min(level, BuildingUtils.MAX_BUILDING_LEVEL);
}

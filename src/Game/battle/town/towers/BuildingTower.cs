namespace kwb;

/// <summary>A tower of one of the player's kinds. Its skill summons do the fighting, with the numbers it gives them.</summary>
public sealed partial class BuildingTower : EquippedBuilding
{
    /// <summary>Until the tutorial counter reaches this, at the third chapter, some of the first towers are held back.</summary>
    public const int AllTaughtStep = 30;

    // From this talent on, a tower is stronger through the day and night of each level that is bought for it.
    private const int TimelyReinforcementTalent = 25;
    private const float TimelyReinforcement = 1.15f;
    private static readonly int[] PerkSkills = [BuildingSkillId.AcidSpit];

    public Node attackRangeObject = null!;
    public Node chillVFXGO = null!;

    /// <summary>Skills that a <see cref="BuildingSkillRune"/> may raise.</summary>
    [Transient]
    public List<SkillData> skills = [];

    [Transient]
    public SkillAttackingSummon? skillAttackingSummon;

    [Transient]
    public readonly AdditionSkillHolder additionSkillHolder = new();

    /// <summary>None of its weapons acts. See <see cref="Silence"/>.</summary>
    public BoolToggle silenced { get; } = new();

    /// <summary>The visual on show; it adds its kind's effects to hits, kills and the tower's fall.</summary>
    [Transient]
    public PrivateTower? CurrentTower;

    /// <summary>Factor on damage and hit points; each won wave sets it back to 1.</summary>
    [Transient]
    public float ModifyTimelyReinforcement = 1;

    protected override List<SkillData> Kinds => BuildingConfigs.ShareInstance.tower_skills;

    private static IEnumerable<BuildingTower> All => LevelManager.Current.listBuilding.OfType<BuildingTower>();

    [RunShare("reinforced_towers")]
    private static RunShare Reinforced() =>
        RunShare.Of<List<int>>(
            () => [.. All.Where(tower => tower.ModifyTimelyReinforcement != 1).Select(tower => tower.trackingID)],
            plots =>
            {
                foreach (var tower in All.Where(tower => plots.Contains(tower.trackingID)))
                    tower.ModifyTimelyReinforcement = TimelyReinforcement;
            }
        );

    public override void InitData()
    {
        base.InitData();
        additionSkillHolder.Clear();
        skills = [.. PerkSkills.Select(id => BuildingHelper.FindActive(id)?.Copy()).OfType<SkillData>()];
        HideVisuals();
        EnableChillVFX(false);
    }

    public override void LevelUp(bool is_demon) => PowerupHelper.ShowTowerSelect(this, Offers);

    protected override List<SkillData> Taught =>
        PlayerDataPrefabs.NumberTutBattle switch
        {
            < 5 or >= AllTaughtStep => Kinds,
            < 10 => Offer(0),
            < 20 => Offer(0, 1),
            // The third chapter presents that one. He may wear it in any place, and own more than the first towers.
            _ => Kinds.FindAll(kind => kind.id != BuildingSkillId.NanoShieldTower),
        };

    public override void OnSelected(SkillData skill)
    {
        var level = GameDataManager.IsMeteorFall ? BuildingUtils.MAX_BUILDING_LEVEL : current_buildding_level;
        BuildingUtils.ActivePrefabLevel(this, level);
        ShowVisual(level, skill, onSelect: true);
        if (BuildingUtils.SettingOf(skill.id) is null)
            return;
        TakeRecords(skill.id);
        ShowAttackRange(ModifyAttackRange(buildingData.AtOrLast(LevelAs(skill) - 1).crewAtkRange));
    }

    public override void EndPreview()
    {
        HideAttackRange();
        HideVisuals();
        ShowLevel();
        if (current_buildding_level == 0 || currentSkill is null)
        {
            TakePlotRecords();
            return;
        }
        TakeRecords(currentSkill.id);
        // Meanwhile it may have been brought up to date with the other kind's numbers.
        Refresh();
        ShowKind();
        skillAttackingSummon?.Node.Show();
    }

    public override void OnConfirm(SkillData skill)
    {
        if (GameDataManager.LoginData.evolve?.currentEvolveID >= TimelyReinforcementTalent)
            ModifyTimelyReinforcement = TimelyReinforcement;
        base.OnConfirm(skill);
    }

    public override void OfferNextLevel()
    {
        base.OfferNextLevel();
        if (!Town.Menu.IsStaying)
            return;
        // Its reach stays in view with the menu.
        ShowAttackRange(AttackRange);
        Town.Menu.CloseCallback = HideAttackRange;
    }

    public override void LevelUpWithSkill(SkillData skill)
    {
        HideAttackRange();
        RaiseLevelAs(skill);
        if (current_buildding_level == 1)
        {
            GenerateSkill(skill);
            this.PostNotification(Notifications.AddTower);
            EnableChillVFX(Town.Bonus.chillBonus.active_chill_on_tower);
        }
        else
        {
            UpgradeTowerData();
            skillAttackingSummon?.Node.Show();
        }
        LevelManager.Current.SaveBattleData();
    }

    public override void Refresh()
    {
        base.Refresh();
        UpgradeTowerData();
    }

    /// <summary>Gives the summons the current level and range again.</summary>
    public void UpgradeTowerData()
    {
        if (currentSkill is null || current_buildding_level == 0)
            return;
        if (skillAttackingSummon is { } summon)
        {
            Arm(summon);
            summon.UpgradeSkill(currentSkill, LevelIndex);
        }
        additionSkillHolder.UpgradeSkills(Arm, LevelIndex);

        // A perk's summon has a range of its own.
        foreach (var perk in Node.GetAllInChildren<SkillAttackingSummon>())
        {
            if (skills.Contains(perk.SourceRecord!))
                AdditionSkillsUtilities.UpgradePrivateSkill(perk, LevelIndex);
        }
    }

    public override void DemolitionOnBuildingType()
    {
        base.DemolitionOnBuildingType();
        additionSkillHolder.Clear();
        foreach (var summon in Node.GetAllInChildren<Summon>(includeInactive: true))
            summon.Node.Destroy();
        skillAttackingSummon = null;
        HideVisuals();
        HideAttackRange();
    }

    public override int GetMaxBuildingHP() => MaxHPOfKind(ModifyTimelyReinforcement);

    public override void RestoreHP()
    {
        base.RestoreHP();
        if (current_buildding_level == 0)
            return;
        EnableChillVFX(Town.Bonus.chillBonus.active_chill_on_tower);

        // An arrow tower's archers left their post when it fell.
        CurrentTower?.ShowPreview(false);
        skillAttackingSummon?.Node.Show();
    }

    public override void OnRevive() => skillAttackingSummon?.OnRevive();

    /// <summary>Holds all its weapons, also those it gets meanwhile, until disposed. Others may hold them too.</summary>
    public Undo Silence()
    {
        silenced.Flip();
        return new Undo(silenced.UnFlip);
    }

    public void ShowAttackRange(float range)
    {
        attackRangeObject.LocalScale = new Vector2(range);
        attackRangeObject.Show();
    }

    public void HideAttackRange() => attackRangeObject.Hide();

    public void EnableChillVFX(bool on) => chillVFXGO.SetActive(on);

    /// <summary>Plays the visual's attack for one of the tower's skills.</summary>
    public void OnAtkAnim(int skillId)
    {
        if (
            currentSkill is null
            || levelPrefabs[current_buildding_level].avatar?.GetTowerAvatar(currentSkill.id) is not { } visual
        )
            return;
        visual.PlayAttack(skillId);
        if (
            skillId is BuildingSkillId.RocketTower or BuildingSkillId.AcidTower
            && skillAttackingSummon?.enemy is { } target
        )
            visual.Face(target.Position.X - Position.X);
    }

    protected override void ShowKind()
    {
        if (currentSkill is not null && current_buildding_level > 0)
            ShowVisual(current_buildding_level, currentSkill, onSelect: false);
    }

    private void ShowVisual(int level, SkillData skill, bool onSelect)
    {
        levelPrefabs[level]
            .avatar!.SetActiveTower(
                BuildingHelper.getBuildingTypeFromSkillID(skill.id),
                visual => CurrentTower = visual,
                onSelect
            );
        Bubble.FitAnew(this);
    }

    private void HideVisuals()
    {
        levelPrefabs.ForEach(look => look.avatar!.HideAll());
        CurrentTower = null;
    }

    private float AttackRange => ModifyAttackRange(CurrentData.crewAtkRange);

    private void GenerateSkill(SkillData skill)
    {
        skillAttackingSummon?.Node.Destroy();
        AdditionSkillsUtilities.GenerateSkillAttackSummon(
            this,
            skill,
            (_, summon) => Arm(skillAttackingSummon = summon),
            AttackRange
        );
        if (skillAttackingSummon is PlasmaAttackSkillSummon plasma)
            plasma.buildingTower = this;

        // The extra skills are listed on the row after the current one.
        additionSkillHolder.Clear();
        additionSkillHolder.GenerateSkills(
            this,
            buildingData.AtOrLast(current_buildding_level).additionSkills,
            (_, summon) => Arm(summon),
            AttackRange
        );
    }

    /// <summary>Fits a summon to this level: its range, its animation, and its muzzle on the deck.</summary>
    private void Arm(SkillAttackingSummon? summon)
    {
        if (summon is null)
            return;
        var skillId = summon.skillData.id;
        summon.SetAttackRange(AttackRange);
        summon.SetCBAnim(() => OnAtkAnim(skillId));
        summon.Node.GetInChildren<TowerDeck>()?.RaiseTo(current_buildding_level);
    }

    // Nothing in the game calls what follows.

    public void EnableDebug(bool on)
    {
        if (on && skillAttackingSummon is { } summon)
            ShowAttackRange(summon.attackRange);
        else
            HideAttackRange();
    }
}

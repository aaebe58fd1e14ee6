namespace KWB.Building;

/// <summary>A tower or dojo: a plot that takes its kind from one of the player's building items, and may switch it for free.</summary>
public abstract class EquippedBuilding : BuildingBase
{
    /// <summary>Seconds from a confirmation until the kind shows on the new look.</summary>
    protected const float FinishTime = 0.3f;

    /// <summary>The kinds that the menu lists. Its own is always among them, or it could not be upgraded.</summary>
    public List<SkillData> Offers =>
        current_buildding_level > 0 && currentSkill is { } own && !Taught.Exists(kind => kind.id == own.id)
            ? [.. Taught, own]
            : Taught;

    /// <summary>The kinds that the tutorial has opened up so far.</summary>
    protected abstract List<SkillData> Taught { get; }

    /// <summary>Every kind that the player owns for this plot.</summary>
    protected abstract List<SkillData> Kinds { get; }

    /// <summary>Previews a kind that is highlighted in the menu.</summary>
    public abstract void OnSelected(SkillData skill);

    /// <summary>The menu was closed without a choice.</summary>
    public abstract void EndPreview();

    /// <summary>Gains one level as the given kind.</summary>
    public abstract void LevelUpWithSkill(SkillData skill);

    /// <summary>The menu has taken the payment for a level of this kind.</summary>
    public virtual void OnConfirm(SkillData skill)
    {
        TakeRecords(skill.id);
        LevelUpWithSkill(skill);
        EffectBuilding();
        EventTracking.instance.Track_InGame_Building_Skill_Up(this);
        Celebrate();
        AnnounceUpgrade();
        AnnounceBuild();
    }

    /// <summary>Becomes another kind at the same level.</summary>
    public void SwitchTo(SkillData skill)
    {
        var (level, former) = (current_buildding_level, currentSkill);
        DownHeavenTalent(level);
        DemolitionOnBuildingType();
        InitData();
        LoadData(level, skill.id);
        CountVariety(former);
    }

    /// <summary>A kind whose last item was merged away gives way to another, as by a free switch, so no wood is lost.</summary>
    public int OwnedKindFor(int skillID) =>
        BuildingHelper.FindActive(skillID) is not null
        && Kinds is [var first, ..]
        && !Kinds.Exists(kind => kind.id == skillID)
            ? first.id
            : skillID;

    public override void LoadData(int buildingLevel, int skillID)
    {
        if (buildingLevel <= 0 || Kinds.Find(kind => kind.id == skillID) is not { } skill)
            return;
        TakeRecords(skillID);
        Replay(buildingLevel, () => LevelUpWithSkill(skill));
        ShowLevel();
        ShowKind();
    }

    public override void EffectBuilding()
    {
        base.EffectBuilding();
        this.StartDelayMethod(FinishTime, ShowKind);
    }

    public override void DemolitionOnBuildingType()
    {
        foreach (var rune in Node.GetAllInChildren<BuildingRune>(includeInactive: true))
            rune.Node.Destroy();
    }

    public override void Reset()
    {
        DemolitionOnBuildingType();
        base.Reset();
    }

    public override void Rollback()
    {
        if (current_buildding_level == lastLevel && (currentSkill is null || currentSkill.id == retry_skill_id))
            return;
        var former = currentSkill;
        RebuildLastLevel(retry_skill_id);
        CountVariety(former);
    }

    /// <summary>Attaches the runes of the item that the current kind comes from.</summary>
    public void ApplyRunes()
    {
        foreach (var item in BuildingConfigs.OwnedItems())
        {
            if (BuildingUtils.LoadRarityPrefab(this, item))
                return;
        }
    }

    /// <summary>Whether this building, or a crew of it, draws enemies of a rank onto itself.</summary>
    public bool DrawsEnemiesOf(EnemyType type) => CurrentData.draw_types.Contains(type.ToString());

    /// <summary>Puts the mark of the current kind on the current level's look.</summary>
    protected abstract void ShowKind();

    /// <summary>The level that choosing the kind leads to. Another kind takes over at the level that is there.</summary>
    protected int LevelAs(SkillData kind) =>
        current_buildding_level > 0 && currentSkill?.id != kind.id
            ? current_buildding_level
            : Math.Min(current_buildding_level + 1, BuildingUtils.MAX_BUILDING_LEVEL);

    /// <summary>The part of a level that towers and dojos share.</summary>
    protected void RaiseLevelAs(SkillData skill)
    {
        RaiseLevel();
        currentSkill = skill;
        ai_weakness_role = EnemyWeaknessSystem.ShareInstance.GetAIWeaknessRoleFromID(
            BuildingHelper.GetEquipmentIDFromSkillID(skill.id)
        );
        if (current_buildding_level > 1)
            return;
        BuildingUtils.InitDataBuilding(this, skill.id);
        ApplyRunes();
        CountVariety(skill);
    }

    protected void TakeRecords(int skillID)
    {
        BuildingUtils.UpdateBuildingDatas(this, skillID);
        BuildingUtils.UpdateBuildingStats(this, skillID);
    }

    /// <summary>Hit points by the kind's own item, not by the sum of all items.</summary>
    protected int MaxHPOfKind(float factor = 1) =>
        WholeHP(
            buildingStats[BuildingStatType.MaxHP]
                .ModifyMultiplier(
                    Town.Bonus.MainBase_Building_Max_HP
                        * CurrentData.buildingHP
                        * Town.Game.BonusHPEachWaveClear
                        * factor
                )
        );

    /// <summary>The kinds in the given places of the list; all of them when the player has none of those.</summary>
    protected List<SkillData> Offer(params int[] slots)
    {
        List<SkillData> offers = [.. slots.Where(slot => slot < Kinds.Count).Select(slot => Kinds[slot])];
        return offers.Count > 0 ? offers : Kinds;
    }

    /// <summary>A kind counts towards the variety bonus while any building is of it.</summary>
    private static void CountVariety(SkillData? kind)
    {
        if (kind is not null)
            Town.Game.ActiveVarietyModifier(
                kind.id,
                LevelManager.Current.listBuilding.Exists(building =>
                    building.current_buildding_level > 0 && building.currentSkill?.id == kind.id
                )
            );
    }
}

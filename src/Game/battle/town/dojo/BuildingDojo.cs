/*
 * Ties a dojo's level and skill to two squads of pooled crews, the real one and the still one of
 * the preview. Selecting a kind dismisses the real squad and shows the preview; ending the preview
 * or levelling up clears it and spawns real crews through BuildingDojoUtils. That spawning reads
 * the level and current skill, so both must be up to date before it. Whatever dismisses or revives
 * the squad as a whole should leave the respawn queue in step, which is why ResetRespawnCrew goes
 * with several of these steps.
 */
namespace kwb;

/// <summary>Trains a squad of one of the player's crew kinds, and brings the fallen back one after another.</summary>
public sealed partial class BuildingDojo : EquippedBuilding
{
    /// <summary>The door, where crews appear.</summary>
    public Node Start_CrewSpawnPosition = null!;

    /// <summary>The middle of the squad's formation.</summary>
    public Node crewSpawnPosition = null!;
    public BuildingDojoAvatar BuildingDojoAvatar = null!;

    /// <summary>Where each level's look shows the kind.</summary>
    public List<SpriteRenderer> emblems = [];

    /// <summary>
    /// The fallen stay in it while they wait to return, so its count is the full squad and users
    /// must check IsActive.
    /// </summary>
    [Transient]
    public readonly List<CrewController> crewList = [];

    /// <summary>The squad shown as a preview while the menu is open.</summary>
    [Transient]
    public readonly List<CrewController> tempCrewList = [];

    protected override List<SkillData> Kinds => BuildingConfigs.ShareInstance.dojo_skills;

    public override void InitData()
    {
        base.InitData();
        BuildingDojoUtils.ClearCrewsList(this);
        ResetRespawnCrew();
        BuildingDojoAvatar.InitData(this);
    }

    public override void LevelUp(bool is_demon) => PowerupHelper.ShowDojoSelect(this, Offers);

    /// <summary>
    /// The first bound that fits wins: 6 gives all kinds, 7 to 9 give Offer(2), 10 to 19 give
    /// Offer(0, 2), and 20 or more the reordered full list.
    /// </summary>
    protected override List<SkillData> Taught =>
        PlayerDataPrefabs.NumberTutBattle switch
        {
            < 7 => Kinds,
            < 10 => Offer(2),
            < 20 => Offer(0, 2),
            _ => SwordsmenSecond(),
        };

    public override void OnSelected(SkillData skill)
    {
        // Id and level are passed because the defaults would count for the dojo's current kind,
        // not the one being previewed.
        var count = BuildingDojoUtils.GetNumberOfCrews(this, skill.id, LevelAs(skill));
        BuildingDojoUtils.ShowCrewsOnSelected(this, count, skill);
        ResetRespawnCrew();
        BuildingDojoAvatar.SetHolderAvatar(GameDataManager.IsMeteorFall ? BuildingUtils.MAX_BUILDING_LEVEL : -1);
    }

    public override void EndPreview()
    {
        // SpawnCrews clears the preview too, but it returns early at level 0 or without a skill,
        // and the preview would then stay.
        BuildingDojoUtils.ClearTempCrewList(this);
        BuildingDojoAvatar.HideAllAvatar();
        BuildingDojoUtils.SpawnCrews(this);
    }

    public override void LevelUpWithSkill(SkillData skill)
    {
        // Comes first, since the squad's size and its weapons are worked out from the level.
        RaiseLevelAs(skill);
        if (current_buildding_level == 1)
            this.PostNotification(Notifications.AddDojo);
        BuildingDojoUtils.SpawnCrews(this);
        EnableDebug(Town.Game.debugMode);
        LevelManager.Current.SaveBattleData();
    }

    /// <summary>Gives a crew the kind's gun or attack skill, at the dojo's level.</summary>
    public void GenerateSkillForCrew(CrewController crew, SkillData skill)
    {
        if (BuildingUtils.SettingOf(skill.id)?.weapon is { } weapon)
        {
            crew.gun.weaponLevel = LevelIndex + 1;
            crew.gun.LoadGun(weapon, crew);
            crew.gun.StartShooting();
            return;
        }
        // A crew keeps its summon when it goes back to the pool, which is kept per kind, so a
        // reused one is only upgraded.
        if (crew.skillAttackingSummon is null)
            AdditionSkillsUtilities.GenerateSkillAttackSummon(
                crew,
                skill,
                (_, summon) => crew.TakeSummon(summon),
                atk_range
            );
        crew.skillAttackingSummon?.UpgradeSkill(skill, LevelIndex);
    }

    public override void DemolitionOnBuildingType()
    {
        base.DemolitionOnBuildingType();
        BuildingDojoUtils.ClearCrewsList(this);
        BuildingDojoUtils.ClearTempCrewList(this);
    }

    public override AI_TYPE GetAIType() => AI_TYPE.Dojo;

    public override float ModifyAttackRange(float base_value) =>
        base_value * buildingStats.Factor(BuildingStatType.Range);

    public override int GetMaxBuildingHP() => MaxHPOfKind();

    public override void Refresh()
    {
        base.Refresh();
        BuildingDojoUtils.RefreshCrews(this);
    }

    public override void RestoreHP()
    {
        base.RestoreHP();
        // While it lay in ruins, a card may have changed what it trains.
        BuildingDojoUtils.RefreshCrews(this);
        // Follows the refresh because Revive fills HP up to maxHP, which the refresh may have
        // changed.
        ReviveCrews();
    }

    public void ReviveCrews()
    {
        ResetRespawnCrew();
        foreach (var crew in crewList)
            crew.Revive();
    }

    public override void OnRevive() => crewList.ForEach(crew => crew.ReviveOnRestore());

    public override void RegenHP(float regenRate)
    {
        base.RegenHP(regenRate);
        // The fallen are still listed and must not be healed while they wait.
        foreach (var crew in crewList.Where(crew => crew.IsActive))
            Town.Regenerate(crew.health, regenRate);
    }

    public void EnableDebug(bool on) =>
        crewList.ForEach(on ? crew => crew.ShowAttackRange() : crew => crew.HideAttackRange());

    /// <summary>They fight at once, and the second choice is the one that the menu opens on.</summary>
    private List<SkillData> SwordsmenSecond()
    {
        // A copy, so that the swap does not reorder the configuration's own list, which Kinds
        // returns.
        List<SkillData> kinds = [.. Kinds];
        var place = kinds.FindIndex(kind => kind.id == BuildingSkillId.MacheteDojo);
        // With the machete kind at index 3, the kinds at 1 and 3 change places; at index 1 nothing
        // moves. A missing kind gives -1 and leaves the order alone.
        if (place >= 0 && kinds.Count > 1)
            (kinds[1], kinds[place]) = (kinds[place], kinds[1]);
        return kinds;
    }

    protected override void ShowKind()
    {
        if (currentSkill is not null)
            emblems.ForEach(emblem => TownArt.ShowSkillIcon(emblem, currentSkill));
    }
}

namespace kwb;

/// <summary>Draws one of six passives when it is first built, and raises it with each level.</summary>
public sealed class BuildingResearchCenter : PassiveBuilding
{
    public static readonly IReadOnlyList<int> avaiableSkill =
    [
        BuildingSkillId.ResearchDamage,
        BuildingSkillId.ResearchHealth,
        BuildingSkillId.ResearchRange,
        BuildingSkillId.ResearchWood,
        BuildingSkillId.ResearchRegeneration,
        BuildingSkillId.ResearchReload,
    ];

    /// <summary>Where each level's look shows the passive.</summary>
    public List<SpriteRenderer> icons = [];

    [Transient]
    public List<SkillData> skills = [];

    protected override bool HasOffer => !BuildingUtils.IsHigherMainBaseLevel(this) && !IsTooLate;

    public override void InitData()
    {
        base.InitData();
        skills = [.. avaiableSkill.Select(BuildingHelper.CopyPassive).OfType<SkillData>()];
        currentSkill = BuildingHelper.CopyPassive(BuildingSkillId.ResearchUndrawn) ?? currentSkill;
    }

    // The game goes on under this menu: walking away is the only way to close it.
    public override void LevelUp(bool is_demon)
    {
        if (HasOffer && currentSkill is { } card)
            PowerupHelper.ShowCard(
                this,
                current_buildding_level == 0
                    ? LOCHelper.GetLOCText("INGAME_RESEARCH_BUILD")
                    : LOCHelper.GetLOCText("INGAME_RESEARCH_UPGRADE"),
                () => OnConfirm(card)
            );
    }

    public void OnConfirm(SkillData card)
    {
        BuildLevelWith(card.id == BuildingSkillId.ResearchUndrawn ? Draw() : card);
        Town.Game.battleTutorial.TutorialBattleOnResearchCenter();
        Run(Announce());
    }

    public override void LoadData(int buildingLevel, int skillID)
    {
        if (buildingLevel <= 0 || skills.Find(skill => skill.id == skillID) is not { } saved)
            return;
        Replay(buildingLevel, () => RaiseLevelWith(saved));
        ShowLevel();
        ShowIcon();
    }

    public override void EffectBuilding()
    {
        base.EffectBuilding();
        ShowIcon();
    }

    public override void Reset()
    {
        skillPassiveSummon?.Rollback();
        base.Reset();
    }

    /// <summary>One of those that can still be of use.</summary>
    private SkillData Draw() =>
        Chance.Pick(skills.FindAll(skill => PassiveUse.IsOfUse((PassiveEffects)skill, GetCurrentPrice())));

    /// <summary>Says what the level has brought, once the lesson's dialogs are over.</summary>
    private IEnumerator<Wait> Announce()
    {
        yield return Wait.Until(() => !Town.Game.npcTutorialPanel.Node.IsActive);
        LevelManager.Current.ShowNotice(LevelText.Of(currentSkill!, current_buildding_level, this));
    }

    private void ShowIcon()
    {
        if (currentSkill is null)
            return;
        foreach (var icon in icons)
            TownArt.ShowSkillIcon(icon, currentSkill);
    }
}

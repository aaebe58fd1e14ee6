namespace KWB.Building;

/// <summary>A building that does not fight, but grants a passive skill at its own level.</summary>
public abstract class PassiveBuilding : BuildingBase
{
    [Transient]
    public SkillPassiveSummon? skillPassiveSummon;

    public override bool IsTooLate =>
        currentSkill is PassiveEffects passive && !PassiveUse.IsOfUse(passive, GetCurrentPrice());

    protected override string ClosedKey => IsTooLate ? "INGAME_PLOT_TOO_LATE" : base.ClosedKey;

    public override void Reset()
    {
        base.Reset();
        skillPassiveSummon?.Node.Destroy();
        skillPassiveSummon = null;
    }

    public override void Rollback()
    {
        if (current_buildding_level != lastLevel)
            RebuildLastLevel(currentSkill?.id ?? 0);
    }

    /// <summary>Gains one level, and the passive with it.</summary>
    protected void RaiseLevelWith(SkillData skill)
    {
        if (!BuildingUtils.CanUpgrade(this))
            return;
        RaiseLevel();
        currentSkill = skill;
        skill.currentLevel++;
        skillPassiveSummon ??= Templates.Find(SummonBuilder.PathOf(skill.id))?.Copy(Node).Get<SkillPassiveSummon>();
        skillPassiveSummon?.UpgradeSkill(skill, research_center: buildingType == BUILDING_TYPE.RESEARCH_CENTER);
    }

    /// <summary>The menu has taken the wood for a level.</summary>
    protected void BuildLevelWith(SkillData skill)
    {
        Town.Play(SoundName.Building_Purchase);
        RaiseLevelWith(skill);
        EffectBuilding();
        Celebrate();
        LevelManager.Current.SaveBattleData();
    }
}

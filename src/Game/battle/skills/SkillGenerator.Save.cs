namespace kwb;

// The held skills in the battle save.
public partial class SkillGenerator
{
    public List<SkillSaveData> Describe() =>
        skillSelecteds.ConvertAll(skill => new SkillSaveData
        {
            id = skill.id,
            level = skill.currentLevel,
            isChosen = chosen.Contains(skill.id),
        });

    /// <summary>Raises each skill to its saved level. The main base has already given the gun its share.</summary>
    public void Restore(List<SkillSaveData> saved)
    {
        foreach (var entry in saved)
        {
            if (entry.isChosen)
                chosen.Add(entry.id);
            var skill = GetSkillById(ForPresentGun(entry.id));
            while (skill?.currentLevel < Math.Min(entry.level, SkillDraw.TopLevel))
                Raise(skill);
        }
    }

    /// <summary>Those that a battle being resumed gives back after the gear has drawn.</summary>
    private static List<SkillSaveData> SkillsToCome =>
        LevelManager.Current is { hasDayBegun: true }
            ? []
            : MapInitializer.BattleToResume(SelectedMap.Stage.stageID)?.heroSkills ?? [];

    [RunShare("skill_damage")]
    private static RunShare DamageReport() =>
        RunShare.Of(
            () => Instance.totalSkillDamages,
            damages =>
            {
                foreach (var (skill, damage) in damages)
                    Instance.totalSkillDamages[skill] = damage;
            }
        );

    /// <summary>As a battle is resumed, a saved skill of the kind that is not back yet. An attack may have evolved since.</summary>
    private SkillData? SavedSkill(PowerupType kind) =>
        GetSkillById(
            FirstOf(
                kind,
                SkillsToCome.FindAll(entry =>
                    !entry.isChosen
                    && !GunId.IsBase(entry.id)
                    && !GunId.IsEvolved(entry.id)
                    && !skillSelecteds.Exists(held => held.id == entry.id)
                )
            )?.id
                ?? 0
        );

    /// <summary>A gun that was changed since the save passes its levels and its evolution on.</summary>
    private int ForPresentGun(int skillId)
    {
        var guns = GameDataManager.weaponDatas.weapons;
        return weaponSelected is null ? skillId
            : guns.Exists(gun => gun.id == skillId) ? weaponSelected.id
            : guns.Exists(gun => gun.evoId == skillId) ? weaponSelected.evoId
            : skillId;
    }
}

namespace kwb;

// The held skills in the battle save.
public partial class SkillGenerator
{
    /// <summary>The battle is being resumed, and what its start granted by chance will come back with the save.</summary>
    public static bool AwaitsSavedSkills =>
        LevelManager.Current is not { hasDayBegun: true }
        && MapInitializer.BattleToResume(SelectedMap.Stage.stageID) is { heroSkills.Count: > 0 };

    public List<SkillSaveData> Describe() =>
        skillSelecteds.ConvertAll(skill => new SkillSaveData { id = skill.id, level = skill.currentLevel });

    /// <summary>Raises each skill to its saved level. The main base has already given the gun its share.</summary>
    public void Restore(List<SkillSaveData> saved)
    {
        foreach (var entry in saved)
        {
            var skill = GetSkillById(ForPresentGun(entry.id));
            while (skill?.currentLevel < Math.Min(entry.level, MaxLevel))
                Raise(skill);
        }
    }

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

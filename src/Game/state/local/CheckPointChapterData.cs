namespace kwb;

/// <summary>The milestones that the player has reached in the chapter being played, kept in a file.</summary>
public partial class CheckPointChapterData
{
    public const string FileName = "CheckPointChapterData.json";

    public int idStage;
    public List<CheckPoint> listCheckPoint = [];

    public void SaveToLocal() => SaveLoadLocalDataSystem.Save(this, FileName);

    public void LoadFromLocal()
    {
        var stored = SaveLoadLocalDataSystem.Load<CheckPointChapterData>(FileName);
        idStage = stored?.idStage ?? GameDataManager.LoginData.dataStage.idStageCurrent;
        listCheckPoint = stored?.listCheckPoint ?? [];
        listCheckPoint.RemoveAll(point => point == null);
    }

    /// <summary>Gives every check-point the newly equipped gun, at the level that the old one had reached.</summary>
    public void UpdateWeaponSkill(int id_newWeapon)
    {
        if (FindGunSkill(id_newWeapon < 1 ? ItemIds.StartingGun : id_newWeapon) is not { } newGun)
            return;
        var newEvolution = GameDataManager.skill.evoSkills.Find(skill => skill.id == newGun.evoId);
        foreach (var point in listCheckPoint)
        {
            if (point.skillWeapon is not { id: not 0 } oldGun)
                continue;
            point.skillWeapon = newGun;
            if (!Swap(point.skillData, oldGun.evoId, (SkillData?)newEvolution ?? newGun))
                Swap(point.skillData, oldGun.id, newGun);
        }
        SaveToLocal();
    }

    /// <summary>The boss that awaits a player who starts from the milestone.</summary>
    public Boss? GetBossNext(MilestoneCheckPoint mileStone)
    {
        int spawnTime = mileStone switch
        {
            MilestoneCheckPoint.TWO_MIN => 360,
            MilestoneCheckPoint.FIVE_MIN => 600,
            MilestoneCheckPoint.SIX_MIN => 480,
            MilestoneCheckPoint.TEN_MIN => 900,
            _ => 0,
        };
        var spawn = FindStage(idStage)
            ?.listDataSpawn?.Find(line =>
                line.boss > 0 && (mileStone == MilestoneCheckPoint.START || line.timeStart == spawnTime)
            );
        return GameDataManager.enemy.listBoss.Find(boss => boss.id == spawn?.boss);
    }

    private static Stage? FindStage(int id) => GameDataManager.stages.listStages.Find(stage => stage.stageID == id);

    private static ActiveSkill? FindGunSkill(int id) =>
        GameDataManager.skill.activeSkills.Find(skill => skill.id == id);

    private static bool Swap(List<SkillData> skills, int oldId, SkillData replacement)
    {
        int index = skills.FindIndex(skill => skill.id == oldId);
        if (index < 0)
            return false;
        var copy = Snapshot(replacement);
        copy.currentLevel = skills[index].currentLevel;
        skills[index] = copy;
        return true;
    }

    /// <summary>A copy with only the fields that all kinds of skill share, which is what the file keeps.</summary>
    private static SkillData Snapshot(SkillData skill) => LocalJson.Read<SkillData>(LocalJson.Write(skill))!;
}

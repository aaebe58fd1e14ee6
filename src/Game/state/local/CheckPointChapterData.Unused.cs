/*
 * Records the running battle under a milestone, reads such records back and empties the list when
 * the next stage opens. AddCheckPoint changes only memory unless autoSave is set, while
 * GetDataCheckPoint reloads the file first, except for START, and so drops unsaved entries.
 */
namespace kwb;

public partial class CheckPointChapterData
{
    /// <summary>Notes the running battle at a milestone. Only the main stages have check-points.</summary>
    public void AddCheckPoint(int idBoss, MilestoneCheckPoint milestone, bool autoSave)
    {
        if (!GameDataManager.IsCampaign)
            return;

        var point = Find(milestone);
        if (point == null)
            listCheckPoint.Add(point = new() { milestone = milestone });
        // A milestone keeps one entry: reaching it again raises this count and overwrites the
        // rest.
        point.timesReached++;
        point.idBoss = idBoss;
        point.level = GameController.instance.playerXP.level;
        point.skillWeapon = FindGunSkill(Loadout.GunSelection?.id ?? ItemIds.StartingGun);
        // Snapshots are separate objects, so skills that level up later in the battle leave the
        // record unchanged.
        point.skillData = SkillGenerator.Instance?.skillSelecteds.ConvertAll(Snapshot) ?? [];
        if (autoSave)
            SaveToLocal();
    }

    public CheckPoint? GetDataCheckPoint(MilestoneCheckPoint milestone)
    {
        if (milestone == MilestoneCheckPoint.START)
            return null;
        LoadFromLocal();
        return Find(milestone);
    }

    public void UnlockNewChapter()
    {
        int next = SelectedMap.Stage.stageID + 1;
        // After the last stage there is no successor, and the check-points stay.
        if (FindStage(next) == null)
            return;
        idStage = next;
        listCheckPoint.Clear();
        SaveToLocal();
    }

    /// <summary>In seconds.</summary>
    public int GetTimeStartAtCheckPoint() => (int)GameDataManager.Instance.checkPoint;

    private CheckPoint? Find(MilestoneCheckPoint milestone) =>
        listCheckPoint.Find(point => point.milestone == milestone);
}

namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingBase : Component, IAI
{
    public AI_TYPE GetAIType() => AI_TYPE.MainBase;

    public Health GetHealth() => health;

    public BUILDING_TYPE buildingType;
    public int current_buildding_level,
        lastLevel,
        requireUnlockMainbaseLevel,
        retry_skill_id,
        trackingID;
    public bool hasBeenRevived;
    public SkillData? currentSkill;
    public Health health = new();
    public BuildingUpgradeZone upgradeZone = new();
    public BuildingUpgradeZone? demolitionZone;
    public bool IsActive => Node.IsActive;

    public bool CheckUpgrade() => false;

    public int GetCurrentPrice() => 0;

    public void LoadData(int level, int skillID) => current_buildding_level = level;

    public void InitData() { }

    public void RestoreHP() { }

    public void Rollback() { }

    public void UpgradeMaxHP() { }

    public void HideBreak() { }

    public void RegenHP(float rate) { }

    public void ActiveUpgradeZone(bool isActive) { }

    public void ActiveDemolitionZone(bool is_active, bool after_upgrade) { }

    public BuildingStatsHolder buildingStats = new();
}

namespace kwb;

/// <summary>The battle save: the running battle, and the few lobby values that must outlive a restart.</summary>
public sealed class SaveData
{
    public int stageID;

    /// <summary>How many more times the lobby offers to continue the battle.</summary>
    public int countContinueCP;
    public PlayMode playMode;
    public int countRevival;
    public int countBuildingRevival;
    public int countRetry;

    /// <summary>The combat power the lobby showed last.</summary>
    public int combat_power;
    public BattleSaveData battleSaveData = new();

    /// <summary>Enemies whose information card has been shown.</summary>
    public List<int> list_enemies_showed = [];
}

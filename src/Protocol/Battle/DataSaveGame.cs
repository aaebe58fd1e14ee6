namespace kwb;

/// <summary>A timed battle in progress.</summary>
public class DataSaveGame
{
    public float currentTime;
    public int currentLevelPlayer;
    public float currentExpPlayer;
    public required List<DataSkill> DataSkills;
    public int currentGold;
    public int currentEnemy;
}

/// <summary>A skill held in a saved timed battle.</summary>
public class DataSkill
{
    public int idSkill;
    public int currentLevelSkill;
    public int currentDameAttack;
}

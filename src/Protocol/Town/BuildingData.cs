namespace kwb;

/// <summary>One level of one kind of building: its price and what it is worth in a fight.</summary>
public sealed class BuildingData
{
    /// <summary>A <c>BUILDING_TYPE</c> for the plain kinds, an <c>ACTIVE_BUILDING_TYPE</c> for towers and dojos.</summary>
    public int buildingID;

    /// <summary>The item that unlocks this kind; 0 for the plain kinds.</summary>
    public int equipID;
    public string buildingName = "";
    public int buildingTier;

    /// <summary>Wood.</summary>
    public int buildingCost;

    /// <summary>Factors on the hit points and armour of the player's building items.</summary>
    public float buildingHP,
        buildingArmor;
    public int totalCrew;

    /// <summary>Factor on the dojo item's hit points.</summary>
    public float crewHp;

    /// <summary>How far from its dojo a crew goes after an enemy.</summary>
    public float crewMoveRange;

    /// <summary>How far the tower, or each of the crew, reaches.</summary>
    public float crewAtkRange;

    /// <summary>Seconds.</summary>
    public float crewRespawnTime;

    /// <summary>Skills a tower fights with besides its own.</summary>
    public List<int> additionSkills = [];

    /// <summary>Enemies of <see cref="draw_types"/> within this range turn on the tower or crew.</summary>
    public float draw_enemy_range;
    public List<string> draw_types = [];

    public BuildingData Copy()
    {
        var copy = (BuildingData)MemberwiseClone();
        copy.additionSkills = [.. additionSkills];
        copy.draw_types = [.. draw_types];
        return copy;
    }
}

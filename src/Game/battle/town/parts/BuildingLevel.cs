namespace KWB.Building;

/// <summary>The look of a building at one level.</summary>
public class BuildingLevel : Component
{
    /// <summary>On a tower: the visuals of every kind at this level.</summary>
    public AvatarBuildingTowerSelect? avatar;
}

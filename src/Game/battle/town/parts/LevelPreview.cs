namespace kwb;

/// <summary>The ghost of a building's next level, shown while its menu is open.</summary>
public abstract class LevelPreview : Component
{
    /// <summary>By the current level: the first is what a plot would become.</summary>
    public List<Node> listHolderAvatar = [];

    private BuildingBase building = null!;

    public void InitData(BuildingBase owner) => building = owner;

    /// <param name="level">-1 for the building's own.</param>
    public void SetHolderAvatar(int level = -1)
    {
        HideAllAvatar();
        listHolderAvatar.AtOrLast(level < 0 ? building.current_buildding_level : level).Show();
    }

    public void HideAllAvatar() => listHolderAvatar.ForEach(preview => preview.Hide());
}

public sealed class HouseAvatar : LevelPreview;

public sealed class BuildingDojoAvatar : LevelPreview;

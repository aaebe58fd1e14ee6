namespace kwb;

/// <summary>The visuals of every tower kind at one level; it shows one at a time.</summary>
public sealed class AvatarBuildingTowerSelect : Component
{
    public List<PrivateTower> towers = [];

    public void HideAll() => towers.ForEach(tower => tower.Node.Hide());

    /// <summary>Shows a kind and hands it to the callback; with any other type nothing is shown or called.</summary>
    /// <param name="building_type">The kind.</param>
    /// <param name="callback">Takes the visual shown.</param>
    /// <param name="onSelect">It is only a preview.</param>
    public void SetActiveTower(ACTIVE_BUILDING_TYPE building_type, Action<PrivateTower> callback, bool onSelect)
    {
        HideAll();
        if (
            towers.Find(tower => BuildingHelper.getBuildingTypeFromSkillID(tower.skillId) == building_type)
            is not { } visual
        )
            return;
        visual.ShowPreview(true);
        if (!onSelect && visual is ArrowTower arrow)
            arrow.SetupSkill();
        visual.Node.Show();
        callback(visual);
    }

    public PrivateTower? GetTowerAvatar(int skillID)
    {
        foreach (var tower in towers)
        {
            if (tower.skillId == skillID)
                return tower;
        }
        return null;
    }
}

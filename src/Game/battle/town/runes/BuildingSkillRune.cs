namespace kwb.RuneSystem;

/// <summary>Raises one of its tower's listed skills by a level.</summary>
public sealed class BuildingSkillRune : BuildingRune
{
    public int skillID;

    protected override void Init()
    {
        if ((buildingBase as BuildingTower)?.skills.Find(skill => skill.id == skillID) is not { } raised)
            return;
        raised.currentLevel++;
        raised.ApplyAndNotify(buildingBase.Node);
    }
}

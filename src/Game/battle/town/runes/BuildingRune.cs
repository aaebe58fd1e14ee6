namespace kwb.RuneSystem;

/// <summary>
/// A perk of a building item, attached to each tower or dojo built from that item. Of two that write one value of
/// <see cref="Bonus"/>, the last attached wins. A value written there with "+ 1" is given as the share above normal.
/// One that tunes its tower's summon is a <see cref="TowerSummonRune"/>, since the summon comes later.
/// </summary>
public class BuildingRune : Component
{
    /// <summary>The name of the rune's template. A building holds one rune of each name.</summary>
    public string runeName = "";

    [Transient]
    public BuildingBase buildingBase = null!;

    [Transient]
    public bool active;

    protected static IG_Battle_Bonus Bonus => Town.Bonus;

    public void Attach(BuildingBase building)
    {
        buildingBase = building;
        Node.SetParent(building.Node);
        Node.LocalPosition = Vector2.Zero;
        active = true;
        Init();
    }

    protected virtual void Init() { }

    protected virtual void Detach() { }

    protected override void OnDestroy() => Detach();

    protected bool IsOn(int skillId) => buildingBase.currentSkill?.id == skillId;
}

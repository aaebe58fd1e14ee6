namespace kwb;

/// <summary>The button for switching a tower's or dojo's kind for gems. Switching is free, so a press does nothing.</summary>
public sealed class GemBuildingSwitcher : Component
{
    public Button btn_switch = null!;

    [Transient]
    public BuildingBase? current_building;

    [Transient]
    public bool active;

    public void Setup(BuildingBase building)
    {
        active = building is EquippedBuilding;
        if (active)
            current_building = building;
    }

    public void Switch() { }

    protected override void OnCreate() => btn_switch.AddListener(Switch);
}

namespace kwb;

/// <summary>Buildings of some types outlast their killing blow for a moment, once a night.</summary>
public class BuildingInvisibleRune : Rune
{
    public List<BUILDING_TYPE> list_building = [];

    /// <summary>Seconds.</summary>
    public float timer = 2;

    protected override void Init()
    {
        Set(() => ref Bonus.list_accept_invisible, list_building);
        Set(() => ref Bonus.building_invisible_timer, timer);
    }
}

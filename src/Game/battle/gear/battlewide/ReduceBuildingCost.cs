namespace kwb.RuneSystem;

/// <summary>Buildings of some types cost less wood.</summary>
public class ReduceBuildingCost : Rune
{
    /// <summary>An entry for towers or for dojos cuts the price of both.</summary>
    public List<BUILDING_TYPE> list_building = [];
    public float percent = 0.1f;

    protected override void Init()
    {
        list_building.ForEach(type => Join(Bonus.price_cuts, (type, percent)));
        WhenTownStands(ShowPrices);
    }

    protected override void OnDetach() => ShowPrices();

    private static void ShowPrices() => LevelManager.Current.UpgradePriceValue();
}

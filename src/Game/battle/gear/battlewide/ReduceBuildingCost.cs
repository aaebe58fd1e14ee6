namespace kwb;

/// <summary>Buildings of some types cost less wood.</summary>
public class ReduceBuildingCost : Rune
{
    /// <summary>An entry for towers or for dojos cuts the price of both.</summary>
    public List<BUILDING_TYPE> list_building = [];
    public float percent = 0.1f;

    /// <summary>What was cut from the records that all battles share.</summary>
    private readonly List<(BuildingData Record, int Cut)> cost_detack = [];

    protected override void Init() => WhenTownStands(CutPrices);

    protected override void OnDetach() => cost_detack.ForEach(entry => entry.Record.buildingCost += entry.Cut);

    private void CutPrices()
    {
        foreach (var type in list_building)
        {
            if (type is BUILDING_TYPE.TOWER or BUILDING_TYPE.DOJO)
            {
                foreach (var setting in BuildingConfigs.ShareInstance.buildingDictionary.Values)
                    setting.buildingData.ForEach(record => Cut(record));
            }
            else
                GameDataManager.buildingDatas.RowsOf((int)type).ForEach(row => cost_detack.Add((row, Cut(row))));
        }
        LevelManager.Current.UpgradePriceValue();
    }

    private int Cut(BuildingData record)
    {
        var cut = (int)(percent * record.buildingCost);
        record.buildingCost -= cut;
        return cut;
    }
}

using static kwb.Data.CRMTriggerConditionEnum;

namespace kwb.Equipment;

/// <summary>Tells the offer campaigns of a merge.</summary>
public static class MergeTriggers
{
    public const int Equipment = 1,
        TechPart = 2;

    /// <param name="rarity">The highest that the merge has made.</param>
    public static void Record(bool isAll, int itemKind, Rarity rarity)
    {
        var (checks, mergeKind) = (CRMManager.CRMTriggerCheck, isAll ? 2 : 1);
        checks[MERGE_ITEM] = itemKind;
        checks[itemKind == Equipment ? MERGE_EQUIPMENT_TYPE : MERGE_GADGET_TYPE] = mergeKind;
        checks[MERGE_RARITY] = (int)rarity;
        CRMManager.Count(MERGE_TIMES, $"MERGE_TIMES_{mergeKind}_{itemKind}");
        GameDataManager.ReloadCRMData();
    }
}

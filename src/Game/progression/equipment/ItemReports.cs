namespace kwb;

public static class ItemReports
{
    /// <summary>Tells analytics of a piece of gear or a building that the player has come by.</summary>
    public static void ReportItem(
        this EventTracking tracking,
        int itemId,
        EquipmentType kind,
        Rarity rarity,
        string source
    )
    {
        if (GameHelper.isEquipmentBuilding(itemId))
            tracking.Track_Client_Earn_Tower(
                itemId >= ItemIds.FirstDojo ? "barrack" : "tower",
                $"{itemId}_{rarity}",
                source
            );
        else
            tracking.Track_Client_Earn_Equipment($"{kind}", $"{itemId}", source);
    }
}

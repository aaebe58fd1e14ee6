using Duskmere.Server;

namespace Duskmere.Testing;

/// <summary>The bot merges, wears the rarest gear, and levels what he can.</summary>
internal static class GearHabits
{
    private static TitleScreenController Lobby => TitleScreenController.Instance;
    private static bool HasGear => GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_EQUIPMENT);

    /// <summary>The way back to the building list from the screens over it.</summary>
    public static Component? WayBack =>
        Lobby.equipmentPanel.active ? Lobby.equipmentPanel.backButton
        : Lobby.buildingPanel.active ? Lobby.buildingPanel.closeButton
        : null;

    [Errand(BottomTabGroup.Buildings, IsBasic = true)]
    private static Component? TendBuildings()
    {
        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT))
            return null;
        var tab = Lobby.buildingPanel;
        if (MergeHabits.HasWork(ofBuildings: true))
            return Lobby.mergePanel.active ? MergeHabits.NextStep(ofBuildings: true) : WayToTab ?? tab.unifyBtn;
        if (BuildingConfigs.OwnedItems().FirstOrDefault(BuildingPanel.IsUnlistedAndReady) is not { } building)
            return null;
        return WayToTab
            ?? tab.equipedItems.Concat(tab.buildingItems)
                .FirstOrDefault(tile => tile.Data?.dataId == building.dataId)
                ?.button;
    }

    [Errand(BottomTabGroup.Buildings)]
    private static Component? TendGear()
    {
        if (!HasGear)
            return null;
        var (screen, popup) = (Lobby.equipmentPanel, Lobby.equipmentLevelUpPopup);
        if (MergeHabits.HasWork(ofBuildings: false))
            return Lobby.mergePanel.active ? MergeHabits.NextStep(ofBuildings: false) : WayToGear ?? screen.unifyBtn;
        if ((ToWear() ?? ToLevel()) is not { } item)
            return null;
        if (!popup.active)
            return WayToGear ?? screen.TileOf(item.dataId);
        return popup._equipmentItem.Data!.dataId != item.dataId ? popup.closeButton
            : EquipmentDataHelper.IsEquipped(item) ? popup.maxLevelBtn
            : popup.equipBtn;
    }

    /// <summary>He wears what came with the feature, at the levels that its designs pay for.</summary>
    [ChapterSkip]
    private static void WearTheGifts(DrivenGame game, Player player, int chapter)
    {
        var tables = game.Server.Tables;
        if (!player.Features.ContainsKey(GameFeatureUnlock.UNLOCK_EQUIPMENT))
            return;
        foreach (var gift in tables.FeatureGifts[GameFeatureUnlock.UNLOCK_EQUIPMENT])
        {
            if (gift.type == ResourceType.Equipment)
                game.Wear(
                    player,
                    gift.itemId,
                    gift.currentRarity > Rarity.Normal ? gift.currentRarity : Rarity.Normal,
                    level: 5
                );
        }
    }

    public static Component? WayToTab =>
        Lobby.equipmentPanel.active ? Lobby.equipmentPanel.backButton
        : Lobby.buildingPanel.active ? null
        : Lobby.buildingListPanel.loadoutBtn;

    public static Component? WayToGear =>
        !Lobby.equipmentPanel.active ? WayToTab ?? Lobby.buildingPanel.equipmentBtn
        : Lobby.equipmentPanel.EquipmentButton.Interactable ? Lobby.equipmentPanel.EquipmentButton
        : null;

    private static EquipmentData? ToWear() =>
        EquipmentDataHelper
            .listBasicItems.Where(item => EquipmentDataHelper.HasBetterFor((EquipmentEquipSlot)item.equipmentType))
            .MaxBy(item => item.currentRarity);

    /// <summary>The talents have the first call on his gold.</summary>
    private static EquipmentData? ToLevel() =>
        Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Talents).NotiImg.Node.IsActive
            ? null
            : EquipmentDataHelper.BasicEquipmentSlot.Values.FirstOrDefault(item => item?.IsReadyToLevelUp == true);
}

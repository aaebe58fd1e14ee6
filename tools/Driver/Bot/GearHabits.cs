using Duskmere.Server;
using kwb.UI.RestoreEquipment;

namespace Duskmere.Testing;

/// <summary>The bot merges, wears the rarest gear, and levels what he can.</summary>
internal static class GearHabits
{
    /// <summary>An amulet, gloves, boots and a belt.</summary>
    private static readonly int[] PlainPieces = [2100002, 2100004, 2100005, 2100003];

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
            return WayToTab ?? tab.unifyBtn;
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
            return WayToGear ?? screen.unifyBtn;
        if ((ToWear() ?? ToRefund() ?? ToLevel()) is not { } item)
            return null;
        if (Lobby.equipmentLevelDownPopup is { active: true } refund)
            return refund.Node.GetInChildren<RefundPage>()!.levelDownBtn;
        if (!popup.active)
            return WayToGear ?? screen.TileOf(item.dataId);
        return popup._equipmentItem.Data!.dataId != item.dataId ? popup.closeButton
            : EquipmentDataHelper.IsEquipped(item) ? popup.maxLevelBtn
            : item == ToWear() ? popup.equipBtn
            : popup.downBtn;
    }

    /// <summary>
    /// The gifts that came with the feature, then a further piece every other chapter; all rise in grade as he goes. That
    /// is what crates and merging have brought the bot by then, lucky draws aside.
    /// </summary>
    [ChapterSkip]
    private static void WearGear(DrivenGame game, Player player, int chapter)
    {
        const int ChaptersPerGrade = 6;
        var tables = game.Server.Tables;
        int geared = player.Campaign.Chapter - tables.FeatureChapters[GameFeatureUnlock.UNLOCK_EQUIPMENT];
        if (geared < 0)
            return;
        var gifts = tables
            .FeatureGifts[GameFeatureUnlock.UNLOCK_EQUIPMENT]
            .Where(gift => gift.type == ResourceType.Equipment);
        int grade = Math.Min(geared / ChaptersPerGrade, 2);
        foreach (int id in gifts.Select(gift => gift.itemId).Concat(PlainPieces.Take(1 + geared / 2)))
            game.Wear(player, id, Rarity.Good + grade, level: 3 + geared * 5 / 4);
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

    /// <summary>What he no longer wears gives back the designs of its levels.</summary>
    private static EquipmentData? ToRefund() =>
        EquipmentDataHelper.listBasicItems.Find(item =>
            item.currentLevel > 1 && !item.IsAllowDowngrade() && !EquipmentDataHelper.IsEquipped(item)
        );

    /// <summary>The talents have the first call on his gold.</summary>
    private static EquipmentData? ToLevel() =>
        Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Talents).NotiImg.Node.IsActive
            ? null
            : EquipmentDataHelper.BasicEquipmentSlot.Values.FirstOrDefault(item => item?.IsReadyToLevelUp == true);
}

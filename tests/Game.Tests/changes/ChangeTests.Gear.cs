/*
 * Sets up deals with gear, nearly all through WithAmulets, which hands the player equal amulets of
 * level 3 and opens the gear tab. The controls are functions run later, and the helpers behind
 * them first check whether their screen is already open, so asking again does not open it twice.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private const int Amulet = 2110000;

    private Deal GearEquip() =>
        WithAmulets(
            1,
            Rarity.Normal,
            "equip_by_slot",
            () => OpenItem(Amulet).equipBtn,
            player => player.Inventory.Slots.Count
        );

    private Deal GearLevel() =>
        WithAmulets(1, Rarity.Normal, "level_up_equipment", () => AmuletDetails().levelUpBtn, AmuletLevel);

    private Deal GearLevelToMax() =>
        WithAmulets(1, Rarity.Normal, "level_up_max", () => AmuletDetails().maxLevelBtn, AmuletLevel, by: 7);

    private Deal GearLevelDown() =>
        WithAmulets(1, Rarity.Normal, "level_down", Refund, player => player.Wallet[Currency.Gold], by: 45 + 60);

    private Deal GearDowngrade() =>
        WithAmulets(1, Rarity.Epic_2, "/downgrade", Refund, player => player.Inventory.Materials.Values.Sum(), by: 3);

    private Deal GearMerge() =>
        WithAmulets(
            6,
            Rarity.Normal,
            "merge_equipment",
            () =>
            {
                // Three of the six amulets go in and one comes out: 6 - 3 + 1 = 4, a change of -2.
                foreach (var tile in Forge().unifyItems[..3])
                    Press(tile);
                return Lobby.mergePanel.mergeBtn;
            },
            player => player.Inventory.Items.Count,
            by: -2
        );

    private Deal GearMergeAll() =>
        WithAmulets(
            3,
            Rarity.Normal,
            "merge_all",
            () => Forge().mergeAllBtn,
            player => player.Inventory.Items.Count,
            by: -2
        );

    private Deal BuildingEquip()
    {
        StartAtLoadout(_ => { });
        var tab = Lobby.buildingPanel;
        // Noted once, so that the gauge and the check in ChooseSlot speak of the same building.
        var spare = tab.buildingItems[0].Data!.dataId;
        return new("equip_by_slot", ChooseSlot, player => player.Inventory.Slots.ContainsValue(spare) ? 1 : 0);

        Component ChooseSlot()
        {
            // Fails early if the list has changed its order, as the press below would then equip
            // another building.
            Assert.Equal(spare, tab.buildingItems[0].Data!.dataId);
            Press(tab.buildingItems[0].equipBtn!);
            return tab.equipedItems[1].button;
        }
    }

    /// <summary>
    /// Reads the last item, because WithAmulets adds its amulets at the end.
    /// </summary>
    private static long AmuletLevel(Player player) => player.Inventory.Items[^1].Level;

    private Deal WithAmulets(
        int count,
        Rarity rarity,
        string path,
        Func<Component> control,
        Func<Player, long> gauge,
        int by = 1
    )
    {
        StartAtGear(player =>
        {
            (player.Wallet[Currency.Gold], player.Inventory.Designs[EquipmentType.Necklace]) = (5000, 50);
            // Level 3 leaves room both to level up and to be refunded.
            for (var i = 0; i < count; i++)
                player.Inventory.Add(Amulet, rarity).Level = 3;
        });
        return new(path, control, gauge, by);
    }

    private EquipmentLevelUpPopup AmuletDetails() =>
        Lobby.equipmentLevelUpPopup.active ? Lobby.equipmentLevelUpPopup : OpenItem(Amulet);

    private Component Refund()
    {
        // The page is opened only if it is not there yet; its button is then read from the page
        // now shown.
        if (Scene.Find<kwb.UI.RestoreEquipment.RefundPage>() is null)
            Press(AmuletDetails().downBtn);
        return Scene.Find<kwb.UI.RestoreEquipment.RefundPage>()!.levelDownBtn;
    }

    private UnifyPanel Forge()
    {
        if (!Lobby.mergePanel.active)
            Press(Lobby.equipmentPanel.unifyBtn);
        return Lobby.mergePanel;
    }
}

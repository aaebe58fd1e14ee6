using Duskmere.Server;

namespace Duskmere.Testing;

// Shortcuts to the building tab and the gear screen.
public partial class DrivenGame
{
    /// <summary>Boots into an empty town with the gear open but none given, and taps its way to the building tab.</summary>
    public void StartAtLoadout(Action<Player> edit)
    {
        StartAtTab(
            BottomTabGroup.Buildings,
            player =>
            {
                player.Features[GameFeatureUnlock.UNLOCK_EQUIPMENT] = GameFeatureStatus.UNLOCK_SHOWED;
                edit(player);
            }
        );
        OpenLoadout();
    }

    public void StartAtGear(Action<Player> edit)
    {
        StartAtLoadout(edit);
        Press(Lobby.buildingPanel.equipmentBtn);
    }

    /// <summary>Gives the player a piece of gear, in its slot.</summary>
    public void Wear(Player player, int itemId, Rarity rarity, int level = 1)
    {
        var item = player.Inventory.Add(itemId, rarity);
        item.Level = level;
        player.Inventory.Slots[Enum.Parse<EquipmentEquipSlot>(Server.Tables.Gear(itemId)!.item_type)] = item.Id;
    }

    public void OpenLoadout()
    {
        SelectTab(BottomTabGroup.Buildings);
        Press(Lobby.buildingListPanel.loadoutBtn);
    }

    /// <summary>Opens the details of the gear screen's first copy of an item.</summary>
    public EquipmentLevelUpPopup OpenItem(int itemId)
    {
        Press(
            Lobby
                .equipmentPanel.equipedItems.Concat(Lobby.equipmentPanel._equipmentItems)
                .First(tile => tile.Data?.equipmentId == itemId)
        );
        return Lobby.equipmentLevelUpPopup;
    }

    /// <summary>Leaves the tab, and waits for the morning if that has to be loaded again.</summary>
    public void GoHomeWithNewLoadout()
    {
        var old = Battle;
        SelectTab(BottomTabGroup.Home);
        RunFor(0.5f);
        if (!old.IsDestroyed && !Lobby.loadingScenePanel.active)
            return;
        RunUntil(() => old.IsDestroyed, 5);
        AwaitFirstDay();
    }
}

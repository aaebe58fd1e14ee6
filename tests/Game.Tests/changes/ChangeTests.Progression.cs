/*
 * Plays two upgrades, of a talent and of a building. Both rows hand the player the means as the
 * game starts and count the level on the server, which one deal raises by 1.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal Talent()
    {
        StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gold] = 5000);
        return new("updateEvolve", OpenCard, player => player.TalentLevel);

        // Runs before each try, so the card is opened again after the refused one.
        Component OpenCard()
        {
            Press(Lobby.talentPanel.img_tut!);
            return Lobby.talentPanel.popupTalentLevelup.upLevelBtn!;
        }
    }

    private Deal BuildingLevel()
    {
        StartAtTab(
            BottomTabGroup.Buildings,
            player => player.Inventory.Fragments.Earn(player.Inventory.Items[0].ItemId, 50)
        );
        // The row is found by its lit arrow, which is why the fragments are earned first.
        Press(
            Lobby
                .buildingListPanel.Node.GetAllInChildren<ItemBuildingRow>()
                .Find(row => row.arrowLevelUp.IsActive)!
                .itemBuildingBtn!
        );
        return new(
            "level_up_equipment",
            () => Lobby.buildingInfoPopup.upgradeBuildingBtn,
            player => player.Inventory.Items[0].Level
        );
    }
}

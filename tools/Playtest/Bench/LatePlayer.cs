/*
 * Sets up a game as a rich player in chapter 18, in two stages: progress, buildings and side kicks
 * are set on the game directly, while wallet, gear and tech parts wait in a callback for when the
 * server makes a new player.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>Whose game the benches time: a player in the last chapter, with every feature open and a full bag.</summary>
internal static class LatePlayer
{
    public const int Chapter = 18;
    /// <summary>
    /// Chapters count from 1, so chapter 1 is the first stage id and chapter 18 is that id plus 17.
    /// </summary>
    public const int Stage = StageIds.First + Chapter - 1;

    private const int Pieces = 120;
    private const int Parts = 40;

    /// <summary>Before the boot.</summary>
    public static void Create(DrivenGame game)
    {
        game.SkipToChapter(Chapter);
        game.OwnEveryBuilding();
        game.OwnSideKicks(20, SideKickId.WoodKeeper, SideKickId.Veteran, SideKickId.Doggo);
        game.Server.EditNewPlayers(player => FillBag(game.Server.Tables, player));
    }

    private static void FillBag(GameTables tables, Player player)
    {
        (player.Wallet[Currency.Gold], player.Wallet[Currency.Gem]) = (500_000, 20_000);
        player.Wallet[Currency.ReviveToken] = 20;
        var gear = tables.Get<ItemInfoDatas>("item_info").listItemInfo.FindAll(IsGear);
        // Goes round the gear list again when it runs out, while the rarity cycles through Normal
        // and the two above it.
        for (int i = 0; i < Pieces; i++)
            player.Inventory.Add(gear[i % gear.Count].item_id, Rarity.Normal + i % 3);
        var kinds = TechPartKind.All(tables);
        for (int i = 0; i < Parts; i++)
            player.TechParts.Add(kinds[i % kinds.Count].Id, Rarity.Normal + i % 3);

        bool IsGear(ItemInfoData row) => tables.Gear(row.item_id) != null;
    }
}

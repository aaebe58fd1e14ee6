/*
 * Answers two reads with the same view of a player's slots, side-kicks and keys, built by
 * CollectionOf, and changes nothing.
 */
namespace Duskmere.Server;

/// <summary>The player's side-kicks. Their chests offer nothing yet.</summary>
static class SideKickEndpoints
{
    [Get("sidekick")]
    static SideKickDataRespone SideKicks(PlayerCall call) =>
        new() { data = new() { SideKickData = CollectionOf(call.Player) } };

    [Get("sidekick_chest")]
    static SideKickChestDataResponse Chests(PlayerCall call) =>
        new() { data = new() { SideKickData = CollectionOf(call.Player) } };

    /// <summary>
    /// Shared by both answers, so they cannot disagree. The number of keys is a wallet balance.
    /// </summary>
    static SideKickDataRes CollectionOf(Player player) =>
        new()
        {
            sideKickSlots = player.SideKickSlots,
            SideKicks = player.SideKicks,
            sidekick_key = player.Wallet[Currency.SidekickKey],
        };
}

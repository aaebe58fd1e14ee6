namespace Duskmere.Server;

/// <summary>The player's side-kicks. Their chests offer nothing yet.</summary>
internal static class SideKickEndpoints
{
    [Get("sidekick")]
    private static SideKickDataRespone SideKicks(PlayerCall call) =>
        new() { data = new() { SideKickData = CollectionOf(call.Player) } };

    [Get("sidekick_chest")]
    private static SideKickChestDataResponse Chests(PlayerCall call) =>
        new() { data = new() { SideKickData = CollectionOf(call.Player) } };

    private static SideKickDataRes CollectionOf(Player player) =>
        new()
        {
            sideKickSlots = player.SideKickSlots,
            SideKicks = player.SideKicks,
            sidekick_key = player.Wallet[Currency.SidekickKey],
        };
}

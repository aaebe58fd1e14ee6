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
            sideKickSlots = new()
            {
                slot1 = player.SideKicks.Slots[0],
                slot2 = player.SideKicks.Slots[1],
                slot3 = player.SideKicks.Slots[2],
            },
            SideKicks =
            [
                .. player.SideKicks.Levels.Select(owned => new SideKickDataLevel
                {
                    SideKickid = owned.Key,
                    level = owned.Value,
                }),
            ],
            sidekick_key = player.Wallet[Currency.SidekickKey],
        };
}

namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>The new player owns these side-kicks, and has the first three in the slots.</summary>
    public void OwnSideKicks(int level, params int[] ids) =>
        Server.EditNewPlayers(player =>
        {
            player.SideKicks = [.. ids.Select(id => new SideKickDataLevel { SideKickid = id, level = level })];
            player.SideKickSlots = new()
            {
                slot1 = ids.ElementAtOrDefault(0),
                slot2 = ids.ElementAtOrDefault(1),
                slot3 = ids.ElementAtOrDefault(2),
            };
        });
}

namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>The new player owns these side-kicks, and has the first three in the slots.</summary>
    public void OwnSideKicks(int level, params int[] ids) =>
        Server.EditNewPlayers(player =>
        {
            player.SideKicks.Levels = ids.ToDictionary(id => id, _ => level);
            player.SideKicks.Slots = [.. Enumerable.Range(0, 3).Select(slot => ids.ElementAtOrDefault(slot))];
        });
}

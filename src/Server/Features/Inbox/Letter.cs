namespace Duskmere.Server;

/// <summary>A row of content/server/inbox.json: what one of the townsfolk writes when a chapter is reached.</summary>
public sealed class Letter
{
    /// <summary>The writer's name among the townsfolk's portraits, a hyphen, and a word of its own.</summary>
    public string Id = "";
    public int Chapter;

    /// <summary>How long it stays in the inbox, from when the player first sees it.</summary>
    public int Days;

    /// <summary>Text keys: the client words the letter in the player's language.</summary>
    public string Title = "",
        Message = "";
    public List<BaseRewardData> Rewards = [];

    public static List<Letter> All(GameTables tables) => tables.Get<List<Letter>>("inbox");

    [TableRule("inbox", "ids of their own, days to stay, and rewards that a player can hold")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(All(tables), letter => letter is { Id.Length: > 0, Days: > 0 } && tables.CanGrant(letter.Rewards))
        && tables.Each(All(tables).CountBy(letter => letter.Id), id => id.Value == 1);
}

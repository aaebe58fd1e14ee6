namespace Duskmere.Server;

/// <summary>A row of content/server/chapter_chests.json: one of the chests that every chapter has.</summary>
public sealed class ChapterChest
{
    /// <summary>The share of the chapter's waves that earns it, rounded up.</summary>
    public decimal Share;

    /// <summary>Gold grows with the chapter; the rest is the same in each.</summary>
    public List<BaseRewardData> Rewards = [];

    [TableRule("chapter_chests")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(tables.ChapterChests, chest => tables.CanGrant(chest?.Rewards));
}

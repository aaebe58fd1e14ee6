namespace Duskmere.Server;

/// <summary>A row of content/server/chapter_packs.json: the pack that is on sale once a chapter's chests are open.</summary>
public sealed class ChapterBundle
{
    public int Stage;

    /// <summary>Its line in iap_pack.json, and that line's product.</summary>
    public int PackId;
    public string Sku = "";
    public List<BaseRewardData> Rewards = [];

    public static List<ChapterBundle> All(GameTables tables) => tables.Get<List<ChapterBundle>>("chapter_packs");

    [TableRule("chapter_packs")]
    private static bool AreSound(GameTables tables) => tables.Each(All(tables), pack => tables.CanGrant(pack?.Rewards));
}

public sealed partial class Player
{
    /// <summary>The stages whose pack has been bought.</summary>
    public List<int> ChapterPacks = [];
}

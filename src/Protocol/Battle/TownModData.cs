namespace kwb;

/// <summary>One town mod: a modifier that lasts for the rest of a battle.</summary>
public class TownModData
{
    /// <summary>Any that is free. It names the texts, the icon and the effect.</summary>
    public int id;

    // The keys of its texts, which follow from the id.
    public string name = "",
        description = "";

    /// <summary>The numbers that the effect gets, and that its text shows for #X# and #Y#. A pace is one unit.</summary>
    public float stat_x;

    /// <summary>A mod whose text shows a running total gets that here (<c>LiveTotal</c>), so it has no other second number.</summary>
    public float stat_y;

    /// <summary>
    /// Sets the price, too. "Playtest lab cards" tells in three minutes whether a mod is worth as much as others of its
    /// rarity, and with --only ID in seconds what that one is worth: 1.01 to 1.1 is usual, and up to 1.2 for the rarest. Its
    /// siege lasts until the main base falls, with the hero alive beside it, and has neither elites nor bosses. So judge by
    /// its likes a mod that depends on those, on where he stands, on his dash, his health or his fall, or on buildings far
    /// from the base: it is worth nothing there. One that acts on the base's wounds looks better than it is.
    /// </summary>
    public TownModRarity rarity;

    /// <summary>A tag that an earlier pick of the battle must have brought in.</summary>
    [JsonProperty("require_tag")]
    public TownModTag requireTag;

    /// <summary>
    /// Adds to the odds of its rarity, within which every mod is as likely as any other. A row without it gets what is usual
    /// for the rarity; those that wait for a tag have twice that.
    /// </summary>
    public int weight;

    [JsonProperty("tag")]
    public List<TownModTag> tags = [];

    /// <summary>Where the town can no longer have these, it would do nothing and is not offered.</summary>
    public List<TownModNeed> needs = [];

    /// <summary>
    /// The skills of the towers and dojos for which it does nothing. A text of its own ("_except") says so to who can build one.
    /// </summary>
    public List<int> excepts = [];

    /// <summary>It also takes something away, so nobody is given it unasked.</summary>
    [JsonProperty("has_drawback")]
    public bool hasDrawback;

    /// <summary>Whether it is offered at all.</summary>
    public bool active;

    /// <summary>The price in wood, set from the rarity when the table is prepared.</summary>
    public int cost;
    public bool isDiscount;
}

/// <summary>A mod's grade. The member names are also the text keys of the cards' labels.</summary>
public enum TownModRarity
{
    RARE = 0,
    SUPER_RARE = 1,
    SUPER_SUPER_RARE = 2,
}

/// <summary>What a mod needs so as to pay.</summary>
public enum TownModNeed
{
    /// <summary>Another wave after the present one.</summary>
    LATER_WAVE,

    /// <summary>A day on which to spend wood, which does not come after the last nightfall.</summary>
    SPENDING,

    /// <summary>Such a day, and a building that can still grow.</summary>
    BUILDING,

    /// <summary>A dojo in the town.</summary>
    DOJO,

    /// <summary>A tower in the town.</summary>
    TOWER,

    /// <summary>A tower or a dojo.</summary>
    DEFENDER,

    /// <summary>A house, or one that is still worth building.</summary>
    HOUSE,

    /// <summary>A level that the hero has yet to gain.</summary>
    LEVEL,

    /// <summary>That a fallen hero comes back, which some trials forbid.</summary>
    REVIVAL,

    /// <summary>That fallen crews are replaced, which some trials forbid.</summary>
    NEW_CREWS,

    /// <summary>Towers that may still pay wood, which another mod forbids for good.</summary>
    TOWER_WOOD,
}

/// <summary>The families of mods, which unlock stage by stage.</summary>
public enum TownModTag
{
    NONE = 0,

    /// <summary>For everybody. A mod with this tag alone is also in the newcomer's first battle.</summary>
    BASIC = 1,

    /// <summary>Trades, and what takes a plan.</summary>
    ADVANCED = 2,
    PLAGUE = 3,
    CHILL = 4,
    SILVER_MAR = 5,
    WOOD = 6,
}

namespace Duskmere.Server;

/// <summary>A row of content/server/shop.json: one section of the shop.</summary>
public sealed class ShopGroup
{
    public PackageType Id;
    public List<ShopOffer> Packs = [];

    [TableRule("shop")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(
            tables.Shop,
            group => group?.Packs is { } packs && tables.Each(packs, pack => tables.CanGrant(pack?.Rewards))
        );
}

/// <summary>Something that the shop sells: fixed rewards, or draws from a crate.</summary>
public sealed class ShopOffer
{
    public int Id;

    /// <summary>The ways to pay. The client knows each by its position.</summary>
    public List<ShopPrice> Prices = [];
    public List<BaseRewardData> Rewards = [];
    public bool FirstBuyDoubled;

    /// <summary>The percentage on its tag. The prices are what is paid.</summary>
    public int Discount;

    /// <summary>The stage whose clearing puts a chapter pack on sale.</summary>
    public int Stage;

    /// <summary>The daily shop draws one pack for each shelf, of those whose feature is open and whose goods are of use.</summary>
    public int Shelf;
    public GameFeatureUnlock? Needs;

    /// <summary>A crate's possible draws, the rarest last.</summary>
    public List<CrateLoot> Loot = [];

    /// <summary>No more draws than this pass without the rarest loot; 0 promises nothing.</summary>
    public int RarestWithin;

    /// <summary>Seconds from one opening for a video to the next. Whole days end at midnight.</summary>
    public int AdCooldown;
}

/// <summary>One way to pay for a pack.</summary>
public sealed class ShopPrice
{
    public string Id = "";
    public CostType Type;
    public int Value;

    /// <summary>Which key a key price takes.</summary>
    public Rarity Rarity = Rarity.Normal;

    /// <summary>0 for no limit.</summary>
    public int PerDay;
    public int Draws = 1;

    /// <summary>How many crates it opens at once.</summary>
    public int Crates = 1;

    /// <summary>Offered in this price's place when the player lacks its keys or has used up its limit.</summary>
    public ShopPrice? Otherwise;

    public PriceData ToWire(int leftToday = 0) =>
        new()
        {
            dataId = Id,
            priceType = Type,
            priceValue = Value,
            priceRarity = Rarity,
            countLimitPerDay = leftToday,
        };
}

/// <summary>One possible draw: a reward line, or else fragments or a spare copy of a building that the player owns.</summary>
public sealed class CrateLoot
{
    public int Weight;

    /// <summary>Is drawn only once this is open.</summary>
    public GameFeatureUnlock? Feature;

    /// <summary>Is drawn only while the player can use it.</summary>
    public BaseRewardData? Reward;
    public Rarity Rarity;

    /// <summary>0 gives the building itself.</summary>
    public int Fragments;

    /// <summary>Draws from the buildings that the player lacks, while there is one.</summary>
    public bool NewBuilding;

    [TableRule("shop")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(
            from section in tables.Shop
            from pack in section?.Packs ?? []
            where pack?.Loot != null
            select pack,
            pack => tables.CanGrant(pack.Loot.Select(loot => loot?.Reward).OfType<BaseRewardData>())
        );
}

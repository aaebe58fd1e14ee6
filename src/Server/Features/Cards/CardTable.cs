namespace Duskmere.Server;

/// <summary>content/server/cards.json.</summary>
public sealed class CardTable
{
    /// <summary>The client knows each by its position: ad-free, monthly, lifetime, ad-free for a week.</summary>
    public List<CardRow> Cards = [];

    /// <summary>A card that has no more days left than these can be bought again.</summary>
    public int RenewalDays;
    public List<BaseRewardData> VideoReward = [];
    public int VideosPerDay;

    public static CardTable Of(GameTables tables) => tables.Get<CardTable>("cards");

    [TableRule("cards", "four cards, with rewards that a player can hold")]
    private static bool IsSound(GameTables tables) =>
        Of(tables) is { Cards.Count: 4 } table
        && tables.CanGrant(table.VideoReward)
        && tables.Each(table.Cards, card => tables.CanGrant(card?.Rewards) && tables.CanGrant(card?.Daily));
}

namespace Duskmere.Server;

/// <summary>Takes prices, and turns reward lines into a player's possessions.</summary>
internal static class Rewards
{
    private static readonly Dictionary<ResourceType, IRewardKind> Kinds = typeof(Rewards)
        .Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(IRewardKind)))
        .Select(type => (IRewardKind)Activator.CreateInstance(type)!)
        .ToDictionary(kind => kind.Type);

    public static BaseRewardData Line(
        ResourceType type,
        int value,
        Rarity rarity = Rarity.Normal,
        EquipmentType kind = default
    ) =>
        new()
        {
            type = type,
            value = value,
            currentRarity = rarity,
            itemType = kind,
            itemId = ItemIds.Of(type, rarity, kind),
        };

    /// <summary>A copy of a table's lines for an answer, with what a table may leave out filled in.</summary>
    public static List<BaseRewardData> Shown(IEnumerable<BaseRewardData> lines) => [.. lines.Select(Completed)];

    /// <summary>Such a copy for a player: gold keeps step with what the waves of his furthest chapter pay.</summary>
    public static List<BaseRewardData> InStep(this PlayerCall call, IEnumerable<BaseRewardData> lines)
    {
        var grown = Shown(lines);
        foreach (var line in grown.Where(line => line.type == ResourceType.Gold))
            line.value = call.Economy.Grown(line.value, call.Player.Campaign.Current);
        return grown;
    }

    public static bool CanUse(this PlayerCall call, BaseRewardData line) =>
        Kinds.GetValueOrDefault(line.type)?.IsOfUse(call, line) ?? true;

    /// <summary>Grants every line, and answers with what was given.</summary>
    public static List<BaseRewardData> Grant(this PlayerCall call, IEnumerable<BaseRewardData> rewards)
    {
        List<BaseRewardData> given = [];
        foreach (var line in Shown(rewards))
            given.AddRange(Give(call, line));
        return given;
    }

    /// <summary>Pays a price from the tables. A video costs nothing here, and the store's own price holds for money.</summary>
    /// <param name="end">Of the offer, in Unix seconds.</param>
    public static void Pay(this PlayerCall call, PriceData price, int packId, long end = long.MaxValue)
    {
        if (Currencies.Of(price) is { } currency)
            call.Wallet.Spend(currency, (int)price.priceValue);
        else if (price.priceType == CostType.IAP)
            call.SpendAllowance(Allowance.PriceOf(call.Tables, packId), end);
    }

    /// <summary>Grants a pack whose price is in money.</summary>
    /// <param name="end">Of the offer, in Unix seconds.</param>
    public static List<BaseRewardData> GrantPaid(
        this PlayerCall call,
        int packId,
        IEnumerable<BaseRewardData> rewards,
        long end = long.MaxValue
    )
    {
        call.SpendAllowance(Allowance.PriceOf(call.Tables, packId), end);
        return call.Grant(rewards);
    }

    public static bool CanGrant(this GameTables tables, IEnumerable<BaseRewardData>? lines) =>
        lines is not null && tables.Each(lines, line => line is { value: >= 0 } && Knows(tables, Completed(line)));

    private static bool Knows(GameTables tables, BaseRewardData line) =>
        line.type == ResourceType.Silver
        || tables.IsChoiceChest(line)
        || Currencies.Of(line.type, line.currentRarity) != null
        || Kinds.GetValueOrDefault(line.type)?.Knows(tables, line) == true;

    private static IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        if (!Knows(call.Tables, line))
            throw new InvalidDataException($"A table grants {line.type} {line.itemId}, which no player can hold.");
        if (call.Tables.IsChoiceChest(line))
        {
            call.Player.Inventory.ChoiceChests.Earn(line.itemId, Math.Max(1, line.value));
            return [line];
        }
        if (Currencies.Of(line.type, line.currentRarity) is { } currency)
            call.Wallet.Earn(currency, line.value);
        // Wood is of no kind: it lives and dies with the battle.
        return Kinds.GetValueOrDefault(line.type)?.Give(call, line) ?? [line];
    }

    private static BaseRewardData Completed(BaseRewardData row)
    {
        var line = row.Copy();
        if (line.currentRarity < Rarity.Normal)
            line.currentRarity = Rarity.Normal;
        if (line.itemId == 0)
            line.itemId = ItemIds.Of(line.type, line.currentRarity, line.itemType);
        return line;
    }
}

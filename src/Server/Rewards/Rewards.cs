namespace Duskmere.Server;

/// <summary>Turns reward lines into a player's possessions.</summary>
internal static class Rewards
{
    public static BaseRewardData Line(ResourceType type, int value) =>
        new()
        {
            type = type,
            value = value,
            currentRarity = Rarity.Normal,
            itemId = type switch
            {
                ResourceType.Gold => ItemIds.Gold,
                ResourceType.Gem => ItemIds.Gem,
                ResourceType.Silver => ItemIds.Wood,
                _ => 0,
            },
        };

    /// <summary>Grants every line, and hands the lines back for the answer.</summary>
    public static List<BaseRewardData> Grant(this PlayerCall call, IEnumerable<BaseRewardData> rewards)
    {
        List<BaseRewardData> lines = [.. rewards];
        foreach (var line in lines)
            Grant(call, line);
        return lines;
    }

    public static bool CanGrant(GameTables tables, BaseRewardData line) =>
        line.type switch
        {
            ResourceType.Silver or ResourceType.EXP => true,
            ResourceType.Equipment or ResourceType.Fragment => tables.Buildings.Exists(row => row.Id == line.itemId),
            _ => Currencies.Of(line.type, line.currentRarity) != null,
        };

    private static void Grant(PlayerCall call, BaseRewardData line)
    {
        if (Currencies.Of(line.type, line.currentRarity) is { } currency)
        {
            call.Wallet.Earn(currency, line.value);
            return;
        }
        switch (line.type)
        {
            case ResourceType.Silver:
                // Wood lives and dies with the battle.
                break;
            case ResourceType.EXP:
                GainExp(call, line.value);
                break;
            case ResourceType.Equipment:
                call.Player.Inventory.Add(line.itemId, call.Tables.Building(line.itemId).Rarity);
                break;
            case ResourceType.Fragment:
                call.Player.Inventory.Fragments.Earn(call.Tables.Building(line.itemId).Id, line.value);
                break;
            default:
                throw new InvalidDataException(
                    $"A table grants {line.currentRarity} {line.type}, which no player can hold."
                );
        }
    }

    /// <summary>Row n of the table holds the reward for reaching level n and the experience needed to leave it.</summary>
    private static void GainExp(PlayerCall call, int amount)
    {
        var player = call.Player;
        var levels = call.Tables.AccountLevels;
        player.Exp = (int)Math.Min((long)player.Exp + amount, int.MaxValue);
        while (player.Level + 1 < levels.Count && player.Exp >= levels[player.Level].exp_required)
        {
            player.Exp -= (int)levels[player.Level++].exp_required;
            foreach (var reward in levels[player.Level].reward ?? [])
                call.Wallet.Earn(
                    reward.type == TypeRewardPlayerAccountLevel.Gem ? Currency.Gem : Currency.Energy,
                    reward.value
                );
        }
    }
}

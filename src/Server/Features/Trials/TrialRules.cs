namespace Duskmere.Server;

/// <summary>content/server/trials.json.</summary>
public sealed class TrialRules
{
    /// <summary>What each difficulty level pays. The gold grows with the player's chapter.</summary>
    public List<List<BaseRewardData>> Rewards = [];

    /// <summary>The chapters take these in turn: each has the modifiers of every difficulty level.</summary>
    public List<List<List<DifficultType>>> Modifiers = [];

    [TableRule("trials", "modifiers for every level, and rewards that a player can hold")]
    private static bool IsSound(GameTables tables) =>
        tables.Get<TrialRules>("trials") is { Modifiers.Count: > 0 } rules
        && tables.Each(rules.Modifiers, levels => levels.Count == rules.Rewards.Count)
        && tables.Each(rules.Rewards, tables.CanGrant);
}

namespace Duskmere.Server;

/// <summary>content/server/challenge.json: the tickets and the rewards of the ladder in daily_challenge.json.</summary>
public sealed class ChallengeRules
{
    public int TicketsPerDay;
    public int VideoTicketsPerDay;

    /// <summary>Of a play without a ticket.</summary>
    public int GemPrice;

    /// <summary>What a stage pays, by the ladder's chapter; later chapters pay the last. Gold grows with the player's own.</summary>
    public List<List<BaseRewardData>> Stages = [];

    /// <summary>Each chapter's chest, likewise.</summary>
    public List<List<BaseRewardData>> Chests = [];

    [TableRule("challenge")]
    private static bool PaysKnownRewards(GameTables tables) =>
        tables.Get<ChallengeRules>("challenge") is { Stages.Count: > 0, Chests.Count: > 0 } rules
        && tables.Each(rules.Stages, tables.CanGrant)
        && tables.Each(rules.Chests, tables.CanGrant);

    [TableRule("daily_challenge", "stages, each with the picture of a chapter")]
    private static bool HasLadder(GameTables tables) =>
        tables.Ladder() is [_, ..] ladder
        && ladder.TrueForAll(row => tables.Stages.Any(stage => stage.stageID == row.pictureStage));
}

namespace Duskmere.Server;

/// <summary>How a kind of reward that no wallet holds is given. Each lies with its feature, and is found by reflection.</summary>
internal interface IRewardKind
{
    ResourceType Type { get; }

    /// <summary>Whether the line names something that exists.</summary>
    bool Knows(GameTables tables, BaseRewardData line) => true;

    /// <summary>Whether the player can still use what the line gives, or some of what it may draw.</summary>
    bool IsOfUse(PlayerCall call, BaseRewardData line) => true;

    /// <summary>Gives what the line names, and answers with what was given: a line for "any design" gives certain ones.</summary>
    IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line);
}

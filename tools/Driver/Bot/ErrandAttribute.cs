namespace Duskmere.Testing;

/// <summary>
/// Marks a static method that gives the control which the bot should tap next on a tab of the lobby, or null when
/// there is nothing to do there. He runs his errands before a chapter's first night; a habit answers what they open.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ErrandAttribute(int tab = BottomTabGroup.Home) : Attribute
{
    public int Tab => tab;

    /// <summary>It serves the buildings, so a bot that <see cref="Bot.IsBare"/> runs it too.</summary>
    public bool IsBasic { get; init; }
}

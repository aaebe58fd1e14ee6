namespace Duskmere.Engine;

/// <summary>
/// What a press on a control means to a player. The keys and the gamepad begin with the last of these that a screen has.
/// </summary>
public enum Role
{
    /// <summary>Gives up what does not come back, or leaves the game.</summary>
    Loss,

    /// <summary>Says more about what it shows.</summary>
    Detail,

    /// <summary>The window round a panel, which closes it.</summary>
    Outside,

    /// <summary>Opens another page, and stays beside it.</summary>
    Page,
    WayBack,

    /// <summary>Helps with the screen: turns a leaf, sorts, declines.</summary>
    Tool,

    /// <summary>One of several: a tile, a row, a switch.</summary>
    Choice,
    Action,

    /// <summary>Goes on, and so is also the way back of a screen that has no other.</summary>
    Onward,

    /// <summary>What the screen is there for.</summary>
    CallToAction,
}

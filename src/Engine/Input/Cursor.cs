namespace Duskmere.Engine;

/// <summary>The system's mouse cursor, and a stand-in that a gamepad can drive. Points are in window pixels.</summary>
public static class Cursor
{
    public static bool Visible { get; set; } = true;

    /// <summary>Where the real mouse was last seen.</summary>
    public static Vector2 Mouse { get; internal set; }

    /// <summary>While set and the gamepad is in use, this is the pointer, and the south button presses it.</summary>
    public static Vector2? Virtual { get; set; }

    /// <summary>Where the window is to put the mouse; it clears the request.</summary>
    public static Vector2? WarpRequest { get; set; }
}

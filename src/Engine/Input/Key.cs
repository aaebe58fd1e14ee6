namespace Duskmere.Engine;

/// <summary>The keys and gamepad buttons the engine listens to; a value is any set of them.</summary>
[Flags]
public enum Key
{
    None = 0,
    W = 1 << 0,
    A = 1 << 1,
    S = 1 << 2,
    D = 1 << 3,
    Up = 1 << 4,
    Down = 1 << 5,
    Left = 1 << 6,
    Right = 1 << 7,
    Space = 1 << 8,
    Enter = 1 << 9,
    Escape = 1 << 10,
    P = 1 << 11,
    PadUp = 1 << 12,
    PadDown = 1 << 13,
    PadLeft = 1 << 14,
    PadRight = 1 << 15,
    PadSouth = 1 << 16,
    PadEast = 1 << 17,
    PadStart = 1 << 18,

    /// <summary>The pointer's button. The engine adds it while <see cref="InputState.PointerDown"/> is set.</summary>
    Pointer = 1 << 19,
    Tab = 1 << 20,
    E = 1 << 21,
    Q = 1 << 22,
    PadWest = 1 << 23,
    PadNorth = 1 << 24,

    /// <summary>The mouse's right button, which presses nothing on the screen.</summary>
    RightButton = 1 << 25,
    Shift = 1 << 26,
}

namespace Duskmere.Engine;

/// <summary>What the input devices report at one moment.</summary>
public record struct InputState
{
    /// <summary>Window pixels from the top left corner.</summary>
    public Vector2 Pointer;

    public bool PointerDown;

    /// <summary>Notches the wheel turned since the last report; away from the player is positive.</summary>
    public float Wheel;

    /// <summary>Everything that is held.</summary>
    public Key Keys;

    /// <summary>The gamepad's left stick, each axis from -1 to 1, y up.</summary>
    public Vector2 Stick;

    public bool GamepadConnected;
}

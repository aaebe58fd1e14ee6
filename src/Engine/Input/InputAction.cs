namespace Duskmere.Engine;

/// <summary>Something the player can ask for, whichever of its keys they use.</summary>
public sealed class InputAction(Key keys)
{
    public Signal Pressed { get; } = new();
    public Signal Released { get; } = new();
    public bool IsHeld { get; private set; }

    /// <summary>True throughout the frame in which the action went down.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>True throughout the frame in which the action came up.</summary>
    public bool WasReleased { get; private set; }

    internal void BeginFrame() => WasPressed = WasReleased = false;

    internal void Read(Key held)
    {
        if (IsHeld == ((held & keys) != 0))
            return;
        IsHeld = !IsHeld;
        WasPressed |= IsHeld;
        WasReleased |= !IsHeld;
        (IsHeld ? Pressed : Released).Invoke();
    }
}

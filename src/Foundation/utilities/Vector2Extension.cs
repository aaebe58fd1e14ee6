namespace kwb;

/// <summary>Turning directions, mostly to spread shots.</summary>
public static class Vector2Extension
{
    /// <summary>Counter-clockwise.</summary>
    public static Vector2 Rotate(this Vector2 v, float degrees) => v.Rotated(degrees);
}

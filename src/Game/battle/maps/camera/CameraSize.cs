namespace kwb;

/// <summary>The camera's two half-heights on a vertical map, in world units.</summary>
public static class CameraSize
{
    public const float VERTICAL_MIN_SIZE = 15.7f;
    public const float VERTICAL_MAX_SIZE = 19.5f;
}

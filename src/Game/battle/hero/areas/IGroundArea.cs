namespace kwb;

/// <summary>A round patch of ground that can put out an enemy's fire.</summary>
public interface IGroundArea
{
    /// <summary>The radius.</summary>
    float offsetDistance { get; }
}

/*
 * Refuses every change of quantity by throwing, so callers need to check IsCanStack first.
 */
namespace kwb;

/// <summary>An artifact whose copies stay apart.</summary>
public class ItemDistinc : ItemArtifact
{
    public override bool IsCanStack => false;

    public override void Add(long number) => throw new NotSupportedException("A distinct item does not stack.");

    /// <summary>
    /// Goes through Add only to throw the same exception.
    /// </summary>
    public override void Sub(long number) => Add(-number);
}

public sealed record DataItemArtifact(int level, ItemArtifact itemArtifact);

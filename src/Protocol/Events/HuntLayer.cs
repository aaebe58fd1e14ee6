namespace kwb.Data;

/// <summary>A layer of the turkey hunt's haystacks.</summary>
public static class HuntLayer
{
    /// <summary>How many cards each has, from the bottom: its rewards, and the arrow up or the turkey.</summary>
    public static readonly IReadOnlyList<int> Sizes = [6, 5, 4];
}

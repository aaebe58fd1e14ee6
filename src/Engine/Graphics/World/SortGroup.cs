namespace Duskmere.Engine;

/// <summary>
/// Makes the renderers on and below its node sort as one thing that stands at this node, and colours them together.
/// Within it they are drawn by order, depth, then place in the tree. One with a layer of its own, such as a shadow,
/// goes to that layer and takes only the group's alpha.
/// </summary>
public class SortGroup : Visual
{
    /// <summary>For a tween. Units come too often for each to bring another delegate.</summary>
    public Action<float> SetAlpha => field ??= alpha => Alpha = alpha;
}

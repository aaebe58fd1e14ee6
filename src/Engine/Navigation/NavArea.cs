namespace Duskmere.Engine;

/// <summary>The ground that agents can walk on. Without one, the ground has no edge.</summary>
public sealed class NavArea : Component
{
    /// <summary>In the node's space.</summary>
    public Vector2[] Outline = [];

    /// <summary>Shapes cut out of the ground, in the node's space. They may overlap the outline.</summary>
    public List<Vector2[]> Holes = [];

    protected override void OnEnable() => Navigation.Area = this;

    protected override void OnDisable()
    {
        if (Navigation.Area == this)
            Navigation.Area = null;
    }
}

namespace Duskmere.Engine;

/// <summary>The ground that agents can walk on. Without one, the ground has no edge.</summary>
public sealed class NavArea : Component
{
    /// <summary>In the node's space.</summary>
    public Vector2[] Outline = [];

    protected override void OnEnable() => Navigation.Area = this;

    protected override void OnDisable()
    {
        if (Navigation.Area == this)
            Navigation.Area = null;
    }
}

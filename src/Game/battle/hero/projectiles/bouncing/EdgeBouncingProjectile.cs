namespace kwb;

/// <summary>The side of the view that a shot bounces off.</summary>
public enum ScreenEdge
{
    None,
    Top,
    Right,
    Bot,
    Left,
}

/// <summary>A shot that stays in play by turning back at the edges of the screen.</summary>
public abstract class EdgeBouncingProjectile : Projectile
{
    /// <summary>The edge that it last bounced off, for the kinds that remember it.</summary>
    protected ScreenEdge currentScreenEdge;

    /// <summary>The first edge of the screen, but the remembered one, or of the playing area that it is beyond.</summary>
    protected ScreenEdge EdgePassed()
    {
        var (screen, limit) = (Battlefield.Screen, DetectLimitMap());
        return Passed(ScreenEdge.Left, Position.X < screen.Min.X) || limit == ProjectileLimit.BeyondLeft
                ? ScreenEdge.Left
            : Passed(ScreenEdge.Right, Position.X > screen.Max.X) || limit == ProjectileLimit.BeyondRight
                ? ScreenEdge.Right
            : Passed(ScreenEdge.Bot, Position.Y < screen.Min.Y) || limit == ProjectileLimit.BeyondBottom
                ? ScreenEdge.Bot
            : Passed(ScreenEdge.Top, Position.Y > screen.Max.Y) || limit == ProjectileLimit.BeyondTop ? ScreenEdge.Top
            : ScreenEdge.None;
    }

    protected bool Passed(ScreenEdge edge, bool isBeyond) => isBeyond && currentScreenEdge != edge;

    /// <summary>Reverses it if it is heading out over the edge.</summary>
    protected void TurnBackFrom(ScreenEdge edge)
    {
        var outwards = edge switch
        {
            ScreenEdge.Top => Vector2.UnitY,
            ScreenEdge.Right => Vector2.UnitX,
            ScreenEdge.Bot => -Vector2.UnitY,
            ScreenEdge.Left => -Vector2.UnitX,
            _ => Vector2.Zero,
        };
        if (Vector2.Dot(vector, outwards) > 0)
            vector = Vector2.Reflect(vector, outwards);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        currentScreenEdge = ScreenEdge.None;
    }
}

namespace kwb;

/// <summary>Turns back at the edges of the screen and, in a boss fight, of the arena.</summary>
public abstract class ArenaBouncingProjectile : EdgeBouncingProjectile
{
    private const float RingRadius = 17.5f;
    private const float RingCooldown = 0.1f;

    private float nextRingBounce;

    protected override void OnFrame()
    {
        TurnBackFrom(EdgePassed());
        var hero = Battlefield.Hero;
        if (!hero.isBossSpawning)
            return;
        // A limit of 0 means that the arena has no such sides.
        var (low, high) = (hero.limitBottomLeftRange, hero.limitTopRightRange);
        TurnBackFrom(
            low.X != 0 && Position.X < low.X ? ScreenEdge.Left
            : low.X != 0 && Position.X > high.X ? ScreenEdge.Right
            : low.Y != 0 && Position.Y < low.Y ? ScreenEdge.Bot
            : low.Y != 0 && Position.Y > high.Y ? ScreenEdge.Top
            : ScreenEdge.None
        );
        var isRound = low == Vector2.Zero && SelectedMap.Stage.stageType == MapType.open;
        if (!isRound || Position.DistanceTo(hero.centerCircle) <= RingRadius || Clock.Time < nextRingBounce)
            return;
        nextRingBounce = Clock.Time + RingCooldown;
        vector = Vector2.Reflect(vector, Position.DirectionTo(hero.centerCircle));
    }
}

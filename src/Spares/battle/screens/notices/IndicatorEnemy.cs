namespace kwb;

/// <summary>An arrow that sits on its target by day, and waits at the edge of the view while the target is beyond it.</summary>
public sealed class IndicatorEnemy : Component
{
    public Node target = null!;

    /// <summary>Within this many world units of the hero, the arrow always sits on the target.</summary>
    public float offScreenThreshold = 10;

    protected override void OnFrame()
    {
        if (Clock.Frame % 2 != 0 || LevelManager.Current is not { nightMode: false } || Camera.Main is not { } camera)
            return;
        var goal = target.Position;
        if (goal.DistanceTo(GameController.instance.player.Position) < offScreenThreshold || camera.Sees(goal))
        {
            Position = goal;
            return;
        }
        Node.Children[0].Show();
        Position = camera.ViewportToWorld(Vector2.Clamp(camera.WorldToViewport(goal), new(0.1f), new(0.9f)));
    }
}

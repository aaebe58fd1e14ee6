namespace kwb;

/// <summary>An ornamental drone that bobs beside the hero and faces him.</summary>
public class FakeDroneFollowPlayer : Component
{
    /// <summary>It keeps the facing that it has.</summary>
    public bool changeDirection;

    protected override void OnFrame()
    {
        if (Battlefield.LivingHero is null || Clock.Scale == 0)
            return;
        if (!changeDirection)
            Node.LocalScale = Node.LocalScale.WithX(Node.LocalPosition.X >= 0 ? -1 : 1);
        Node.LocalPosition += new Vector2(0, MathF.Sin(3 * Clock.Time) * 0.003f);
    }
}

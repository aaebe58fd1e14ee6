namespace kwb;

/// <summary>Moves every flying thing in one loop, before the shots look for what they hit.</summary>
[HookOrder(-10)]
public class MoveSystem2D : Component
{
    private static readonly List<MoveComponent2D> moveComponents = [];

    public static void Register(MoveComponent2D? mover)
    {
        if (mover is not { Slot: null })
            return;
        mover.Slot = moveComponents.Count;
        moveComponents.Add(mover);
    }

    public static void UnRegister(MoveComponent2D mover)
    {
        if (mover.Slot is not { } slot)
            return;
        (moveComponents[slot] = moveComponents[^1]).Slot = slot;
        moveComponents.RemoveAt(moveComponents.Count - 1);
        mover.Slot = null;
    }

    /// <summary>Points a node along a heading, mirrored when that is to the left so that it never flies upside down.</summary>
    public static void Face(Node node, Vector2 heading)
    {
        node.Rotation = heading.Angle;
        node.LocalScale = node.LocalScale.WithY(MathF.Abs(node.LocalScale.Y) * (heading.X < 0 ? -1 : 1));
    }

    protected override void OnStep()
    {
        for (var i = 0; i < moveComponents.Count; i++)
        {
            Prefetch.Ahead(moveComponents, i);
            var mover = moveComponents[i];
            if (!mover.manualMove || !mover.Node.IsActive)
                continue;
            var velocity = mover.vector = mover.vector * MathF.Exp(-mover.drag * Clock.StepDelta);
            mover.Node.Glide(velocity * Clock.StepDelta);
            if (mover.rotateTowardsMove && velocity.LengthSquared() > 1e-4f)
                Face(mover.Node, velocity);
        }
    }
}

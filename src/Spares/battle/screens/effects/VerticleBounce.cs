namespace kwb;

/// <summary>Bobs up and down without end.</summary>
public class VerticleBounce : IdleBounce
{
    public float bounceHeight = 0.5f;

    protected override Tween Leg(float seconds) => Node.MoveLocalYTo(Node.LocalPosition.Y + bounceHeight, seconds);
}

/// <summary>Also moves along y: it looks sideways under a turned parent.</summary>
public sealed class HorizontalBounce : VerticleBounce;

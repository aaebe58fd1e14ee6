namespace kwb;

// TODO(battle/hero): a stand-in.
public class MoveComponent2D : Component
{
    public Vector2 vector;
    public bool knockbackImmune;
    public float knockbackForce;
}

namespace kwb;

// TODO(battle/hero): a stand-in.
public class ReflectBullet : Component
{
    public Vector2 directionStart;
    public float speed;
    public bool eIsBounce,
        triggerFence;
}

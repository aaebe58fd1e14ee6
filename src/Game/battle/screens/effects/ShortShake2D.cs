namespace kwb;

// TODO(battle/screens): a stand-in.
public class ShortShake2D : Component
{
    public void Shake(float posStrength, float rotateStrength, float delayTime) { }
}

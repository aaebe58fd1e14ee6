namespace kwb;

// TODO(battle/hero): a stand-in.
public class TrailBurn : Component
{
    public void SetValue(float damage, float interval) { }
}

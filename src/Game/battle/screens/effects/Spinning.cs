namespace kwb;

// TODO(battle/screens): a stand-in.
public class Spinning : Component
{
    public void SetSpining(float value) { }
}

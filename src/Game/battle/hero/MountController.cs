namespace kwb;

// TODO(battle/hero): a stand-in.
public class MountController : Component
{
    public void SetupMount() { }
}

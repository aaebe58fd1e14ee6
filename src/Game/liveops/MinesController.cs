namespace kwb;

// TODO(liveops): a stand-in.
public class MinesController : SingletonMono<MinesController>
{
    public void GetRewardMine() { }

    public void SendWorkers() { }

    public void LayOutRewards() { }
}

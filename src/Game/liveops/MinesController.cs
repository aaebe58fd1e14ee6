/*
 * Keeps a run's mining totals as public counters, while its three methods are empty, so calling
 * them changes nothing.
 */
namespace kwb;

// TODO(liveops): a stand-in.
public class MinesController : SingletonMono<MinesController>
{
    // What this run has mined.
    public int numberDesignMine;
    public int numberEquipmentMine;
    public int numberDesignBuilding;
    public int gemMine;
    public int silverKeyMine;
    public int goldKeyMine;
    public int reviveTokenMine;

    public void GetRewardMine() { }

    public void SendWorkers() { }

    public void LayOutRewards() { }
}

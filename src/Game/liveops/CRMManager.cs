namespace kwb;

// TODO(liveops): a stand-in.
public class CRMManager : SingletonMono<CRMManager>
{
    public Node? blockinfo;

    public static readonly Dictionary<CRMTriggerConditionEnum, int> CRMTriggerCheck = [];
}

namespace kwb;

/// <summary>Counts the moments that may trigger a campaign's offer.</summary>
// TODO(liveops/later): a stand-in.
public class CRMManager : SingletonMono<CRMManager>
{
    public BlockInfo? blockinfo;
    public LoadingPanel? loadingPurchase;

    public static readonly Dictionary<CRMTriggerConditionEnum, int> CRMTriggerCheck = [];
    public static readonly Dictionary<string, int> CRMTriggerCount = [];
    public static readonly List<Gadget> tempGadgetData = [];
    public static readonly Dictionary<string, int> CRMTriggerData = [];

    public static void SaveCRMLocalData() { }
}

/*
 * Holds two optional references and a shared table, empty at first, without any logic.
 */
namespace kwb;

// TODO(liveops/later): a stand-in.
public class CRMManager : SingletonMono<CRMManager>
{
    public BlockInfo? blockinfo;
    public LoadingPanel? loadingPurchase;

    public static readonly Dictionary<CRMTriggerConditionEnum, int> CRMTriggerCheck = [];
}

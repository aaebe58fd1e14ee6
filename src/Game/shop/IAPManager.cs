namespace kwb;

// TODO(shop): a stand-in.
public class IAPManager : SingletonMono<IAPManager>
{
    public string FindIapPack_Price(int packID) => "";
}

namespace kwb.Manager;

/// <summary>Follows the network's reachability. Game-server requests go out only while it is verified.</summary>
public sealed class NetStatusManager : SingletonMonoDontDestroy<NetStatusManager>
{
    public static NetStatus CurrentNetStatus = NetStatus.NetVerified;

    public void netStatusChanged(NetStatus newStatus)
    {
        Log.Info($"Network: {newStatus}");
        CurrentNetStatus = newStatus;
        if (newStatus != NetStatus.NetVerified)
            return;
        Protocol_Set.Instance.CloseOfflineNotice();
        Protocol_Set.Instance.Send_Remain_Protocol();
    }

    protected override void OnFirstFrame() => Reachability.Changed += OnReachabilityChanged;

    protected override void OnDestroy() => Reachability.Changed -= OnReachabilityChanged;

    private void OnReachabilityChanged() =>
        netStatusChanged(Reachability.IsOnline ? NetStatus.NetVerified : NetStatus.Offline);

    // Nothing in the game calls what follows.

    public static NetStatusManager instance => Instance;
}

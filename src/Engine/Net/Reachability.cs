using System.Net.NetworkInformation;

namespace Duskmere.Engine;

/// <summary>Whether the server can be reached at all. A server on this machine always can.</summary>
public static class Reachability
{
    /// <summary>Raised on the main thread after <see cref="IsOnline"/> has changed.</summary>
    public static event Action? Changed;

    public static bool IsOnline
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed?.Invoke();
        }
    } = true;

    /// <summary>Follows the machine's network from now on, unless the server is a local one.</summary>
    public static void Watch(Uri server)
    {
        if (server.IsLoopback)
            return;
        IsOnline = NetworkInterface.GetIsNetworkAvailable();
        NetworkChange.NetworkAvailabilityChanged += (_, change) => Loop.Post(() => IsOnline = change.IsAvailable);
    }
}

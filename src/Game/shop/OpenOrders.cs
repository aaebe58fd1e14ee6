namespace kwb.UI;

/// <summary>
/// The packs whose goods have not come yet. Each keeps its order's id until they do, over a restart too: whoever tries
/// again names the same order, which the server fills once.
/// </summary>
public static class OpenOrders
{
    private const string Key = "open_orders";

    private static Dictionary<string, PurchaseReport> Stored
    {
        get => Protocol_Set.Read<Dictionary<string, PurchaseReport>>(Prefs.Player.GetString(Key)) ?? [];
        set => Prefs.Player.SetString(Key, WireJson.Write(value));
    }

    /// <summary>Gives the id of the pack's open order, or of a new one.</summary>
    public static string Place(PurchaseReport report)
    {
        var orders = Stored;
        if (orders.FirstOrDefault(order => order.Value.PackId == report.PackId).Key is { } open)
            return open;
        var id = Guid.NewGuid().ToString("N");
        orders[id] = report;
        Stored = orders;
        return id;
    }

    public static void Close(int packId) => Stored = Stored.Where(order => order.Value.PackId != packId).ToDictionary();

    /// <summary>
    /// Tells of what was bought after all: the answer was lost with the server or the game gone, or the order came late.
    /// </summary>
    private static void LookUp()
    {
        if (Stored.Count == 0)
            return;
        Protocol_Set.Protocol_GetProfile_Request(
            GameDataManager.LoginData.token,
            answer =>
            {
                // What is under way is told of at its own end.
                if (Changes.AreUnderWay)
                    return;
                foreach (var (id, report) in Stored.Where(order => RetryKeys.IsMade(order.Key, answer.data)))
                    StorePurchases.TellUnheard(report, id);
            }
        );
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) => lobby.KeepFresh(LookUp);
}

namespace kwb;

/// <summary>The wood, gems and gold picked up since the last claim. Each is counted in a preference named by its item id.</summary>
public static class BattlePickups
{
    private const string OpenClaimKey = "open_drop_claim",
        SecuredKey = "drops_secured_tonight";

    private static readonly int[] Items = [ItemIds.Wood, ItemIds.Gem, ItemIds.Gold];

    /// <summary>An item id and an amount, before they are counted.</summary>
    public static event Action<int, int>? Added;

    public static int Pending(int itemId) => Prefs.Player.GetInt($"{itemId}");

    public static void Add(int itemId, int amount)
    {
        Added?.Invoke(itemId, amount);
        if (itemId == ItemIds.Gold && GameDataManager.Instance.playMode == PlayMode.GoldMine)
            MinesController.Instance.unpaidGold += amount;
        else
            Prefs.Player.SetInt($"{itemId}", Pending(itemId) + amount);
    }

    /// <summary>
    /// The chapter's night begins. Whoever gives it up comes back to its morning without what he has found in it, which the
    /// next try would pay again.
    /// </summary>
    public static void BeginNight()
    {
        Prefs.Player.SetInt($"{ItemIds.Wood}", 0);
        if (GameDataManager.IsCampaign)
            Prefs.Player.SetString(SecuredKey, LocalJson.Write(Counters));
    }

    /// <summary>What has been found so far is the player's, even if he gives the night up.</summary>
    public static void Secure()
    {
        if (Prefs.Player.Has(SecuredKey))
            Prefs.Player.SetString(SecuredKey, LocalJson.Write(Counters));
    }

    /// <summary>The night is decided, and stored with all that was found.</summary>
    public static void EndNight() => Prefs.Player.Delete(SecuredKey);

    /// <summary>A morning is taken up again.</summary>
    public static void GiveUpNight()
    {
        foreach (var (id, amount) in LocalJson.Read<Dictionary<int, int>>(Prefs.Player.GetString(SecuredKey)) ?? [])
            Prefs.Player.SetInt($"{id}", amount);
        EndNight();
        GameDataManager.ShowBalances();
    }

    /// <summary>
    /// A claim stays open until it is answered. The server may have paid it already, so it is sent again as it was, and
    /// what was picked up since waits for the next one.
    /// </summary>
    public static EnemyDropRw Claim()
    {
        if (OpenClaim is { } open)
            return open;
        var claim = new EnemyDropRw
        {
            item_list = [.. Items.Select(id => new InforItemDrop { item_id = id, value = Pending(id) })],
            claim_id = Guid.NewGuid().ToString("N"),
        };
        Prefs.Player.SetString(OpenClaimKey, LocalJson.Write(claim));
        Prefs.Save();
        return claim;
    }

    /// <summary>
    /// Takes exactly what was claimed off the counters: more may have been picked up since. The balances that came with
    /// the answer already hold the rest, so the top bar is drawn again.
    /// </summary>
    public static void Forget(EnemyDropRw claim)
    {
        if (OpenClaim?.claim_id != claim.claim_id)
            return;
        Prefs.Player.Delete(OpenClaimKey);
        foreach (var item in claim.item_list)
            Prefs.Player.SetInt($"{item.item_id}", Math.Max(Pending(item.item_id) - item.value, 0));
        Secure();
        GameDataManager.ShowBalances();
    }

    /// <summary>Has the server pay at once. A claim that fails stays in the counters, for the next won wave.</summary>
    /// <param name="onPaid">Gets the lines that were paid.</param>
    public static void Settle(Action<List<BaseRewardData>?>? onPaid = null)
    {
        var claim = Claim();
        Protocol_Set.Protocol_PostEndMainStageBonus_RequestEnemyDrop(
            claim,
            answer =>
            {
                if (answer is not { error_code: 0, data: { } paid })
                    return;
                Forget(claim);
                onPaid?.Invoke(paid.listItemReward);
            }
        );
    }

    private static Dictionary<int, int> Counters => Items.ToDictionary(id => id, Pending);

    private static EnemyDropRw? OpenClaim => LocalJson.Read<EnemyDropRw>(Prefs.Player.GetString(OpenClaimKey));
}

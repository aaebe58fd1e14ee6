namespace kwb;

/// <summary>The wood, gems and gold picked up since the last claim. Each is counted in a preference named by its item id.</summary>
public static class BattlePickups
{
    static readonly int[] Items = [ItemIds.Wood, ItemIds.Gem, ItemIds.Gold];

    public static int Pending(int itemId) => Prefs.GetInt($"{itemId}");

    public static void Add(int itemId, int amount) => Prefs.SetInt($"{itemId}", Pending(itemId) + amount);

    public static EnemyDropRw Claim() =>
        new() { item_list = [.. Items.Select(id => new InforItemDrop { item_id = id, value = Pending(id) })] };

    /// <summary>Takes exactly what was claimed off the counters: more may have been picked up since.</summary>
    public static void Forget(EnemyDropRw claim)
    {
        foreach (var item in claim.item_list)
            Prefs.SetInt($"{item.item_id}", Math.Max(Pending(item.item_id) - item.value, 0));
    }

    /// <summary>Moves a claim from the counters to the profile.</summary>
    public static void Bank(EnemyDropRw claim)
    {
        Forget(claim);
        foreach (var item in claim.item_list)
        {
            if (item.item_id == ItemIds.Gem)
                GameDataManager.LoginData.gem += item.value;
            else if (item.item_id == ItemIds.Gold)
                GameDataManager.LoginData.gold += item.value;
        }
    }
}

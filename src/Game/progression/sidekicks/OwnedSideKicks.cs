namespace kwb;

/// <summary>The player's side-kicks as the server last reported them. What has not been fetched reads as nothing.</summary>
public static class OwnedSideKicks
{
    public static SideKickDataRes State =>
        GameDataManager.Instance.sideKickDataRespone?.data?.SideKickData ?? WireJson.Blank<SideKickDataRes>();
    public static SideKickChestData? Chests => GameDataManager.Instance.sideKickChestDataResponse?.data;

    public static int[] Slots => State.sideKickSlots is { } slots ? [slots.slot1, slots.slot2, slots.slot3] : [0, 0, 0];

    public static int OpenSlots => SideKickRules.SlotLevels.Count(level => State.levelGacha >= level);

    /// <summary>A chest can be opened with keys, somebody waits while a slot is empty, or one can be levelled up.</summary>
    public static bool HasNews =>
        HasKeysForAChest || HasSlotToFill || State.SideKicks.Exists(owned => CanUpgrade(owned.SideKickid));

    public static bool HasKeysForAChest =>
        Chests?.chests is [_, { cost: [_, var keys, ..] }, ..] && GameDataManager.LoginData.sidekick_key >= keys.price;

    public static bool HasSlotToFill =>
        Slots.Take(OpenSlots).Contains(0) && State.SideKicks.Exists(owned => !Slots.Contains(owned.SideKickid));

    public static void Take(SideKickDataRes state)
    {
        GameDataManager.Instance.sideKickDataRespone = new() { data = new() { SideKickData = state } };
        GameDataManager.LoginData.sidekick_key = state.sidekick_key;
    }

    /// <summary>Fetches the side-kicks and their chests, and calls back a screen that still exists.</summary>
    public static void Fetch(Component screen, Action redraw)
    {
        var store = GameDataManager.Instance;
        var asked = store.sideKickDataRespone;
        Protocol_Set.Protocol_GetsideKickChest_Request(
            GameDataManager.LoginData.token,
            answer =>
            {
                // The answer to a change may have overtaken this one.
                if (
                    answer.data?.SideKickData is not { } state
                    || (store.sideKickDataRespone != asked && Chests != null)
                )
                    return;
                store.sideKickChestDataResponse = answer;
                Take(state);
                if (screen.IsAlive())
                    redraw();
            }
        );
    }

    public static SideKickData? KindOf(int id) =>
        GameDataManager.sideKickDatas.listSideKick.Find(kind => kind.sideKickId == id);

    /// <summary>1 Common, 2 Rare, 3 Epic.</summary>
    public static int RankOf(int id) => SideKickRules.RankOf(KindOf(id)?.sideKickRarity);

    /// <summary>0 for one that the player lacks.</summary>
    public static int LevelOf(int id) => State.SideKicks.Find(owned => owned.SideKickid == id)?.level ?? 0;

    public static int DuplicatesOf(int id) =>
        State.SideKickDataDuplicate.Find(spare => spare.SideKickid == id + SideKickRules.DuplicateOffset)?.value ?? 0;

    public static DataStat StatsOf(int id, int level) => SidekickDataStat.ShareInstance.Find(id, level) ?? new();

    /// <summary>What a hit deals, or a heal gives, before the passives.</summary>
    public static float AttackOf(int id, int level) => StatsOf(id, level).ATK * (KindOf(id)?.dmg_multiplier ?? 1);

    /// <summary>Null at the last level.</summary>
    public static DataLevelCost? NextCostOf(int id) =>
        SideKickCostUpgrade.ShareInstance.data.After(LevelOf(id), RankOf(id));

    public static bool CanUpgrade(int id) =>
        NextCostOf(id) is { } cost && State.token >= cost.token && DuplicatesOf(id) >= cost.duplicate;
}

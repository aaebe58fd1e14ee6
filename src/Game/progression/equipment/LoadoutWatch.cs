namespace kwb;

/// <summary>
/// A battle binds the loadout as it loads, so a player who comes back to the town with another one gets that morning
/// loaded again from its save, as after a restart.
/// </summary>
public sealed class LoadoutWatch
{
    private readonly List<Func<string>> parts = [DescribeGear];

    /// <summary>The parts as they were before the player first went to the screens that change them.</summary>
    private string? bound;

    private bool IsStale => bound != Describe() || !BuildingConfigs.ShareInstance.IsUpToDate;

    /// <summary>Adds a part of the loadout: a text that differs whenever the battle would.</summary>
    public void Add(Func<string> describe) => parts.Add(describe);

    /// <summary>Called as a screen opens that can change the loadout.</summary>
    public void Begin() => bound ??= Describe();

    /// <summary>Called as it closes.</summary>
    public void End()
    {
        if (bound is not null && (IsStale || Changes.AreUnderWay))
            Lobby.popupQueue.Enqueue(PopupTurn.Loadout, ReloadIfStale);
    }

    private static string DescribeGear() =>
        string.Join(
            ',',
            EquipmentDataHelper.BasicEquipmentSlot.Values.Select(item =>
                (item?.equipmentId, item?.currentRarity, item?.currentLevel)
            )
        );

    private string Describe() => string.Join('|', parts.Select(part => part()));

    private void ReloadIfStale()
    {
        if (!IsStale)
            return;
        LevelManager.Current.SaveBattleData();
        GameDataManager.Instance.isLoadStageProgress = true;
        Lobby.equipmentPanel.OnLoadData(false);
        Lobby.equipmentPanel.LoadCharacterData();
        Lobby.loadingScenePanel.Show();
        ControlMoveScene.MoveToBattle();
    }
}

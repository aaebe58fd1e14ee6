namespace kwb;

/// <summary>
/// A battle binds the loadout as it loads. When the player comes back to the town with another one, its parts are bound
/// anew where the battle stands; for a part that cannot be, the morning is loaded again from its save, as after a restart.
/// </summary>
public sealed class LoadoutWatch
{
    /// <summary>Real seconds. The first time takes 10 ms, for which the frame that opens a tab has no room.</summary>
    private const float BeginDelay = 0.1f;

    /// <summary>The night has been called for, and follows once its morning is loaded again.</summary>
    private static bool isNightDue;

    private readonly List<Part> parts = [];

    /// <summary>The player came home with something that the battle has yet to bind.</summary>
    private bool isBehind;

    private static BuildingConfigs Buildings => BuildingConfigs.ShareInstance;

    private bool IsStale => !Buildings.IsUpToDate || parts.Exists(part => part.IsStale);

    public LoadoutWatch() => Add(DescribeGear, () => LoadoutInitializer.Instance.Rebind());

    /// <summary>Adds a part of the loadout.</summary>
    /// <param name="describe">A text that differs whenever the battle would.</param>
    /// <param name="rebind">Brings the running battle up to date; false if it cannot.</param>
    public void Add(Func<string> describe, Func<bool>? rebind = null) => parts.Add(new Part(describe, rebind));

    /// <summary>Called as the player goes from one tab to another.</summary>
    public void Check()
    {
        Alarm.After(BeginDelay, () => parts.ForEach(part => part.Begin()), realTime: true);
        Rebind();
        isBehind = IsStale || Changes.AreUnderWay;
        if (isBehind)
            Lobby.popupQueue.Enqueue(PopupTurn.Loadout, CatchUp, when: () => !Changes.AreUnderWay, isUrgent: true);
    }

    /// <summary>
    /// The last moment to catch up, for a player who never stands still by day. False if the morning loads again for it, and
    /// then brings the night by itself.
    /// </summary>
    public bool IsReadyForNight()
    {
        if (isBehind)
            CatchUp();
        isNightDue = isBehind;
        return !isBehind;
    }

    /// <summary>Called as the player is back in his town.</summary>
    public static IEnumerator<Wait> BringDueNight()
    {
        if (!isNightDue)
            yield break;
        isNightDue = false;
        yield return Wait.Until(static () => !Lobby.cloudPanel.active);
        // Whatever the morning has to say first, he can call for the night again.
        if (GameController.instance.startWaveButton.IsReachable)
            GameController.instance.onStartWave();
    }

    private static string DescribeGear() =>
        string.Join(
            ',',
            EquipmentDataHelper.BasicEquipmentSlot.Values.Select(item =>
                (item?.equipmentId, item?.currentRarity, item?.currentLevel)
            )
        );

    private void Rebind()
    {
        if (!Buildings.IsUpToDate)
            Buildings.ReloadItems();
        parts.ForEach(part => part.Rebind());
    }

    private void CatchUp()
    {
        Rebind();
        isBehind = IsStale;
        if (!isBehind)
            return;
        LevelManager.Current.SaveBattleData();
        Lobby.equipmentPanel.OnLoadData(false);
        Lobby.equipmentPanel.LoadCharacterData();
        ControlMoveScene.LoadMorning();
    }

    private sealed class Part(Func<string> describe, Func<bool>? rebind)
    {
        /// <summary>The part as the battle has bound it, from the first time that the player leaves his town.</summary>
        private string? bound;

        public bool IsStale => bound is not null && bound != describe();

        public void Begin() => bound ??= describe();

        public void Rebind()
        {
            if (IsStale && rebind?.Invoke() == true)
                bound = describe();
        }
    }
}

namespace kwb.UI;

// The energy, and the countdown to its next point.
public sealed partial class Header
{
    /// <summary>What a point takes where the server does not say.</summary>
    internal const int SecondsPerPoint = 1200;

    /// <summary>Seconds until a point that is due is asked for again.</summary>
    private const int AskAgainAfter = 30;

    public Label energyText = null!,
        timeRestoreText = null!;
    public Button addEnergyBtn = null!;
    public Node notiEnergyHeader = null!;

    /// <summary>In Unix seconds; null while the energy is full.</summary>
    private long? nextPointAt;
    private long secondShown;
    private (UserEnergyData? Record, int Energy) energyShown;

    public void UpdateEnergyUI()
    {
        if (GameDataManager.userEnergyData is not { } record)
            return;
        energyShown = (record, record.energy);
        if (Reachability.IsOnline)
            PlayerDataPrefabs.currentEnergy = record.energy;
        ShowEnergy(PlayerDataPrefabs.currentEnergy);
        (nextPointAt, timeRestoreText.Text) = (null, "");
        if (PlayerDataPrefabs.currentEnergy < record.maxEnergy)
        {
            var told = (int)(record.timeNextDay - Clock.UnixSeconds);
            var seconds = Reachability.IsOnline && told > 0 ? told : SecondsPerPoint;
            nextPointAt = Clock.UnixSeconds + seconds;
            GameDataManager.Instance.CountEnergy(seconds);
            LoadEnergyUI(seconds);
        }
        Lobby.travelPrompt.ShowEnergy();
        NotificationScript.Instance.SetNotificationFullEnergy();
    }

    /// <param name="currentTime">Seconds until the next point.</param>
    public void LoadEnergyUI(int currentTime)
    {
        var left = Math.Max(currentTime, 0);
        timeRestoreText.Text = Countdown.Text(left);
        if (left > 0)
            return;
        if (Reachability.IsOnline)
        {
            nextPointAt = Clock.UnixSeconds + AskAgainAfter;
            FetchEnergy();
            return;
        }
        PlayerDataPrefabs.currentEnergy++;
        UpdateEnergyUI();
    }

    private void FetchEnergy() => GameDataManager.FetchEnergy(this, UpdateEnergyUI);

    private void ShowEnergy(int energy)
    {
        var record = GameDataManager.userEnergyData;
        energyText.Text = record is null ? $"{energy}" : $"{energy}/{record.maxEnergy}";
        notiEnergyHeader.SetActive(record?.energyAdsRemain > 0);
    }

    /// <summary>Goes by the calendar, which also runs while the machine sleeps.</summary>
    private void FollowEnergy()
    {
        if (GameDataManager.userEnergyData is { } record && energyShown != (record, record.energy))
            UpdateEnergyUI();
        if (nextPointAt is not { } due || secondShown == Clock.UnixSeconds)
            return;
        secondShown = Clock.UnixSeconds;
        LoadEnergyUI((int)Math.Min(due - secondShown, SecondsPerPoint));
    }
}

namespace kwb;

/// <summary>
/// Sells one service for the present wave, until that is won: a night that is lost does not use it up. Gems are charged as
/// the first such night ends.
/// </summary>
public class Trader : Component
{
    public const int gem_price = 30;

    /// <summary>The stored key of the services in force.</summary>
    public const string ShareKey = "services";

    /// <summary>What is queued for a purchase that costs no gems.</summary>
    private const int Unpaid = 1;

    /// <summary>Text keys.</summary>
    public string trader_name = "",
        trader_description = "";
    public Sprite? trader_preview;

    /// <summary>The placement of its rewarded video.</summary>
    public string event_name = "";

    /// <summary>The service is in force.</summary>
    public bool active;

    /// <summary>The running service was bought with gems, which are still owed.</summary>
    public bool using_gem;

    /// <summary>Purchases of this kind on the device; the first is free.</summary>
    [Transient]
    public int FreeUse
    {
        get => Prefs.Player.GetInt(FreeUseKey);
        set => Prefs.Player.SetInt(FreeUseKey, Math.Clamp(value, 0, 100));
    }

    public bool IsFree => FreeUse < 1;

    // Stored keys end in a blank.
    private string FreeUseKey => Key + "FreeUse ";
    private string Key => GetType().Name;

    /// <summary>Something is left for it to do.</summary>
    public virtual bool IsOfUse => true;

    private static List<Trader> Services => CacheConfig.SharedInstance.avaliable_Traders;

    public virtual void Setup() => active = using_gem = false;

    public virtual string GetDescription() => LOCHelper.GetLOCText(trader_description);

    public void Apply(bool usegem)
    {
        if (active)
            return;
        FreeUse++;
        EventTracking.instance.Track_Client_Ingame_Trader(this, usegem ? gem_price : Unpaid);
        Begin(usegem);
        ApplyOnThisWave();
        LevelManager.Current.SaveBattleData();
    }

    public void Refund() => End(OnRefund);

    public void ActionOnWinWave() => End(ActionOnNewWaveDailyMod);

    protected override void OnCreate() => this.AddObserver(OnWaveWon, Notifications.EndWave);

    protected virtual void ApplyOnThisWave() { }

    /// <summary>The battle has been loaded again since the purchase.</summary>
    protected virtual void Resume() => ApplyOnThisWave();

    protected virtual void ActionOnNewWaveDailyMod() { }

    protected virtual void OnRefund() { }

    // The services in force, and whether their gems are still owed.
    [RunShare(ShareKey)]
    private static RunShare InForce() =>
        RunShare.Of<Dictionary<string, bool>>(
            () =>
                Services
                    .FindAll(trader => trader.active)
                    .ToDictionary(trader => trader.Key, trader => trader.using_gem),
            inForce =>
            {
                foreach (var trader in Services.FindAll(trader => inForce.ContainsKey(trader.Key)))
                {
                    trader.Begin(inForce[trader.Key]);
                    trader.Resume();
                }
            }
        );

    private void Begin(bool usegem)
    {
        (active, using_gem) = (true, usegem);
        BattleGemController.Instance.AddGemToWaitingList(
            usegem ? gem_price : Unpaid,
            () => using_gem = false,
            Refund,
            GEM_SOURCE.TRADER
        );
    }

    private void OnWaveWon(object? sender, object? argument) => ActionOnWinWave();

    private void End(Action how)
    {
        if (active)
            how();
        active = false;
    }
}

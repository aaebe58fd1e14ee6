namespace kwb;

/// <summary>Sells one service for the present wave. Gems are charged only once that wave is won.</summary>
public class Trader : Component
{
    public const int gem_price = 30;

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

    /// <summary>The running service was bought with gems.</summary>
    public bool using_gem;

    /// <summary>Purchases of this kind on the device; the first is free.</summary>
    [Transient]
    public int FreeUse
    {
        get => Prefs.GetInt(FreeUseKey);
        set => Prefs.SetInt(FreeUseKey, Math.Clamp(value, 0, 100));
    }

    // Stored keys end in a blank.
    private string FreeUseKey => GetType().Name + "FreeUse ";

    public virtual void Setup() => active = using_gem = false;

    public virtual string GetDescription() => LOCHelper.GetLOCText(trader_description);

    public void Apply(bool usegem)
    {
        if (active)
            return;
        FreeUse++;
        (active, using_gem) = (true, usegem);
        var amount = usegem ? gem_price : Unpaid;
        EventTracking.instance.Track_Client_Ingame_Trader(this, amount);
        BattleGemController.Instance.AddGemToWaitingList(amount, ActionOnWinWave, Refund, GEM_SOURCE.TRADER);
        ApplyOnThisWave();
    }

    public void Refund() => End(OnRefund);

    public void ActionOnWinWave() => End(ActionOnNewWaveDailyMod);

    protected virtual void ApplyOnThisWave() { }

    protected virtual void ActionOnNewWaveDailyMod() { }

    protected virtual void OnRefund() { }

    private void End(Action how)
    {
        if (active)
            how();
        active = false;
    }
}

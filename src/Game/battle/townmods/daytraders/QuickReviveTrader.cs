namespace kwb;

/// <summary>Shortens the wait of a fallen hero for one wave.</summary>
public sealed class QuickReviveTrader : Trader
{
    /// <summary>The seconds that a revival takes now; 0 for the usual time.</summary>
    public static int active_quickrevive_trader;

    public int revive_time = 5;

    public override bool IsOfUse =>
        active || (!Town.Game.disableRevive && Town.Game.playerReviveChecking.GetRevivalTime() > revive_time);

    public override void Setup()
    {
        base.Setup();
        OnRefund();
    }

    public override string GetDescription() => LOCHelper.Format("TRADER_QUICK_REVIVE", revive_time);

    protected override void ApplyOnThisWave() => active_quickrevive_trader = revive_time;

    protected override void ActionOnNewWaveDailyMod() => OnRefund();

    protected override void OnRefund() => active_quickrevive_trader = 0;
}

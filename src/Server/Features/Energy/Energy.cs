namespace Duskmere.Server;

/// <summary>Energy comes back with time, and can be bought a few times a day.</summary>
internal static class Energy
{
    public const string GemRefills = "energy_gem";
    public const string AdRefills = "energy_ads";

    /// <summary>Credits the points that have grown since the last request.</summary>
    [Upkeep]
    public static void RefillEnergy(this PlayerCall call) =>
        call.Regrow(Currency.Energy, ref call.Player.EnergyGrowsSince, call.MaxEnergy(), call.SecondsPerPoint());

    public static UserEnergyDataResponse EnergyAnswer(this PlayerCall call, string sessionId = "")
    {
        var rules = call.Economy.Energy;
        return new()
        {
            data = new()
            {
                energy = call.Wallet[Currency.Energy],
                gem = call.Wallet[Currency.Gem],
                maxEnergy = call.MaxEnergy(),
                energyGemRemain = call.Player.Daily.Left(GemRefills, rules.GemRefillsPerDay, call.Today),
                energyAdsRemain = call.Player.Daily.Left(AdRefills, rules.AdRefillsPerDay, call.Today),
                timeLastDay = call.Player.EnergyGrowsSince.Seconds,
                timeNextDay = call.Player.EnergyGrowsSince.Seconds + call.SecondsPerPoint(),
                isStagePaid = call.UnusedSession() is not null,
                gameSessionID = sessionId,
            },
        };
    }

    private static int MaxEnergy(this PlayerCall call) => call.Economy.Energy.Max + call.Bonus(CardBonus.MaxEnergy);

    private static int SecondsPerPoint(this PlayerCall call) =>
        Math.Max(1, call.Economy.Energy.SecondsPerPoint * 100 / (100 + call.Bonus(CardBonus.EnergyRate)));
}

public sealed partial class Player
{
    /// <summary>When the point of energy that is on its way began to grow.</summary>
    public Moment EnergyGrowsSince = new();
}

/*
 * Answers with the player's energy and sells refills for gems or ads, each purchase being counted
 * against a daily limit before the energy is credited.
 */
namespace Duskmere.Server;

/// <summary>Reading and refilling energy.</summary>
internal static class EnergyEndpoints
{
    [Get("energy")]
    private static UserEnergyDataResponse Read(PlayerCall call) => call.EnergyAnswer();

    [Post("buy_energy_gem")]
    private static UserEnergyDataResponse BuyWithGems(PlayerCall call)
    {
        var rules = call.Economy.Energy;
        call.Player.Daily.Use(Energy.GemRefills, rules.GemRefillsPerDay, call.Today);
        // Used is read after Use has counted this refill, so the price climbs: with a
        // GemRefillPrice of 50, the first of the day costs 50 and the second 100.
        call.Wallet.Spend(Currency.Gem, call.Player.Daily.Used(Energy.GemRefills, call.Today) * rules.GemRefillPrice);
        call.Wallet.Earn(Currency.Energy, rules.GemRefill);
        call.Record(Deed.EnergyBought);
        return call.EnergyAnswer();
    }

    [Post("buy_energy_ads")]
    private static UserEnergyDataResponse BuyWithAd(PlayerCall call)
    {
        var rules = call.Economy.Energy;
        call.Player.Daily.Use(Energy.AdRefills, rules.AdRefillsPerDay, call.Today);
        call.Wallet.Earn(Currency.Energy, rules.AdRefill);
        call.Record(Deed.EnergyBought);
        return call.EnergyAnswer();
    }
}

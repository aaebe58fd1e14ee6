namespace kwb;

/// <summary>Hands over wood, which is never asked back.</summary>
public sealed class WoodLoaningTrader : Trader
{
    public const int wood_for_loan = 100;

    public override string GetDescription() => LOCHelper.Format("INGAME_TRADER_GAINWOOD_DESCRIPTION", wood_for_loan);

    protected override void ApplyOnThisWave() => Town.Game.playerWood.GainWood(wood_for_loan);

    /// <summary>A resumed battle has the wood already.</summary>
    protected override void Resume() { }
}

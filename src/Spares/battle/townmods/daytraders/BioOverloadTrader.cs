namespace kwb;

/// <summary>Promises a level, which the hero has no way to be granted; it is therefore not on sale.</summary>
public sealed class BioOverloadTrader : Trader
{
    public override string GetDescription() => LOCHelper.GetLOCText("INGAME_TRADER_GAINXP_DESCRIPTION");
}

namespace Duskmere.Server;

/// <summary>What the gold mine's workers bring up. Tables and saves hold these names.</summary>
public enum MineFind
{
    Gold,
    Gem,
    Design,
    Blueprint,
    Gear,
    SilverKey,
    GoldKey,
    ReviveToken,
}

public sealed partial class Player
{
    /// <summary>What the latest play of the mine has been paid. A defeat pays the finds so far, and a later end the rest.</summary>
    public Counts<MineFind> MineFindsPaid = [];
}

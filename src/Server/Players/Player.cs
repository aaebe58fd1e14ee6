using kwb.Tutorials;

namespace Duskmere.Server;

/// <summary>
/// All that the server keeps of one player. It is stored as JSON under these names: a new field with a sound default
/// needs no migration, a renamed one loses its data. A family of endpoints may add its fields in its own file.
/// </summary>
public sealed partial class Player
{
    public int Account;

    /// <summary>Times are Unix seconds.</summary>
    public long RegisteredAt;
    public long LastLogin;
    public int LoginCount;
    public int DaysPlayed;
    public string FirstVersion = "";

    public int Level = 1;

    /// <summary>Gathered since the last level-up.</summary>
    public int Exp;
    public int TalentLevel;
    public TutorialStep TutorialStep;
    public DataAdsStats Ads = new();

    public Wallet Wallet = new();
    public Inventory Inventory = new();
    public Campaign Campaign = new();
    public DailyCounts Daily = new();

    /// <summary>The owned side-kicks, and the ones that go into battle.</summary>
    public List<SideKickDataLevel> SideKicks = [];
    public SideKickSlots SideKickSlots = new();

    /// <summary>By the id of the shop's pack.</summary>
    public Dictionary<int, PackRecord> Packs = [];

    /// <summary>When the point of energy that is on its way began to grow.</summary>
    public long EnergyGrowsSince;

    /// <summary>The features that are open; all others are locked.</summary>
    public Dictionary<GameFeatureUnlock, GameFeatureStatus> Features = [];
}

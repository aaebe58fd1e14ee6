using kwb.Tutorials;

namespace Duskmere.Server;

/// <summary>
/// All that the server keeps of one player; each feature adds its share in its own folder. It is stored as JSON under
/// these names, and holds no record that travels. <see cref="PlayerDocument"/> says what a change to it takes.
/// </summary>
public sealed partial class Player
{
    /// <summary>It comes first in the document, where <see cref="PlayerDocument"/> looks for it.</summary>
    [JsonProperty(Order = int.MinValue)]
    public int Version = PlayerDocument.Version;

    public int Account;

    /// <summary>Times are Unix seconds.</summary>
    public long RegisteredAt;
    public long LastLogin;

    /// <summary>The time of the last request.</summary>
    public long LastSeen;

    /// <summary>The latest that the clock has ever shown.</summary>
    public long Furthest;

    /// <summary>The latest that it has shown after it was put back from a later time.</summary>
    public long ShownAgain;

    /// <summary>Seconds of play since the clock was last put back.</summary>
    public long PlayedSteadily;
    public int LoginCount;
    public int DaysPlayed;
    public string FirstVersion = "";

    public int Level = 1;

    /// <summary>Gathered since the last level-up.</summary>
    public int Exp;
    public TutorialStep TutorialStep;

    public Wallet Wallet = new();
    public Limits Daily = new();

    /// <summary>The features that are open; all others are locked.</summary>
    public Dictionary<GameFeatureUnlock, GameFeatureStatus> Features = [];
}

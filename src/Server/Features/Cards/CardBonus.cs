namespace Duskmere.Server;

/// <summary>What a card improves for as long as it runs.</summary>
public enum CardBonus
{
    /// <summary>Percent more gold from patrols.</summary>
    PatrolEarning = 1,
    QuickPatrols,
    MaxEnergy,

    /// <summary>Percent more energy in the same time.</summary>
    EnergyRate,
    ChallengePlays,
    Shovels,
    MeteorPlays,
}

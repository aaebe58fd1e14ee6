namespace kwb.Data;

/// <summary>What an extra run of a challenge is paid with; sent by name.</summary>
public enum TypePlayDailyChallenge
{
    ADS = 0,
    Energy = 1,
    GEM = 2,
}

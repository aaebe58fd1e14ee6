namespace kwb;

/// <summary>The hero's experience and the town mods of a saved battle.</summary>
public sealed class TownModSaveData
{
    public int level;
    public float exp;
    public List<int> picked_ids = [];

    /// <summary>For each of <see cref="picked_ids"/>, the wave it was picked at.</summary>
    public List<int> pickedd_waves = [];

    /// <summary>The trader's offer of the day, and what each entry costs.</summary>
    public List<int> thisWaveTownmod = [];
    public List<TownModManager.TOWNMOD_TRADER_COST_TYPE> thisWaveCosts = [];
    public int countTownModEpic;
    public int countTownModLegend;
    public int countUpgraded;
}

/*
 * Keeps the town mod state of a battle in one shared instance: a number for each picked mod, a way
 * of payment for each mod on offer, and multipliers and counts beside them.
 */
namespace kwb;

// TODO(battle/townmods): the town mods of a battle.
public sealed class TownModManager : SingletonMono<TownModManager>
{
    public enum END_TYPE
    {
        LOSE,
        RETRY,
        QUIT,
        WIN,
    }

    public enum TOWNMOD_TRADER_COST_TYPE
    {
        FREE,
        BIO_FUEL,
        ADS,
    }

    public Dictionary<TownModData, int> pickedDict = [];
    /// <summary>
    /// MorningGifts looks its card up by index, which throws for a mod without an entry.
    /// </summary>
    public Dictionary<TownModData, TOWNMOD_TRADER_COST_TYPE> listTownModThisWave = [];
    public bool isEnableTownMod = true;
    public int countEpic;
    public int countLegend;

    public void AddDDSEndPoint(END_TYPE end_type) { }

    public void StartTownModBattle() { }

    public void GetTownModListThisWave() { }

    public void AddPickedModBySaveData(TownModSaveData data) { }

    public float player_xp_multi = 1;
}

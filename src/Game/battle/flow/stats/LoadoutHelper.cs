namespace kwb;

/// <summary>Starts the loadout's stats afresh, for the lobby to write its layers into.</summary>
public static class LoadoutHelper
{
    public static void RefreshStats(out StatsHolder stats)
    {
        var character = GameDataManager.character.baseStats;
        Loadout.stats = stats = new StatsHolder();
        stats[StatType.BulletDamage].UpdateBaseValue(character.attack);
        stats[StatType.MaxHP].UpdateBaseValue(character.hp);
    }
}

namespace Duskmere.Testing;

/// <summary>How the bot rates a town mod: like a player who reads the cards, not one who has worked them out.</summary>
public static class CardTaste
{
    /// <summary>Wood has been turned into defence after this many more nights.</summary>
    private const int WoodPayback = 3;

    /// <summary>About 1 for an ordinary card.</summary>
    public static float Of(TownModData mod)
    {
        var level = LevelManager.Current;
        bool isEarly = level.totalWave - level.currentWave >= WoodPayback;
        return Templates.Find(TownModTemplates.PathOf(mod.id))?.Get<TownModRune>() switch
        {
            TownModGlobalProjectileRune or TownModGlobalCDRune or TownModDamageHPPerCrewRune => 3,
            TownModeAllTowerDamageRune or TownModBarrackDamageRune or TownModBarrackNumCrewRune => 2,
            TownModPlayerDamageOnHPRune or TownModePlayerStatRune { stat: StatType.BulletDamage } => 2,
            TownModPlayerRevivalTimeRune or TownModePlayerStatRune { stat: StatType.MoveSpeed } => 0.5f,
            _ when mod.tags.Contains(TownModTag.WOOD) => isEarly ? 1.5f : 0,
            _ => 1,
        };
    }
}

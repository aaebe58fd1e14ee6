namespace Duskmere.Playtest;

/// <summary>Tells play that moves on from play that stands still, however busy the bot is.</summary>
internal sealed class Progress(Ledger ledger)
{
    /// <summary>Seconds after the last step in which the monkey may act and the kill may fall.</summary>
    private const float Grace = 10;

    private float movedAt;

    /// <summary>What has to change for play to have moved on.</summary>
    public object? State { get; private set; }

    public float StandsStillFor => Clock.RealTime - movedAt;
    public bool IsMovingOn => StandsStillFor < Grace;
    public bool IsOverdue => StandsStillFor > 2 * Grace;

    public void Look(LevelManager level)
    {
        object now = new
        {
            level.currentStageID,
            level.currentWave,
            level.nightMode,
            MapInitializer.instance.EnemyKilled,
            Built = level.listBuilding.Sum(building => building.current_buildding_level),
            Lesson = PlayerDataPrefabs.NumberTutBattle,
            GameDataManager.LoginData.gold,
            GameDataManager.LoginData.gem,
            ledger.Version,
            Scene.Sole<MeteorFallController>()?.currentDamage,
        };
        if (!now.Equals(State))
            (State, movedAt) = (now, Clock.RealTime);
    }

    /// <summary>The time of a tour is not the bot's, and so is not held against it.</summary>
    public void Excuse() => movedAt = Clock.RealTime - Grace;
}

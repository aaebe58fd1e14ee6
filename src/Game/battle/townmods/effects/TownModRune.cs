namespace kwb.RuneSystem;

/// <summary>
/// The effect of a picked town mod, for the rest of its battle. A kind states its changes in <see cref="Init"/> with the
/// verbs of this class and of <see cref="BattleEffect"/>; <see cref="TownEffects"/> has blasts and auras to show with them,
/// and <see cref="TownCensus"/> what stands in the town. A building in ruins is not active, and its health is that of its
/// <see cref="BuildingCollider"/>. The hero's dash tells of its start and end (<see cref="ShadowClonePassive"/>, which his
/// node carries).
/// </summary>
public abstract partial class TownModRune : BattleEffect
{
    /// <summary>Seconds that a resumed battle is given to raise its crews before they are counted.</summary>
    protected const float RestoreDelay = 2;

    public TownModData tmp_data { get; private set; } = null!;

    /// <summary>The wave at which the mod was picked.</summary>
    public int active_wave { get; private set; } = -1;

    /// <summary>
    /// What a kind has counted since its pick, if it counts anything. It is saved with the battle, and given back after
    /// <see cref="Init"/> when the battle is loaded again. That is always by day, so what ends with the night needs none.
    /// </summary>
    public virtual float? Memory
    {
        get => null;
        set { }
    }

    /// <summary>It has done all that its card promises.</summary>
    public virtual bool IsSpent => false;

    protected static GameController Game => Town.Game;
    protected static LevelManager Level => LevelManager.Current;
    protected static IG_Battle_Bonus.PlagueBonus Plague => Bonus.plagueBonus;
    protected static IG_Battle_Bonus.ChillBonus Chill => Bonus.chillBonus;
    protected static IG_Battle_Bonus.SilverMarkBonus Mark => Bonus.silverMarkBonus;

    /// <summary>A saved battle is being resumed.</summary>
    protected static bool IsRestoring => TownModManager.ShareInstance.pickModWhenContinueGame;

    /// <param name="dt">The mod's row.</param>
    /// <param name="wave">-1 for the present one.</param>
    public void Attach(TownModData dt, int wave)
    {
        (tmp_data, player, is_attached) = (dt, Game.hero, true);
        active_wave = wave == -1 ? Level.currentWave : wave;
        Init(dt.stat_x, dt.stat_y);
    }

    /// <summary>Takes the changes back. A second call does nothing.</summary>
    public void OnDetach()
    {
        End();
        TakeBack();
    }

    public virtual void Rollback() { }

    /// <summary>
    /// Makes the kind's changes from the two numbers of the mod's row, which mostly are percentages: when it is picked, and
    /// each time the battle is loaded again.
    /// </summary>
    protected abstract void Init(float x, float y);

    protected override void OnDestroy() => End();

    /// <summary>Acts now, or in a resumed battle once its crews stand.</summary>
    protected void WhenSettled(Action action)
    {
        if (IsRestoring)
            After(RestoreDelay, action);
        else
            action();
    }

    // Nothing in the game calls what follows.

    public bool CanDettach() => active_wave > Level.currentWave;
}

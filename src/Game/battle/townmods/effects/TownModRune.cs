namespace kwb.RuneSystem;

/// <summary>
/// The effect of a picked town mod, for the rest of its battle. A kind states its changes in <see cref="Init"/> with the
/// verbs of this class, each of which notes how it is taken back.
/// </summary>
public abstract partial class TownModRune : Component
{
    /// <summary>Seconds that a resumed battle is given to raise its crews before they are counted.</summary>
    protected const float RestoreDelay = 2;

    private readonly List<Action> undoSteps = [];
    private readonly List<(NotificationHandler Handler, string Name)> observed = [];

    public PlayerController player { get; private set; } = null!;
    public TownModData tmp_data { get; private set; } = null!;
    public bool is_attached { get; private set; }

    /// <summary>The wave at which the mod was picked.</summary>
    public int active_wave { get; private set; } = -1;

    /// <summary>What a kind has to remember beside its pick while the battle is loaded again, if anything.</summary>
    public virtual float? Memory
    {
        get => null;
        set { }
    }

    protected static GameController Game => Town.Game;
    protected static LevelManager Level => LevelManager.Current;
    protected static IG_Battle_Bonus Bonus => Town.Bonus;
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

    /// <summary>Takes the changes back, in the order in which they were made. A second call does nothing.</summary>
    public void OnDetach()
    {
        StopObserving();
        var steps = undoSteps.ToArray();
        undoSteps.Clear();
        foreach (var step in steps)
            step();
    }

    public virtual void Rollback() { }

    public bool CanDettach() => active_wave > Level.currentWave;

    /// <summary>Makes the kind's changes from the two numbers of the mod's row, which mostly are percentages.</summary>
    protected abstract void Init(float x, float y);

    protected override void OnDestroy() => StopObserving();

    protected void Undo(Action step) => undoSteps.Add(step);

    /// <summary>Adds an amount now, and its opposite at the end.</summary>
    protected void Add<T>(T amount, Action<T> add)
        where T : INumber<T>
    {
        add(amount);
        Undo(() => add(-amount));
    }

    /// <summary>Writes a value now, and the type's default at the end.</summary>
    protected void Set<T>(T value, Action<T> write)
        where T : struct
    {
        write(value);
        Undo(() => write(default));
    }

    /// <summary>Brings what depends on a change up to date, now and at the end.</summary>
    protected void Refresh(Action update)
    {
        update();
        Undo(update);
    }

    /// <summary>Acts now, or in a resumed battle once its crews stand.</summary>
    protected void WhenSettled(Action action)
    {
        if (IsRestoring)
            After(RestoreDelay, action);
        else
            action();
    }

    protected void After(float seconds, Action action) => Undo(Alarm.After(seconds, action, owner: this).Cancel);

    protected void Observe(string notification, Action reaction)
    {
        NotificationHandler handler = (_, _) => reaction();
        this.AddObserver(handler, notification);
        observed.Add((handler, notification));
    }

    private void StopObserving()
    {
        foreach (var (handler, name) in observed)
            this.RemoveObserver(handler, name);
        observed.Clear();
    }
}

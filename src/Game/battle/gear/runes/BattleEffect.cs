namespace kwb.RuneSystem;

/// <summary>What <see cref="Rune"/> and <see cref="TownModRune"/> share: each change to the battle notes how it is taken back.</summary>
public abstract class BattleEffect : Component
{
    /// <summary>Seconds between two looks at a figure that many things change.</summary>
    private const float FollowGap = 0.25f;

    protected delegate ref T Place<T>();

    [Transient]
    public PlayerController player = null!;

    [Transient]
    public bool is_attached;

    private readonly Stack<Action> endings = [],
        undoings = [];
    private readonly List<Action> updates = [];

    protected static IG_Battle_Bonus Bonus => Town.Bonus;

    /// <summary>Keeps a step for when the effect stops acting. What it has changed may outlast that.</summary>
    protected void AtEnd(Action ending) => endings.Push(ending);

    /// <summary>Keeps a step for when the effect's changes are taken back, the last one first.</summary>
    protected void Undo(Action step) => undoings.Push(step);

    /// <summary>Brings what depends on a change up to date: now, and once all changes are taken back.</summary>
    protected void Refresh(Action update)
    {
        update();
        if (!updates.Contains(update))
            updates.Add(update);
    }

    /// <summary>Writes a value, and in the end the former one.</summary>
    protected void Set<T>(Place<T> place, T value)
    {
        var former = place();
        place() = value;
        Undo(() => place() = former);
    }

    /// <summary>Adds to a value that others may write too.</summary>
    protected void Raise<T>(Place<T> place, T amount)
        where T : INumber<T> => Add(amount, change => place() += change);

    /// <summary>Adds an amount now, and its opposite in the end.</summary>
    protected void Add<T>(T amount, Action<T> add)
        where T : INumber<T>
    {
        add(amount);
        Undo(() => add(-amount));
    }

    /// <summary>Turns something on, and in the end off.</summary>
    protected void Switch(Action<bool> turn)
    {
        turn(true);
        Undo(() => turn(false));
    }

    protected Alarm After(float seconds, Action action) => Alarm.After(seconds, action, owner: this);

    protected void Listen(Signal signal, Action handler)
    {
        signal.Add(handler, this);
        AtEnd(() => signal.Remove(handler));
    }

    protected void Listen<T>(Signal<T> signal, Action<T> handler)
    {
        signal.Add(handler, this);
        AtEnd(() => signal.Remove(handler));
    }

    protected void Listen(string notification, Action handler)
    {
        NotificationHandler observer = (_, _) => handler();
        NotificationCenter.instance.AddObserver(observer, notification);
        AtEnd(() => NotificationCenter.instance.RemoveObserver(observer, notification));
    }

    /// <summary>By any means that credits the hero; kills of towers, crews and side-kicks do not count.</summary>
    protected void WhenHeroKills(Action<AIComponent> handler) =>
        WhenAnyoneKills(
            (killer, enemy) =>
            {
                if (killer == player)
                    handler(enemy);
            }
        );

    /// <summary>
    /// Anyone of the town's side. The killer is the unit itself, such as a <see cref="BuildingTower"/>; a death without one is
    /// not heard. <see cref="AIComponent.enemyType"/> tells elites and bosses from mobs. A building's own fall is the
    /// <see cref="Health.onDeath"/> of its <see cref="BuildingCollider"/>.
    /// </summary>
    protected void WhenAnyoneKills(Action<IAI, AIComponent> handler)
    {
        var events = ProjectileImpactEvents.SharedInstance;
        events.AddKillEnemy(handler);
        AtEnd(() => events.RemoveKillEnemy(handler));
    }

    /// <summary>The loadout attaches its runes just before the map is placed.</summary>
    protected void WhenTownStands(Action action)
    {
        if (MapInitializer.instance.Init)
            action();
        else
            After(0, action);
    }

    protected void WhenNightFalls(Action handler) =>
        WhenTownStands(() => Listen(LevelManager.Current.on_start_night_mode_action, handler));

    /// <summary>
    /// Before the morning is saved, so what is counted here is saved with it. Not after a defeat: what is to end with the
    /// night, won or lost, waits for <see cref="WhenDayBreaks"/>.
    /// </summary>
    protected void WhenNightIsWon(Action handler) => Listen(Notifications.EndWave, handler);

    /// <summary>Also when a saved day is taken up again, and after a defeat, before the night is fought again.</summary>
    protected void WhenDayBreaks(Action handler) =>
        WhenTownStands(() => Listen(LevelManager.Current.on_start_daily_mode_action, handler));

    /// <summary>Counts wood that the effect will pay in the morning into the figure in the top bar, which soon follows it.</summary>
    protected void PromiseWood(Func<float> wood) =>
        WhenTownStands(() =>
        {
            var level = LevelManager.Current;
            level.morningWood.Add(wood);
            AtEnd(() => level.morningWood.Remove(wood));
            Refresh(level.UpdateWoodsNextWave);
            var shown = wood();
            // An alarm, since a jump pad hides the hero and what he wears.
            AtEnd(Alarm.Every(FollowGap, FollowGap, Follow, realTime: true, owner: this).Cancel);

            void Follow()
            {
                var due = wood();
                if (due != shown)
                    level.UpdateWoodsNextWave();
                shown = due;
            }
        });

    protected void End() => RunAll(endings);

    protected void TakeBack()
    {
        RunAll(undoings);
        List<Action> due = [.. updates];
        updates.Clear();
        due.ForEach(update => update());
    }

    private static void RunAll(Stack<Action> steps)
    {
        while (steps.TryPop(out var step))
            step();
    }
}

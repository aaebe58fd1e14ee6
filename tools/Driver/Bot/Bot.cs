using System.Diagnostics.CodeAnalysis;

namespace Duskmere.Testing;

/// <summary>
/// Plays as a person does, with the pointer and the keys alone. Ten times a second the first of its habits that fits
/// the situation gets the turn.
/// </summary>
public sealed class Bot(DrivenGame game)
{
    public const float ReactionTime = 0.1f;

    /// <summary>Seconds without anything new after which the bot is stuck.</summary>
    private const float Patience = 60;

    /// <summary>Seconds for which he waits for a popup or a badge before he calls it a day.</summary>
    private const float Lull = 3;

    /// <summary>In a fight he looks for screens only so often, since that costs more than the fight itself.</summary>
    private const int TurnsPerGlance = 5;

    /// <summary>What <see cref="LookAround"/> found in this turn; null if nobody has asked yet.</summary>
    private static List<Component>? screens;

    private readonly HashSet<string> situations = [];
    private float lastNews = Clock.RealTime;
    private string lastTap = "";
    private int turns;
    private IHabit? lastHabit;

    /// <summary>Names the screen about to be answered, or a moment of play worth a picture.</summary>
    public event Action<string>? Noticed;

    /// <summary>Seconds for which a control is looked at before it is tapped.</summary>
    public float ReadingTime { get; init; } = 0.5f;

    public DrivenGame Game => game;
    public Legs Legs { get; } = new(game);

    /// <summary>The most urgent first.</summary>
    public List<IHabit> Habits { get; } =
    [
        .. ScreenHabits.Connection(),
        new ModeErrands(),
        new LobbyErrands(),
        .. ScreenHabits.All(),
        new Fighting(),
        new FollowingLessons(),
        new TakingHelp(),
        new GoingBack(),
        new DayWork(),
    ];

    public ModeErrands Modes => Habits.OfType<ModeErrands>().Single();
    public GoingBack GoingBack => Habits.OfType<GoingBack>().Single();
    public Scorecard Score { get; } = new();
    public Encounters Encounters { get; } = new();
    public SkillUse EnemySkills { get; } = new();
    public BossFights Bosses { get; } = new();
    public Wounds Wounds { get; } = new();
    public int Defeats => Score.Defeats;

    /// <summary>From this chapter on it stands still and builds only what a lesson insists on.</summary>
    public int IdlesFrom { get; set; } = int.MaxValue;
    public bool IsIdle => Score.Chapters.LastOrDefault()?.Number >= IdlesFrom;

    /// <summary>Of the lobby he uses only the buildings and the talents, and what a guide or a popup presses on him.</summary>
    public bool IsBare { get; set; }

    /// <summary>By night he sees everything late, and stands still half the time.</summary>
    public bool IsClumsy { get; set; }

    /// <summary>Seconds by which his answers come late by night; nobody answers at once.</summary>
    public float Lateness { get; set; }

    /// <summary>The kind with which he begins each town; null for whatever adds most.</summary>
    public BUILDING_TYPE? FirstBuy { get; set; }

    /// <summary>The towers and dojos that he has built, each with the perk that its item had.</summary>
    public HashSet<(int Kind, int Perk)> SeenPerks { get; } = [];

    /// <summary>He leaves each chapter's last night to the town he has built, and fights only once that has fallen.</summary>
    public bool TrustsTheTown { get; set; }

    /// <summary>He does so every night.</summary>
    public bool IsHiding { get; set; }

    /// <summary>He neither builds in the campaign's town nor starts its night.</summary>
    public bool IsOffDuty { get; private set; }

    /// <summary>The chapter whose victory was seen last; 0 before the first.</summary>
    public int ChapterWon => Score.Chapters.FindLast(chapter => chapter.IsWon)?.Number ?? 0;

    /// <summary>A battle's map stands and the hero may be led about it.</summary>
    public static bool IsInBattle =>
        Scene.Sole<GameController>() is { CurrentState: CombatState, endGame: false }
        && LevelManager.Current is { currentWave: > 0 };

    /// <summary>No tab of the lobby hides the town.</summary>
    public static bool SeesTheTown =>
        TitleScreenController.Instance.bottomTabGroup.GetCunrrentIndexTab() == BottomTabGroup.Home;

    /// <summary>Whether a tap would reach the control and be heeded.</summary>
    public static bool CanTap([NotNullWhen(true)] Component? control) =>
        control.IsAlive()
        && control.Node.IsActive
        && control.Get<Selectable>() is not { IsUsable: false }
        && DrivenGame.IsUncovered(control.Node);

    /// <exception cref="TimeoutException">Nothing new has happened for a minute.</exception>
    public void PlayUntil(Func<bool> isDone)
    {
        while (!isDone())
            TakeTurn();
        Legs.Stop();
    }

    /// <summary>On a chapter's first morning: runs every errand and plays the day's modes, until nothing is left to do.</summary>
    public void DoTheRounds()
    {
        IsOffDuty = true;
        float lastBusy = lastNews = Clock.RealTime;
        StartAfresh();
        PlayUntil(() =>
        {
            if (lastHabit is not null || !Modes.IsDone)
                lastBusy = Clock.RealTime;
            return Clock.RealTime - lastBusy > Lull;
        });
        IsOffDuty = false;
    }

    public void TakeTurn()
    {
        Legs.Stop();
        screens = null;
        bool isEngrossed = ++turns % TurnsPerGlance != 0 && lastHabit is Fighting && Clock.Scale > 0;
        if (!isEngrossed || !lastHabit!.TryAct(this))
            lastHabit = Habits.Find(habit => habit.TryAct(this));
        game.RunFor(ReactionTime);
        Score.Watch();
        Encounters.Watch();
        EnemySkills.Watch();
        Bosses.Watch();
        Wounds.Watch();
        WatchProgress();
    }

    /// <summary>
    /// The open screens of a kind. Searching the scene costs more than the game itself, so it is done once a turn, for all
    /// habits.
    /// </summary>
    public static IEnumerable<T> Sees<T>()
        where T : Component => (screens ??= LookAround()).OfType<T>();

    /// <summary>The first open screen of a kind.</summary>
    public static T? Find<T>()
        where T : Component => Sees<T>().FirstOrDefault();

    /// <summary>After somebody else has had the controls, coming to the same place again is no circle.</summary>
    public void StartAfresh() => situations.Clear();

    public void Notice(string what) => Noticed?.Invoke(what);

    /// <summary>Looks at a control for a moment, then taps it if it is still there. False if it cannot be tapped now.</summary>
    public bool TryTap(Component? control, string screen)
    {
        if (!CanTap(control))
            return false;
        game.RunFor(ReadingTime);
        if (!CanTap(control))
            return true;
        Notice(screen);
        lastTap = $"{screen}/{control.Node.Name}";
        game.Tap(control.Node.Box().ScreenBounds.Center);
        return true;
    }

    /// <summary>Everything that a <see cref="ScreenHabit{T}"/> may answer.</summary>
    private static List<Component> LookAround() =>
        [
            .. Scene.FindAll<Panel>(),
            .. Scene.FindAll<ResultPopup>(),
            .. Scene.Sole<GameController>() is { Node.IsActive: true } battle
                ? (Component[])[battle, battle.levelUpUI]
                : [],
        ];

    /// <summary>Going round in circles is being stuck too, so only a situation never met before counts.</summary>
    private void WatchProgress()
    {
        string situation =
            $"{Scene.Name}, last tap {lastTap}, lesson {PlayerDataPrefabs.NumberTutBattle}, {Defeats} defeats"
            + $", {GameDataManager.LoginData.gold} gold, {GameDataManager.LoginData.gem} gems"
            + $", {EquipmentDataHelper.equipmentDatasDict.Values.Sum(item => item.currentLevel)} item levels";
        if (Scene.Name != BattleScene.Name && Scene.Sole<LoadDataController>() is { } boot)
            situation += $", {boot.percentageText.Text} loaded";
        if (LevelManager.Current is { } level)
        {
            var enemies = AIController
                .aiComponents.FindAll(enemy => enemy.IsActive)
                .ConvertAll(enemy => enemy.enemyHealth);
            situation +=
                $", stage {level.currentStageID}, {(level.nightMode ? "night" : "day")} {level.currentWave}"
                + $", {level.listBuilding.Sum(building => building.current_buildding_level)} levels built"
                + $", {MapInitializer.instance.EnemyKilled} kills, enemies at {enemies.Sum(health => health.HP) / enemies.Sum(health => health.maxHP):P0}"
                + $", the toughest {enemies.MaxBy(health => health.maxHP)?.Node.Name}";
        }
        if (!GameDataManager.IsCampaign)
            situation +=
                $", {Modes.Scores.LastOrDefault()?.Defeats} defeats in the mode, {Scene.Sole<GameController>()?.meteorFallController.currentDamage} damage";
        situation += $", {Modes.Scores.Count} modes played";
        if (situations.Add(situation))
            lastNews = Clock.RealTime;
        else if (Clock.RealTime - lastNews > Patience)
            throw new TimeoutException(
                $"The bot is stuck in {lastHabit?.GetType().Name ?? "waiting"} at {Scene.Sole<GameController>()?.hero.Position}: {situation}. It sees: {string.Join(" | ", game.Texts)}"
            );
    }
}

namespace kwb.UI;

/// <summary>
/// Introduces each kind of enemy as it first sets out, on a conveyor of cards: one is read while the next waits under it.
/// </summary>
public sealed class EnemyInfoUI : Component
{
    /// <summary>Canvas units from one place of the conveyor to the next.</summary>
    private const float Step = 190;

    private const float CardHeight = 180;

    /// <summary>At the top, the cards lie beside the hero's skills, and at the bottom beside the night's buttons.</summary>
    private static readonly Vector2 TopOffset = new(-24 - EnemyInfoElement.Width / 2, -300),
        BottomOffset = new(-170, 320);

    /// <summary>From the left edge of a wide window, which has room beside the fight, under the hero's skills.</summary>
    private static readonly Vector2 SideOffset = new(24 + EnemyInfoElement.Width / 2, -465);

    public List<EnemyInfoElement> enemyInfoElements = [];

    /// <summary>All cards. They are away while a notice lies over their places.</summary>
    public Group conveyor = null!;

    /// <summary>Seconds that a card rests in front, and that it slides.</summary>
    public float showing_timer = 5,
        moving_timer = 1;

    private readonly Queue<int> enemy_id_queue = [];
    private readonly List<int> list_show = [];
    private readonly Queue<EnemyInfoElement> waiting_queue = [];
    private EnemyInfoElement? first,
        second,
        leaving;
    private Routine? reading;
    private bool isHeld;

    /// <summary>No card lies over the fight.</summary>
    public bool IsClear => first is null && second is null;

    /// <summary>Not under a notice, a pause, a choice or the night's winnings, nor once the game is closing.</summary>
    private bool IsPlayerReading =>
        conveyor.Alpha == 1
        && LevelManager.Current is { Phase: RunPhase.Night }
        && !PauseController.isPaused
        && !PauseController.SharedInstance.IsPlayerGone;

    /// <summary>In screen space, the places that are taken, once their cards have arrived.</summary>
    private Rect Places
    {
        get
        {
            var cards = new Rect(-EnemyInfoElement.Width / 2, -CardHeight / 2, EnemyInfoElement.Width, CardHeight);
            return HudPiece.InFull(Node, second is null ? cards : cards.Union(cards with { Y = cards.Y - Step }));
        }
    }

    /// <summary>It lies over the field of battle, and lets every touch through.</summary>
    public static Node Build(out EnemyInfoUI built) =>
        Ui.Piece(
            out built,
            screen =>
            {
                var cards = Ui.Stack(
                    0,
                    0,
                    EnemyInfoElement.Build(),
                    EnemyInfoElement.Build(),
                    EnemyInfoElement.Build()
                );
                screen.enemyInfoElements = cards.GetAllInChildren<EnemyInfoElement>(includeInactive: true);
                return cards.Grouped(out screen.conveyor).Set<Group>(group => group.BlocksPointer = false).At(Spot.Top);
            }
        );

    public bool is_showed(int enemy_id) =>
        SaveSystem.data.list_enemies_showed.Contains(enemy_id) || list_show.Contains(enemy_id);

    public void AddEnemyToQueuShow(int enemy_id)
    {
        if (is_showed(enemy_id))
            return;
        enemy_id_queue.Enqueue(enemy_id);
        list_show.Add(enemy_id);
        StartShowFromWaiting();
    }

    /// <summary>Until it is released, whoever comes new waits to be introduced.</summary>
    public void Hold() => isHeld = true;

    public void Release()
    {
        isHeld = false;
        if (LevelManager.Current is { Phase: RunPhase.Night })
            StartShowFromWaiting();
    }

    /// <summary>Fills the places that are free.</summary>
    public void StartShowFromWaiting()
    {
        if (first is null && second is null)
            Place();
        if (first is null && (second ?? NextCard()) is { } leader)
            MoveToFirst(leader);
        if (second is null && NextCard() is { } follower)
            MoveToSecond(follower);
    }

    public void MoveToFirst(EnemyInfoElement card)
    {
        (first, second) = (card, null);
        card.SlideTo(0, from: -Step, alpha: 1, moving_timer).OnComplete(() => reading = Run(ShowUntilRead(card)));
    }

    public void MoveToSecond(EnemyInfoElement card)
    {
        second = card;
        card.SlideTo(-Step, from: -2 * Step, alpha: 0.5f, moving_timer);
    }

    public void HideEnemyInfo(EnemyInfoElement card)
    {
        (first, leaving) = (null, card);
        card.SlideTo(Step / 2, from: 0, alpha: 0, moving_timer)
            .OnComplete(() =>
            {
                card.Hide();
                waiting_queue.Enqueue(card);
                Remember();
                StartShowFromWaiting();
            });
        StartShowFromWaiting();
    }

    /// <summary>Clears the conveyor. Whoever has not been read about is introduced again.</summary>
    public void Reset()
    {
        reading?.Stop();
        Remember();
        enemyInfoElements.ForEach(card => card.PutAway());
        (first, second) = (null, null);
        enemy_id_queue.Clear();
        list_show.Clear();
        waiting_queue.Clear();
        enemyInfoElements.ForEach(waiting_queue.Enqueue);
    }

    protected override void OnCreate() => Reset();

    protected override void OnFrame()
    {
        var (game, places) = (GameController.instance, Places);
        conveyor.FadeTowards(
            !(
                game.WaveNotiUI.LiesOver(places)
                || game.levelUpUI.SpeaksOver(places)
                || HardWaveWarningPanel.LiesOver(places)
            )
        );
    }

    // The timers die with the battle's screens, which a defeat hides, and a card must not be left standing.
    protected override void OnDisable() => Reset();

    /// <summary>Whoever is on his way out has been read about, and is not introduced again.</summary>
    private void Remember()
    {
        if (leaving is not { Enemy_ID: var enemy })
            return;
        leaving = null;
        SaveSystem.data.list_enemies_showed.Add(enemy);
        SaveSystem.Save();
    }

    /// <summary>It rests in front for some real seconds of reading.</summary>
    private IEnumerator<Wait> ShowUntilRead(EnemyInfoElement card)
    {
        for (var left = showing_timer; left > 0; left -= IsPlayerReading ? Clock.RealDelta : 0)
            yield return Wait.Frame;
        HideEnemyInfo(card);
    }

    /// <summary>In a tall window, where fewer come from: over a boss, or over most of the packs, the cards would hide them.</summary>
    private void Place()
    {
        if (WindowLayer.IsWindowWide)
        {
            Node.At(Spot.TopLeft, SideOffset.X, SideOffset.Y);
            return;
        }
        var level = LevelManager.Current;
        var rows = level.currentWaveDataSpawn;
        var bosses = rows.FindAll(row => row.bossID != LevelManager.NoEnemy);
        var northerly = (bosses.Count > 0 ? bosses : rows).Sum(row =>
            MathF.Sign(level.ZoneOf(row).Position.Y - level.mainBuilding.Position.Y)
        );
        if (northerly >= 0)
            Node.At(Spot.Bottom, BottomOffset.X, BottomOffset.Y);
        else
            Node.At(Spot.TopRight, TopOffset.X, TopOffset.Y);
    }

    private EnemyInfoElement? NextCard()
    {
        if (isHeld || enemy_id_queue.Count == 0 || !waiting_queue.TryDequeue(out var card))
            return null;
        card.Setup(enemy_id_queue.Dequeue());
        return card;
    }
}

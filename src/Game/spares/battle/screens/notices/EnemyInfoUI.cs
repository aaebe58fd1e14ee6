/*
 * Enemy ids wait in one queue and idle cards in another, and NextCard pairs the heads of both. A
 * card normally enters at the second stop, moves to the first and leaves at the top, each move
 * started by the delay that Arrive sets after the slide before it. With no enemy pending,
 * AddEnemyToQueuShow sends the card straight to the first stop.
 */
namespace kwb.UI;

/// <summary>A conveyor of cards that introduces each enemy once a battle: one card in front, the next waiting under it.</summary>
public sealed class EnemyInfoUI : Component
{
    // The heights of the conveyor's stops, in canvas units.
    private const float ExitY = 900,
        FirstY = 0,
        SecondY = -200,
        EntryY = -400;

    public List<EnemyInfoElement> enemyInfoElements = [];

    /// <summary>Seconds that a card rests at a stop, and that it slides.</summary>
    public float showing_timer = 5,
        moving_timer = 1;

    private readonly Queue<int> enemy_id_queue = [];
    private readonly List<int> list_show = [];
    private Queue<EnemyInfoElement> waiting_queue = [];

    /// <summary>Enemies accepted whose card has not yet begun to leave.</summary>
    private int counting;

    public static Node Build() =>
        Ui.Piece<EnemyInfoUI>(conveyor =>
        {
            var cards = Ui.Stack(0, 0, EnemyInfoElement.Build(), EnemyInfoElement.Build(), EnemyInfoElement.Build());
            conveyor.enemyInfoElements = cards.GetAllInChildren<EnemyInfoElement>(includeInactive: true);
            return cards.At(Spot.Top, 0, -420);
        });

    public void Reset()
    {
        counting = 0;
        waiting_queue = new(enemyInfoElements);
    }

    public bool is_showed(int enemy_id) =>
        SaveSystem.data.list_enemies_showed.Contains(enemy_id) || list_show.Contains(enemy_id);

    public void AddEnemyToQueuShow(int enemy_id)
    {
        if (is_showed(enemy_id))
            return;
        enemy_id_queue.Enqueue(enemy_id);
        list_show.Add(enemy_id);
        // The count does not include this enemy yet: at 0 its card goes to the front, at 1 it
        // waits underneath, and from 2 on the id stays queued until HideEnemyInfo calls for it.
        if (counting == 0 && NextCard() is { } card)
            MoveToFirst(card);
        else if (counting == 1)
            StartShowFromWaiting();
        counting++;
    }

    public void StartShowFromWaiting()
    {
        if (NextCard() is { } card)
            MoveToSecond(card);
    }

    public void MoveToFirst(EnemyInfoElement card) => Arrive(card, SecondY, FirstY, alpha: 1, HideEnemyInfo);

    public void MoveToSecond(EnemyInfoElement card) => Arrive(card, EntryY, SecondY, alpha: 0.5f, MoveToFirst);

    public void HideEnemyInfo(EnemyInfoElement card)
    {
        counting--;
        // Runs before the slide out, so the next card enters while this one exits.
        StartShowFromWaiting();
        card.Node.Box()
            .OffsetTo(new Vector2(0, ExitY), moving_timer)
            .OnComplete(() =>
            {
                // A card can be reused only after its slide has ended. Its enemy is saved as shown
                // only then too; before that, list_show alone stops a repeat.
                card.Hide();
                waiting_queue.Enqueue(card);
                SaveSystem.data.list_enemies_showed.Add(card.Enemy_ID);
                SaveSystem.Save();
            });
    }

    protected override void OnCreate() => Reset();

    private EnemyInfoElement? NextCard()
    {
        // Ids are checked first, so no card leaves waiting_queue without an enemy to show.
        if (enemy_id_queue.Count == 0 || !waiting_queue.TryDequeue(out var card))
            return null;
        card.Setup(enemy_id_queue.Dequeue());
        return card;
    }

    private void Arrive(EnemyInfoElement card, float fromY, float toY, float alpha, Action<EnemyInfoElement> next)
    {
        var box = card.Node.Box();
        box.Offset = new Vector2(0, fromY);
        // Each move brightens the card by half: 0 to 0.5 at the second stop, 0.5 to 1 at the
        // front.
        card.canvas_group.Alpha = alpha - 0.5f;
        card.Show();
        card.canvas_group.FadeTo(alpha, moving_timer);
        box.OffsetTo(new Vector2(0, toY), moving_timer)
            .OnComplete(() => this.StartDelayMethodRealTime(showing_timer, () => next(card)));
    }
}

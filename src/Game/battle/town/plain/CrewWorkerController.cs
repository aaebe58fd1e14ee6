namespace kwb;

/// <summary>What a miner does once it has arrived.</summary>
public enum StatusWorker
{
    Idle,
    Working,
}

/// <summary>A miner of the gold mine: walks where it is sent, then digs or rests.</summary>
public sealed class CrewWorkerController : Component
{
    private const float StoppingDistance = 0.5f,
        ArrivalDistance = 0.6f;

    public NavAgent agent = null!;
    public Figure figure = null!;

    private Vector2 newPos;
    private Vector2? mine;
    private StatusWorker statusWorker;

    /// <summary>A working miner faces <paramref name="mine"/> once it has arrived.</summary>
    public void MoveWorker(Vector2 target, StatusWorker status, Vector2? mine = null)
    {
        (newPos, statusWorker, this.mine) = (target, status, mine);
        figure.Face(target.X - Position.X);
        agent.StoppingDistance = StoppingDistance;
        agent.Destination = target;
    }

    public void SetAnimation(string state) => figure.animator.Play(state);

    protected override void OnFrame()
    {
        if (Position.DistanceTo(newPos) > ArrivalDistance)
        {
            SetAnimation(ANIM_FIELD.Walk);
            agent.Destination = newPos;
            return;
        }
        SetAnimation(statusWorker == StatusWorker.Working ? ANIM_FIELD.Work : ANIM_FIELD.Idle);
        if (statusWorker == StatusWorker.Working && mine is { } pit)
            figure.Face(pit.X - Position.X);
    }
}

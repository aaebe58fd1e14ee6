namespace kwb;

public enum StatusWorker
{
    Idle,
    Working,
}

/// <summary>A miner of the gold mine: walks where it is sent, then digs or rests.</summary>
public sealed class CrewWorkerController : Component
{
    const float StoppingDistance = 0.5f, ArrivalDistance = 0.6f;

    public NavAgent agent = null!;
    public Figure figure = null!;

    Vector2 newPos;
    StatusWorker statusWorker;

    public void MoveWorker(Vector2 target, StatusWorker status)
    {
        (newPos, statusWorker) = (target, status);
        figure.Face(target.X - Position.X);
        agent.StoppingDistance = StoppingDistance;
        agent.SetDestination(target);
    }

    public void SetAnimation(string state) => figure.animator.Play(state);

    protected override void OnFrame()
    {
        if (Position.DistanceTo(newPos) > ArrivalDistance)
        {
            SetAnimation(ANIM_FIELD.Walk);
            agent.SetDestination(newPos);
            return;
        }
        SetAnimation(statusWorker == StatusWorker.Working ? ANIM_FIELD.Work : ANIM_FIELD.Idle);
        if (statusWorker == StatusWorker.Working && Scene.Sole<MineController>() is { } mine)
            figure.Face(mine.Position.X - Position.X);
    }
}

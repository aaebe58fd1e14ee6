namespace kwb;

/// <summary>
/// A floor pad that presses the button which brings the night, when the hero has stood on it for a second. It counts
/// from when a tap could press that too: a screen may lie over the town.
/// </summary>
public sealed class NextWaveZone : Component
{
    private const float StandingTime = 1f;

    public SpriteRenderer fillOb = null!;

    /// <summary>A hero who was on the pad when it appeared must step off before it counts.</summary>
    private float armedAt;
    private float? enteredAt;

    protected override void OnEnable()
    {
        armedAt = Clock.Time + 1;
        enteredAt = null;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag == GAME_TAGE.Player && Clock.Time >= armedAt)
            enteredAt = Clock.Time;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player)
            return;
        enteredAt = null;
        armedAt = 0;
    }

    protected override void OnFrame()
    {
        var game = GameController.instance;
        if (enteredAt is not null && !game.startWaveButton.IsReachable)
            enteredAt = Clock.Time;
        fillOb.Fill = (Clock.Time - enteredAt) / StandingTime ?? 0;
        if (fillOb.Fill <= 1)
            return;
        // Should he be asked and say no, he has to step off first.
        enteredAt = null;
        game.AskForNight();
    }
}

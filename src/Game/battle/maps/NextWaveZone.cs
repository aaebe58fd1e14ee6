namespace kwb;

/// <summary>A floor pad that brings the night when the hero stands on it for a second.</summary>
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
        fillOb.Fill = (Clock.Time - enteredAt) / StandingTime ?? 0;
        var game = GameController.instance;
        if (fillOb.Fill > 1 && game.startWaveButton.Node.IsActive)
            game.onStartWave();
    }
}

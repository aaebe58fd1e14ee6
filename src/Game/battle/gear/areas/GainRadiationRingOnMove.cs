namespace kwb.Equipment;

/// <summary>A stretch of unbroken walking leaves a radiation ring; at the epic tier it also spurs the hero on.</summary>
public class GainRadiationRingOnMove : GroundRingRune
{
    /// <summary>World units a second for each point of speed.</summary>
    private const float SpeedPerPoint = 0.5555f;

    /// <summary>Seconds of walking to a ring.</summary>
    public float duration = 5;

    /// <summary>Seconds of extra speed.</summary>
    public float buffTime = 2;
    public float moveSpeedChange = 2;

    private float timer;
    private MolotovBurn molotov = null!;
    private bool isUpgrade;

    protected override void Init()
    {
        isUpgrade = Supersedes<GainRadiationRingOnMove>(GearId.GlowstoneTreads);
        molotov = NewRing();
    }

    protected override void OnStep()
    {
        if (is_attached && HasHeld(!IsHeroStill && !playerHealth.isDead, ref timer, Clock.StepDelta, duration))
            GenerateRadiantionRing();
    }

    private void GenerateRadiantionRing()
    {
        Lay(molotov, Position);
        if (!isUpgrade)
            return;
        Add(StatLayer.Flat, StatType.MoveSpeed, moveSpeedChange * SpeedPerPoint);
        After(buffTime, () => Add(StatLayer.Flat, StatType.MoveSpeed, -moveSpeedChange * SpeedPerPoint));
    }
}

namespace kwb.Equipment;

/// <summary>A stretch of unbroken walking leaves a radiation ring; at the epic tier it also spurs the hero on.</summary>
public class GainRadiationRingOnMove : GroundRingRune
{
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
        var speed = moveSpeedChange * StatRune.SpeedPerPoint;
        Add(StatLayer.Flat, StatType.MoveSpeed, speed);
        After(buffTime, () => Add(StatLayer.Flat, StatType.MoveSpeed, -speed));
    }
}

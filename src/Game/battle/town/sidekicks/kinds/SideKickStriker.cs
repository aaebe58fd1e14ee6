namespace kwb;

/// <summary>A fighter whose passive makes every second cool-down of its attack skill a short one.</summary>
public abstract class SideKickStriker(int weaponId) : SideKickController
{
    private const float QuickCoolDown = 0.5f;
    private const int StrikesPerRound = 2;

    /// <summary>The full cool-down.</summary>
    private float timeCoolDown;

    /// <summary>Strikes left before the full cool-down.</summary>
    private int count;

    protected override void OnFirstFrame()
    {
        GenerateSkillSideKick(weaponId);
        timeCoolDown = coolDown;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Wield();
    }

    protected override void OnStrike(AIComponent enemy)
    {
        coolDown = timeCoolDown;
        if (numberAffective <= 0)
            return;
        if (--count > 0)
            coolDown = QuickCoolDown;
        else
            count = StrikesPerRound;
    }
}

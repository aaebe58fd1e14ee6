namespace kwb.UI;

/// <summary>The four icons of a skill's upgrade tree.</summary>
public sealed class PowerupTreeUI : DataUIBinding<SkillData>
{
    public PowerupIcon? startingPowerup,
        leftPowerup,
        rightPowerup,
        finalPowerup;

    public override void Refresh() { }
}

namespace kwb;

/// <summary>Throws pom-poms, and stops now and then to cheer on the hero and the other side-kicks.</summary>
public sealed class SideKickCheerLeader : SideKickCaster
{
    /// <summary>Seconds that her passive adds to the hero's boost.</summary>
    private const float Encore = 3;

    /// <summary>Its scale is its radius.</summary>
    public Node areaBuffer = null!;

    /// <summary>Those that this cheer has boosted, with what they had before.</summary>
    private readonly List<(SideKickController Unit, float Ability)> boosted = [];

    /// <summary>She is cheering, and her weapon waits.</summary>
    private bool stillCastSkill;

    protected override void OnFirstFrame()
    {
        GenerateSkillSideKick(GunId.Cheerleader);
        base.OnFirstFrame();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Wield(held: stillCastSkill);
    }

    protected override void StartCycle() => Run(CastingShoot());

    protected override void CastStep()
    {
        if (!IsOnDuty)
            return;
        Town.PlayAt(SoundName.Cheerleader_Attack_2, Position);
        PlayAnim(SideKickBuilder.Skill);
        agent.IsStopped = true;
        if (stillCastSkill)
            return;
        stillCastSkill = true;
        areaBuffer.LocalScale = new Vector2(specRange);
        areaBuffer.Show();
        IncreaseStatSpecialValue();
    }

    protected override void EndCast()
    {
        areaBuffer.Hide();
        ResetValue();
        stillCastSkill = agent.IsStopped = false;
    }

    private void IncreaseStatSpecialValue()
    {
        SideKicksFinder.ActionOnActiveSideKicks(
            Position.X,
            Position.Y,
            specRange,
            unit => unit != this,
            unit =>
            {
                boosted.Add((unit, unit.abilityValue));
                unit.abilityValue *= 1 + subValue1 / 100;
            }
        );
        var seconds = castDuration + (numberAffective > 0 ? Encore : 0);
        PlayerFinder
            .Within(Position, specRange * specRange)
            ?.ApplyEfffectCheerLeader(subValue1 / 100, subValue2 / 100, seconds);
    }

    private void ResetValue()
    {
        foreach (var (unit, ability) in boosted)
            unit.abilityValue = ability;
        boosted.Clear();
    }
}

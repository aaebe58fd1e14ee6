namespace kwb;

public abstract partial class SideKickController
{
    private Node? debugAttackRange,
        debugMoveRange;

    public void DisablePhysic() => SetMoving(false);

    public void EnableCollision() => agent.Avoids = true;

    public void DisableCollision() => agent.Avoids = false;

    /// <summary>Slows it, unless it is slowed already. A triggered slow lasts until <see cref="StopSlowCrew"/>.</summary>
    public void ActiveCrewMoveSlow(float percentSlow, float timeSlow, bool trigger)
    {
        if (agent.Speed < startSpeedCrew)
            return;
        (startSpeedCrew, agent.Speed) = (agent.Speed, agent.Speed * percentSlow);
        if (!trigger)
            MoveSlowCrew(timeSlow);
    }

    public void MoveSlowCrew(float timeSlow) => this.StartDelayMethod(timeSlow, StopSlowCrew);

    public void StopSlowCrew() => agent.Speed = startSpeedCrew;

    /// <summary>Heals a share of its maximum, or the other share while it is at or below the check.</summary>
    public void GainCrewHpOnHit(float percentageHPGain, float hp_check, float percentageHPGain_with_hp_check) =>
        Town.HealOnHit(health, percentageHPGain, hp_check, percentageHPGain_with_hp_check);

    public void StopShooting() => gun?.StopShooting();

    public float GetDamage() =>
        skillAttackingSummon is { } summon ? AttackSkillUtility.GetDamage(summon)
        : gun?.gunData is null ? 1
        : GunUtility.GetDamage(gun);

    public void SlowAttack(float percentSlow, float timeSlowAttack)
    {
        if (effectEnemy != 0)
            return;
        effectEnemy = percentSlow;
        this.StartDelayMethod(timeSlowAttack, () => effectEnemy = 0);
    }

    public void ShowAttackRange(float range)
    {
        attackRangeObject.LocalScale = new Vector2(range);
        attackRangeObject.Show();
    }

    public void HideAttackRange() => attackRangeObject.Hide();

    /// <summary>Marks its reach and the size of its shots on the ground.</summary>
    public void EnableDebug(bool flag)
    {
        Town.SetEffect(ref debugAttackRange, flag, SideKickBuilder.DebugAttackRange, Node, default, attackRange);
        Town.SetEffect(
            ref debugMoveRange,
            flag,
            SideKickBuilder.DebugMoveRange,
            Node,
            default,
            ModifyProjectileSize(1)
        );
    }

    public bool IsAcceptInvisible() => false;

    /// <summary>The shield does not cover side-kicks.</summary>
    public void OnNanoShieldBreak() { }
}

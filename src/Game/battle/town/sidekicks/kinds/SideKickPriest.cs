/*
 * Heals in one-second steps through the cycle of SideKickCaster, whose BeginCast shows the healing
 * area. Each CastStep on duty heals and revives at once, and also starts effects that outlast the
 * step: the shield, isCastSkillIdle and the dojos' shorter timers. EndCast takes these back, also
 * when she is disabled in mid-cast.
 */
namespace kwb;

/// <summary>While she prays she heals, cannot be hurt, raises fallen side-kicks and hurries the dojos around her.</summary>
public sealed class SideKickPriest : SideKickAreaHealer
{
    private const float RespawnFactor = 0.5f;

    /// <summary>The dojos that the running cast has hurried.</summary>
    private readonly List<BuildingDojo> buildings = [];
    private bool isShielded;

    protected override void CastStep()
    {
        if (!IsOnDuty)
            return;
        Town.PlayAt(SoundName.Priest_Skill_Loop, Position);
        HealGroupArea();
        RebornSideKick();
        SetShielded(true);
        if (PlayerFinder.Within(Position, attackRange * attackRange) is { } hero)
        {
            isCastSkillIdle = true;
            HealHero(hero);
        }
        BuffTowerRespawn();
    }

    protected override void EndCast()
    {
        base.EndCast();
        isCastSkillIdle = false;
        SetShielded(false);
        DebufDojo();
    }

    private void SetShielded(bool on)
    {
        // CastStep asks for the shield every second and EndCast may come without a cast, so this
        // pairs one Flip with one UnFlip.
        if (on == isShielded)
            return;
        isShielded = on;
        if (on)
            health.isInvincible.Flip();
        else
            health.isInvincible.UnFlip();
    }

    private void RebornSideKick()
    {
        foreach (var unit in SideKickManager.Instance.listSideKick)
        {
            if (unit == this || !unit.Node.IsActive || !unit.health.isDead)
                continue;
            unit.Position = Position;
            unit.Revive();
        }
    }

    private void BuffTowerRespawn() =>
        BuildingFinder.ActionOnActiveBuildings(
            Position.X,
            Position.Y,
            attackRange,
            building =>
            {
                if (building is not BuildingDojo dojo)
                    return;
                // A dojo is added again at each step: after three steps in range it is listed
                // three times and gets three debuffs for its three buffs.
                buildings.Add(dojo);
                dojo.BuffReduceSpawnTimer(RespawnFactor);
            }
        );

    private void DebufDojo()
    {
        buildings.ForEach(dojo => dojo.DebuffReduceTimer());
        buildings.Clear();
    }
}

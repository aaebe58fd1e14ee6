/*
 * Runs one attack as a routine over many frames. Attack picks the nearest enemy and starts Rush,
 * which moves the crew until it is close and then waits for Leap. After the landing the blast goes
 * off and the crew dies; by day the routine ends without either.
 */
namespace kwb;

/// <summary>Rushes the nearest enemy, leaps on it and blows the crew up. Dawn, or the crew's death, calls it off.</summary>
public sealed class ExplosiveBotAttackSkill : SkillAttackingSummon
{
    public const string BlastPool = "BombBotExplosion";
    private const float CrouchSeconds = 0.2f,
        LeapSeconds = 0.3f;

    /// <summary>The streak that it leaves while leaping.</summary>
    public Node streak = null!;

    /// <summary>
    /// Kept so that Attack can refuse a second rush and a revive can stop this one.
    /// </summary>
    private Routine? rush;

    private CrewController Crew => (CrewController)ai_owner;

    public override void ResetSettingOnRevive() => rush?.Stop();

    protected override bool Attack()
    {
        if (rush is { IsRunning: true } || this.ClosestEnemy(Position) is not { } target)
            return false;
        rush = Run(Rush(target));
        return true;
    }

    private IEnumerator<Wait> Rush(AIComponent target)
    {
        var life = target.Life;
        // The goal is fixed here and does not follow the enemy, but the walk also ends once that
        // same enemy is within reach.
        var goal = BlockPlayerMovement.ShareInstance.GetStatablePosition(target.Position);
        var reach = AttackSkillUtility.GetAreaSize(this);
        Crew.DisablePhysic();
        Crew.PlayAnim(ANIM_FIELD.move);
        CrewUtils.FacingCrew(Crew, goal.X - Position.X);
        while (Crew.Position.DistanceTo(goal) > 0.01f && !(IsThere() && Position.DistanceTo(target.Position) <= reach))
        {
            Crew.Position = Crew.Position.MovedTowards(goal, Crew.agent.Speed * Clock.Delta);
            yield return Wait.Frame;
        }
        if (Battlefield.IsNight)
            yield return Wait.For(Leap(IsThere() ? target.Position : goal));
        // Asked again because the leap takes several frames, in which dawn may break.
        if (!Battlefield.IsNight)
            yield break;
        var size =
            reach * Chance.Range(Town.Bonus.EXPLOSIVE_CREW_AOE_Min_Percent, Town.Bonus.EXPLOSIVE_CREW_AOE_Max_Percent);
        Town.Explode(BlastPool, Position, size, AttackSkillUtility.GetDamage(this), Crew, skillData.id);
        Crew.OnDead();

        // Its unit may have come back at a gate, as another enemy.
        bool IsThere() => target.IsActive && target.Life == life;
    }

    private IEnumerator<Wait> Leap(Vector2 landing)
    {
        Crew.PlayAnim(ANIM_FIELD.Jump);
        yield return Wait.Seconds(CrouchSeconds);
        var from = Crew.Position;
        streak.Show();
        try
        {
            for (var t = 0f; t < 1; t += Clock.Delta / LeapSeconds)
            {
                // At t = 0.5 the crew has covered only 0.5 cubed, 0.125 of the way, so it speeds
                // up towards the landing.
                Crew.Position = Vector2.Lerp(from, landing, Ease.InCubic.At(t));
                yield return Wait.Frame;
            }
            // The last t drawn in the loop is below 1, so the crew is set on the spot exactly.
            Crew.Position = landing;
        }
        finally
        {
            // Runs also if the iterator is disposed of in mid-leap, so the streak does not stay
            // visible.
            streak.Hide();
        }
    }
}

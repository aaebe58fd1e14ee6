namespace kwb;

/// <summary>A wrestler's slam: it hurts everything around the crew, throws mobs back and may stun them.</summary>
public class WrestlerSkillAttackSummon : SkillAttackingSummon
{
    public const string AreaTag = "DamageArea";

    /// <summary>Seconds of the attack animation that are left when the slam lands.</summary>
    private const float Recovery = 0.65f;
    private const float KnockBackSeconds = 0.2f;

    private CrewController crew_owner = null!;

    private StatMod Stun => crew_owner.dojoTower.buildingStats[BuildingStatType.Stun];

    protected override void Init()
    {
        base.Init();
        crew_owner = Node.GetInParents<CrewController>()!;
        // A squad lands as one, but each has a leap of his own: the higher, the sooner he is off.
        var (animator, place) = (crew_owner.animator, crew_owner.dojoTower.crewList.IndexOf(crew_owner) % 3);
        animator.Clips = animator.Clips.With(
            Motions
                .Slam(ANIM_FIELD.Atk, animator.LengthOf(ANIM_FIELD.Atk), 2.4f - 0.8f * place, 0.03f + 0.12f * place)
                .Then(ANIM_FIELD.Idle)
        );
    }

    protected override bool Attack()
    {
        var area = AttackSkillUtility.GetAreaSize(this);
        enemy = AIController.SharedInstance.GetClosestAI(Position, area);
        if (enemy is null || !crew_owner.agent.IsOnMesh)
            return false;
        crew_owner.DisablePhysic();
        crew_owner.animator.Restart(ANIM_FIELD.Atk);
        var stuns = Chance.Roll(Stun.Fvalue());
        // An alarm, so that the crew gets its body back even if it falls in mid-air.
        Alarm.After(crew_owner.animator.Length - Recovery, () => Slam(area, stuns));
        // The blow sounds as it lands.
        return false;
    }

    private void Slam(float area, bool stuns)
    {
        crew_owner.EnablePhysic();
        if (!Node.IsActive)
            return;
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, area, victim => Hit(victim, stuns));
        if (ObjectPooler.SharedInstance.Spawn(AreaTag, crew_owner.Position, new Vector2(2 * area)) is { } crater)
            Alarm.After(1, crater.Hide);
        AttackSkillUtility.PlaySkillSound(this);
        animAtkCallback?.Invoke();
    }

    private void Hit(AIComponent victim, bool stuns)
    {
        victim.enemyHealth.Hurt(-AttackSkillUtility.GetDamage(this), Color.Clear, false, ai_owner);
        if (victim.enemyType != EnemyType.Mob || victim.enemyHealth.isDead)
            return;
        var landing = victim.Position + Position.DirectionTo(victim.Position) * AtLevel(skillData.listKnockback);
        victim.KnockBack(
            landing,
            KnockBackSeconds,
            null,
            stuns ? () => StunSystem.SharedInstance.Stun(victim, 0, Stun.Tvalue()) : null
        );
    }
}

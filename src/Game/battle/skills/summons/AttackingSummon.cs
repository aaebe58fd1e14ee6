namespace kwb;

/// <summary>A summon that attacks at a steady rate, at most once a frame.</summary>
public abstract class AttackingSummon : Summon
{
    /// <summary>Seconds between attacks, before the hero's summon attack speed.</summary>
    public float attackCooldown = 1;
    public Animator? animator;
    public ActiveSkill? skillData;

    protected float _timer;

    public float finalAttackCooldown => summonAtkSpdMod.ModifyInverse(attackCooldown);

    public virtual void SetSkillData(SkillData? skillData) => this.skillData = (ActiveSkill?)skillData;

    /// <summary>True when it attacked.</summary>
    protected abstract bool Attack();

    protected override void OnFrame()
    {
        if (IsResting)
            return;
        _timer += Clock.Delta;
        if (_timer < finalAttackCooldown)
            return;
        _timer -= finalAttackCooldown;
        if (Attack())
            animator?.SetTrigger(ANIM_FIELD.Attack);
    }
}

namespace kwb;

/// <summary>Pricks every enemy at the tower's foot, each once an interval.</summary>
public sealed class SpikeAttackSummon : SkillAttackingSummon
{
    private static readonly Vector2 Centre = new(0, 0.25f);

    /// <summary>The ring within which the tower draws enemies.</summary>
    public Node vfx_taunt = null!;

    /// <summary>Shown whenever it pricks somebody, and drawn for a reach of <see cref="SpikesReach"/>.</summary>
    public Node spikes = null!;
    public const float SpikesReach = 4;

    private readonly HashSet<AIComponent> affectList = [];

    protected override bool HeedsReloadRate => false;

    protected override void OnSkillUpgrade()
    {
        vfx_taunt.LocalScale = new Vector2(attackRange);
        vfx_taunt.Show();
    }

    protected override bool Attack()
    {
        var before = affectList.Count;
        var reach = AttackSkillUtility.GetAreaSize(this);
        this.ForEachEnemy(Position + Centre, reach, Prick);
        if (affectList.Count > before)
        {
            animAtkCallback?.Invoke();
            spikes.LocalScale = new Vector2(reach / SpikesReach);
            spikes.Show();
        }
        return true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        affectList.Clear();
    }

    private void Prick(AIComponent enemy)
    {
        if (!affectList.Add(enemy))
            return;
        this.StartDelayMethod(AttackSkillUtility.GetSkillInterval(this), () => affectList.Remove(enemy));
        enemy.enemyHealth.Hurt(-AttackSkillUtility.GetDamage(this), _sender: ai_owner);
    }
}

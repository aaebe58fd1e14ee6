namespace kwb;

/// <summary>A slow wave that silences the enemies within it, and hurts each once.</summary>
public sealed class EmpTowerSkill : SkillAttackingSummon
{
    private const float WaveSeconds = 5;

    /// <summary>The wave; its scale is its radius. It keeps that, so only the first wave grows from the tower.</summary>
    public Node go_efect = null!;

    private readonly HashSet<AIComponent> struck = [];

    protected override bool Attack()
    {
        struck.Clear();
        go_efect.CancelTweens();
        go_efect.Show();
        Action<AIComponent> strike = Strike;
        go_efect
            .ScaleTo(AttackSkillUtility.GetAreaSize(this), WaveSeconds)
            .OnUpdate(() => this.ForEachEnemy(Position, go_efect.LocalScale.X, strike))
            .OnComplete(go_efect.Hide);
        return true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        go_efect.CancelTweens();
        go_efect.Hide();
    }

    private void Strike(AIComponent enemy)
    {
        SilentSystem.SharedInstance.ApplyImpact(enemy, AttackSkillUtility.GetSkillDuration(this));
        // Not the silence decides: the next wave may come before the last one's has ended.
        if (struck.Add(enemy))
            enemy.enemyHealth.Hurt(-AttackSkillUtility.GetDamage(this), _sender: ai_owner);
    }
}

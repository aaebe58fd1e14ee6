namespace kwb;

/// <summary>A slow wave that hurts and silences the enemies within it.</summary>
public sealed class EmpTowerSkill : SkillAttackingSummon
{
    private const float WaveSeconds = 5;

    /// <summary>The wave; its scale is its radius. It keeps that, so only the first wave grows from the tower.</summary>
    public Node go_efect = null!;

    protected override bool Attack()
    {
        go_efect.CancelTweens();
        go_efect.Show();
        Action<AIComponent> silence = Silence;
        go_efect
            .ScaleTo(AttackSkillUtility.GetAreaSize(this), WaveSeconds)
            .OnUpdate(() => this.ForEachEnemy(Position, go_efect.LocalScale.X, silence))
            .OnComplete(go_efect.Hide);
        return true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        go_efect.CancelTweens();
        go_efect.Hide();
    }

    private void Silence(AIComponent enemy) =>
        SilentSystem.SharedInstance.ApplyImpact(
            enemy,
            AttackSkillUtility.GetDamage(this),
            AttackSkillUtility.GetSkillDuration(this)
        );
}

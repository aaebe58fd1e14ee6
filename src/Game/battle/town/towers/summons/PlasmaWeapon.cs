namespace kwb;

/// <summary>One beam of a plasma tower: it burns its target until that is gone.</summary>
public sealed class PlasmaWeapon : Component
{
    public LineRenderer plasma_lineRenderer = null!;

    /// <summary>The sparks at the target.</summary>
    public Particles go_eff = null!;

    /// <summary>The beam flickers through these widths, one every <see cref="material_time"/> seconds.</summary>
    public float[] widths = [0.9f, 0.7f, 1, 0.75f];
    public float material_time = 0.1f;

    /// <summary>Seconds that the beam lingers after its target is gone.</summary>
    public float delay_disable = 0.5f;

    [Transient]
    public AIComponent? current_target;

    /// <param name="summon">The skill that fires it. Its numbers are read at each burn, since they may change meanwhile.</param>
    /// <param name="damageShare">How much of the skill's damage this beam deals.</param>
    public void StartAttack(AIComponent target, SkillAttackingSummon summon, float damageShare, Action finished)
    {
        ResetWeapon();
        current_target = target;
        Run(IEIntervalAttack(target, summon, damageShare, finished));
    }

    public void ResetWeapon()
    {
        StopAllRoutines();
        Release();
    }

    protected override void OnDisable() => ResetWeapon();

    private IEnumerator<Wait> IEIntervalAttack(
        AIComponent target,
        SkillAttackingSummon summon,
        float damageShare,
        Action finished
    )
    {
        var bonus = Town.Bonus;
        var interval = AttackSkillUtility.GetSkillInterval(summon);
        var (heat, untilHotter, untilBurn) = (1f, bonus.PLASMA_TOWER_Increase_Damage_Timer, interval);
        for (var held = 0f; ; held += Clock.StepDelta)
        {
            yield return Wait.Step;
            if (!target.CanBeHit)
                break;
            if (bonus.PLASMA_TOWER_Increase_Damage_Timer > 0 && (untilHotter -= Clock.StepDelta) <= 0)
            {
                untilHotter = bonus.PLASMA_TOWER_Increase_Damage_Timer;
                heat = Math.Min(
                    heat + bonus.PLASMA_TOWER_Increase_Damage_Percent,
                    bonus.PLASMA_TOWER_Increase_Damage_Max
                );
            }
            Draw(target.Position, widths[(int)(held / material_time) % widths.Length]);

            // The beam burns twice an interval; the skill's damage is tuned to that.
            if ((untilBurn -= 2 * Clock.StepDelta) <= 0)
            {
                untilBurn += interval;
                var damage = AttackSkillUtility.GetDamage(summon) * damageShare * heat;
                target.enemyHealth.Hurt(-damage, Color.White, false, summon.ai_owner);
            }
        }
        yield return Wait.Seconds(delay_disable);
        Release();
        finished();
    }

    private void Draw(Vector2 feet, float width)
    {
        var chest = feet + Vector2.UnitY;
        plasma_lineRenderer.Set(Position, chest);
        plasma_lineRenderer.Width = width;
        plasma_lineRenderer.Node.Show();
        go_eff.Position = chest;
        go_eff.Node.Show();
    }

    private void Release()
    {
        current_target = null;
        plasma_lineRenderer.Node.Hide();
        go_eff.Node.Hide();
    }
}

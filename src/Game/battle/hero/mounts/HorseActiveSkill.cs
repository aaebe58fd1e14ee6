namespace kwb;

/// <summary>A sprint that fades over the skill's duration and leaves after-images.</summary>
public sealed class HorseActiveSkill : MountActiveSkill
{
    private const float GhostSeconds = 0.1f;

    public static readonly Color Tint = Color.Hex(0x8fe3ff);

    /// <summary>The extra share of speed at the start.</summary>
    public float buff_speed = 0.9f;
    public Node ghost = null!;

    private float sprint;
    private float _timer;

    protected override void OnFirstFrame() =>
        ObjectPooler.SharedInstance.AddObject(nameof(HorseActiveSkill), ghost, 20);

    protected override void OnSkillStart()
    {
        base.OnSkillStart();
        _timer = 0;
        // Who stands still leaves no after-images.
        Fx.PlayAt(Hero.Position, Fx.Burst(Tint));
        SetSprint(buff_speed);
    }

    protected override void OnSkillUpdate(float timer)
    {
        base.OnSkillUpdate(timer);
        SetSprint(buff_speed * Maths.InverseLerp(0, mountController.skill_duration, timer));
        if ((_timer += Clock.StepDelta) <= GhostSeconds || Hero.moveVec == Vector2.Zero)
            return;
        _timer = 0;
        ObjectPooler.SharedInstance.Spawn(nameof(HorseActiveSkill), Hero.Position, new Vector2(Hero.Facing, 1));
    }

    protected override void OnSkillFinish()
    {
        base.OnSkillFinish();
        SetSprint(0);
    }

    /// <summary>Other buffs share the layer, so only the difference is written.</summary>
    private void SetSprint(float bonus)
    {
        Hero.stats[StatType.MoveSpeed].AddBuffBonus(bonus - sprint);
        sprint = bonus;
    }
}

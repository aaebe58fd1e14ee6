namespace kwb;

/// <summary>Darts from one enemy in view to the next, and is fetched back to the hero when it strays.</summary>
public class WhistlingArrowProjectile : Projectile
{
    private const float SeekRange = 15;

    /// <summary>How far past the screen's half-size it may idle from the hero.</summary>
    private const float StrayMargin = 2;
    private const float IdleSpeed = 0.01f;

    /// <summary>The share of the way to its target that it turns in a step.</summary>
    public float lerpTime = 1;

    /// <summary>Seconds after which it can hit the same enemy again.</summary>
    public float timeForClearTriggedObjs = 0.2f;

    private MushroomWatch mushroomBonus = new();
    private AIComponent? _target;
    private Vector2 heading;
    private float countTimeForClearTriggedObjs;

    public void GetNewTarget()
    {
        _target = AIController.SharedInstance.GetRandomAI(Camera.Main!.Position, SeekRange);
        if (_target is null)
            CheckPositionOutOfCamera();
    }

    public void CheckPositionOutOfCamera()
    {
        var (hero, screen) = (Battlefield.Hero.Position, Battlefield.Screen);
        if (Rect.Around(hero, screen.Size).Grown(StrayMargin).Contains(Position))
            return;
        Position = hero;
        trail?.Clear();
    }

    protected override void OnStep()
    {
        if (mushroomBonus.Changed())
        {
            Node.ScaleTo(mushroomBonus.Growth, 0.3f);
            if (GameDataManager.skill.evoSkills.Find(static skill => skill.id == SkillId.WhistlingArrow) is { } record)
                damage = ProjectileHelper.HeroDamage(record.damageMultiplier);
        }
        Steer();
        if ((countTimeForClearTriggedObjs += Clock.StepDelta) >= timeForClearTriggedObjs)
        {
            countTimeForClearTriggedObjs = 0;
            ForgetHits();
        }
        base.OnStep();
    }

    private void Steer()
    {
        if (_target is not { Node.IsActive: true })
        {
            vector = heading.Normalized * IdleSpeed;
            GetNewTarget();
            return;
        }
        var toTarget = _target.Position - Position;
        if (toTarget.Length() < 1)
            GetNewTarget();
        // It aims a little to the right of its target, and so tends to pass through it.
        heading = Vector2.Lerp(
            Node.Right.Normalized,
            (toTarget + new Vector2(2, 0)).Normalized,
            Maths.Clamp01(lerpTime)
        );
        vector = heading.Normalized * speed;
    }
}

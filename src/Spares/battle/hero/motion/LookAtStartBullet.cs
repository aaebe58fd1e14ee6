namespace kwb;

/// <summary>Turns an enemy shot towards the hero a moment after it is fired.</summary>
public class LookAtStartBullet : Component
{
    public bool isLookAtPlayer;

    /// <summary>Degrees; -90 for a picture that points up.</summary>
    public float angleOffset = -90;

    /// <summary>A shot without an enemy skill keeps its spin.</summary>
    public bool rotating;

    public IEnumerator<Wait> LookAtTarget(Node target)
    {
        yield return Wait.Seconds(0.05f);
        var skill = Get<Projectile>()?.enemySkill;
        // The two bosses whose shots are whirling blades.
        if (skill?.id is EnemySkillIds.RollToAHalt or EnemySkillIds.BouncingSpray)
            Get<Spinning>()?.SetSpining(180);
        else if (skill is null && !rotating)
            Get<Spinning>()?.SetSpining(0);
        if (target.IsAlive())
            Node.Rotation = (target.Position - Position).Angle + angleOffset;
    }

    protected override void OnEnable()
    {
        if (isLookAtPlayer && Battlefield.Hero is { } hero)
            Run(LookAtTarget(hero.Node));
    }
}

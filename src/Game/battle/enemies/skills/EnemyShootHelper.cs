namespace kwb;

/// <summary>How an aimed shot is fired.</summary>
[Flags]
public enum ShotFlags
{
    None = 0,

    /// <summary>Turned along its flight once it is launched.</summary>
    Rotate = 1,

    /// <summary>The hero's blades cannot cut it down.</summary>
    Boss = 2,
    IgnoreSkillMC = 4,
}

/// <summary>Turns an enemy skill into flying shots. An unknown pool tag fires nothing.</summary>
public static class EnemyShootHelper
{
    private const int PiercesEverything = 99;

    /// <summary>Not quite 57.3: shots point a little askew, and their art allows for it.</summary>
    private const float ShotDegreesPerRadian = 60;
    private const float LeastTargetRange = 8;
    private const float Jitter = 1.25f;
    private const float GrowTime = 0.25f;

    /// <summary>A hidden shot in place, with its owner and nothing left of its last flight.</summary>
    public static Projectile? Take(string tag, IAI owner, Vector2 position)
    {
        var pools = ProjectileFactory.SharedInstance;
        if (pools.GetPooledProjectileObject(tag) is not { } shot)
        {
            EnemySkillsUtilities.AddObjectToPool(tag, EnemySkillsUtilities.DefaultPoolSize);
            if (pools.GetPooledProjectileObject(tag) is not { } first)
                return null;
            shot = first;
        }
        shot.Position = position;
        shot.SetupAIOwner(owner);
        shot.ignoreSkillMC = shot.BossProjectile = shot.followerPlayer = false;
        shot.percentSlow = shot.slowTime = 0;
        return shot;
    }

    /// <summary>Fires a shot whose damage is for the caller to set.</summary>
    public static Projectile? Shoot(string tag, IAI owner, EnemySkill skill, Vector2 direction, Vector2 start)
    {
        if (Take(tag, owner, start) is not { } shot)
            return null;
        shot.enemySkill = skill;
        shot.vector = skill.speed * direction.Normalized;
        shot.speed = skill.speed;
        shot.SetSize(skill.size);
        shot.bounce = 0;
        shot.piercing = skill.piercing ? PiercesEverything : 0;
        if (EnemySkillIds.Slows(skill.id))
            MakeSlowing(shot, skill);
        shot.SetLifeTime(skill.duration);
        if (shot.TryGet(out ReflectBullet? reflect))
            (reflect.directionStart, reflect.speed, reflect.eIsBounce) = (direction, skill.speed, skill.bounce);
        Release(
            shot,
            skill.id == EnemySkillIds.RoyalRing ? SoundName.None
                : skill.amount > 1 ? SoundName.Monster_Bullet_Multi
                : SoundName.Monster_Bullet
        );
        return shot;
    }

    /// <summary>Lets a shot go that is ready. Of several that leave together, one is heard.</summary>
    public static void Release(Projectile shot, SoundName sound = SoundName.Monster_Bullet)
    {
        shot.Node.Show();
        Town.PlayAt(sound, shot.Position);
    }

    /// <summary>Fires the skill's shot now, from the muzzle, if the caster is there, unless told otherwise.</summary>
    public static Projectile? Shoot(this SkillCast cast, Vector2 direction, Vector2? start = null)
    {
        var skill = cast.Skill;
        if (start is null && cast.CasterIsAway)
            return null;
        if (Shoot(skill.pool_str, cast.Caster, skill, direction, start ?? cast.Muzzle) is not { } shot)
            return null;
        TurnAlong(shot, direction);
        shot.damage = skill.damage * cast.Caster.damageToPlayer;
        if (skill.id == EnemySkillIds.IcySpit)
            MakeSlowing(shot, skill);
        return shot;
    }

    /// <summary>Starts one aimed shot.</summary>
    public static void Fire(
        this SkillCast cast,
        Vector2 direction,
        float delay = 0,
        ShotFlags flags = ShotFlags.None
    ) => cast.Run(cast.IEShoot(direction, delay, flags));

    /// <summary>Starts aimed shots at even steps of angle (degrees, anticlockwise) and of time.</summary>
    public static void Fan(
        this SkillCast cast,
        Vector2 direction,
        int count,
        float firstAngle = 0,
        float angleStep = 0,
        ShotFlags flags = ShotFlags.None,
        float delay = 0,
        float delayStep = 0
    )
    {
        for (var i = 0; i < count; i++)
            cast.Fire(direction.Rotated(firstAngle + i * angleStep), delay + i * delayStep, flags);
    }

    /// <summary>Starts the skill's amount of shots all around.</summary>
    public static void Ring(
        this SkillCast cast,
        Vector2 direction,
        ShotFlags flags = ShotFlags.None,
        float delay = 0
    ) => cast.Fan(direction, cast.Count, 0, 360 / cast.Skill.amount, flags, delay);

    /// <summary>The attack animation, then one shot, which leaves even if the caster has died meanwhile.</summary>
    public static IEnumerator<Wait> IEShoot(this SkillCast cast, Vector2 direction, float delay, ShotFlags flags)
    {
        // Whoever aims for a moment leans back first. Of several shots the first decides.
        if (cast.Caster.animator.State != ANIM_FIELD.Fire)
            cast.Play(delay > 0 ? ANIM_FIELD.Atk : ANIM_FIELD.Fire);
        yield return Wait.Seconds(delay);
        if (cast.Shoot(direction) is not { } shot)
            yield break;
        Mark(shot, flags);

        var caster = cast.Caster;
        var range = MathF.Max(caster.skill_range, LeastTargetRange);
        var target = AIUtilities.FindClosestTargetForSkill(caster, caster.Position, range) ?? Battlefield.Hero.Node;
        var start = caster.Position;
        if (cast.Skill.id == EnemySkillIds.JitteredSpiral)
            start += new Vector2(Chance.Range(-Jitter, Jitter), Chance.Range(-Jitter, Jitter));
        shot.targetEnemy = target;
        shot.isEnemy = true;
        shot.Launch(start, target.Position);
        shot.isMoving = true;
        if ((flags & ShotFlags.Rotate) != 0)
            TurnAlong(shot, shot.vector);
    }

    /// <summary>A shot that swells as it leaves a point, with its top end first. A dead caster does not fire it.</summary>
    public static IEnumerator<Wait> IESkill_Shoot(
        this SkillCast cast,
        Vector2 start,
        Vector2 direction,
        float delay,
        ShotFlags flags,
        bool triggerFence
    )
    {
        yield return Wait.Seconds(delay);
        if (!cast.CasterLives || cast.Shoot(direction, start) is not { } shot)
            yield break;
        Mark(shot, flags);
        shot.Node.Up = direction;
        shot.SetupReflectBullet(reflect => reflect.triggerFence = triggerFence);
        yield return SkillCast.Over(GrowTime, t => shot.SetSize(t * cast.Skill.size), () => shot.Node.IsActive);
    }

    public static void ShootFourDirections(IAI owner, EnemySkill skill, float damage, Vector2 position)
    {
        HashSet<Node> hits = [];
        for (var i = 0; i < skill.amount; i++)
        {
            if (Shoot("bullet_000", owner, skill, Vector2.UnitY.Rotated(90 * i), position) is not { } shot)
                return;
            (shot.damage, shot.burstHits) = (damage, hits);
            shot.SetSize(skill.size / 3);
        }
    }

    public static void ShootEightDirections(IAI owner, EnemySkill skill, float damage, Vector2 position) =>
        Splinters("bullet_010", 8, owner, skill, damage, position, rotate: false);

    public static void ShootSixDirections_bullet008(
        IAI owner,
        EnemySkill skill,
        float damage,
        Vector2 position,
        bool rotate
    ) => Splinters("bullet_008", 6, owner, skill, damage, position, rotate);

    /// <summary>A ring of shots half the skill's size, twice as fast and four times as lasting.</summary>
    private static void Splinters(
        string tag,
        int count,
        IAI owner,
        EnemySkill skill,
        float damage,
        Vector2 position,
        bool rotate
    )
    {
        var splinter = skill.Copy();
        (splinter.speed, splinter.size, splinter.duration) = (2 * skill.speed, skill.size / 2, 4 * skill.duration);
        HashSet<Node> hits = [];
        for (var i = 0; i < count; i++)
        {
            if (Shoot(tag, owner, splinter, Vector2.UnitY.Rotated(360f * i / count), position) is not { } shot)
                return;
            (shot.damage, shot.burstHits) = (damage, hits);
            if (rotate)
                shot.Node.Right = shot.vector;
        }
    }

    private static void Mark(Projectile shot, ShotFlags flags)
    {
        shot.BossProjectile = (flags & ShotFlags.Boss) != 0;
        shot.ignoreSkillMC = (flags & ShotFlags.IgnoreSkillMC) != 0;
    }

    private static void MakeSlowing(Projectile shot, EnemySkill skill) =>
        (shot.percentSlow, shot.slowTime) = (1 - skill.percentSlowSpeed, skill.slowTime);

    private static void TurnAlong(Projectile shot, Vector2 direction) =>
        shot.Node.Rotation = MathF.Atan2(direction.Y, direction.X) * ShotDegreesPerRadian;
}

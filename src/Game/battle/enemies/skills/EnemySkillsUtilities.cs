namespace kwb;

/// <summary>The building blocks of enemy skills: pools, warnings, blasts, burning ground, throws and teleports.</summary>
public static partial class EnemySkillsUtilities
{
    /// <summary>Where the templates named by a skill's <c>pool_str</c> are.</summary>
    public const string SkillObjects = "Prefabs/";
    public const int DefaultPoolSize = 5;

    public const float BlastTime = 0.6f;
    private const float MolotovWindUp = 0.7f;
    private const float GrenadeFlightTime = 0.8f;
    private const float GrenadeArc = 3;

    /// <summary>The special spawn point that any enemy teleported to last.</summary>
    private static int last_tele = -1;

    /// <summary>Makes a pool of the packaged object with this name, unless there is one, or no such object.</summary>
    public static void AddObjectToPool(string pool_string, int amount)
    {
        if ((Templates.Find(SkillObjects + pool_string) ?? Templates.Find(pool_string)) is not { } template)
            return;
        if (template.TryGet<Projectile>(out var shot))
            ProjectileFactory.SharedInstance.AddProjectileToPool(shot, pool_string, amount);
        else
            ObjectPooler.SharedInstance.AddObject(pool_string, template, amount);
    }

    /// <summary>A hidden effect or skill object, whose pool is made if need be.</summary>
    public static Node? Take(string tag)
    {
        if (ObjectPooler.SharedInstance.GetPooledObject(tag) is { } node)
            return node;
        AddObjectToPool(tag, DefaultPoolSize);
        return ObjectPooler.SharedInstance.GetPooledObject(tag);
    }

    /// <summary>A red circle for the caller to hold, as wide as what is about to happen there.</summary>
    public static Prop Mark(Vector2 position, float radius) =>
        Prop.Show(EnemyEffects.RedCircle, position, radius / EnemyEffects.RedCircleRadius);

    /// <summary>Makes a red circle as wide as that.</summary>
    public static void Widen(this Prop circle, float radius) =>
        circle.Node!.LocalScale = new Vector2(radius / EnemyEffects.RedCircleRadius);

    /// <summary>Grows a red circle over the place where something is about to happen.</summary>
    /// <param name="size">The radius of what happens.</param>
    public static IEnumerator<Wait> Warn(Vector2 position, float size, float duration)
    {
        using var circle = Mark(position, 0);
        yield return SkillCast.Over(duration, t => circle.Widen(t * size));
    }

    /// <summary>A <see cref="Warn"/> of its own on the skill host. With no duration it calls back at once.</summary>
    public static void Spawn_Warning(Vector2 position, float size, float duration, Action onFinish)
    {
        if (duration > 0)
            SkillEnemySummon.Instance.Run(WarnThenAct());
        else
            onFinish();

        IEnumerator<Wait> WarnThenAct()
        {
            yield return Wait.For(Warn(position, size, duration));
            onFinish();
        }
    }

    /// <summary>Brings a point onto the walkable map, if the caster itself is on it.</summary>
    public static Vector2 CheckBlock(AIComponent ai, Vector2 posCheck) =>
        BlockPlayerMovement.ShareInstance is { } map && map.IsStatableOnMap(ai.Node)
            ? map.GetStatablePosition(posCheck)
            : posCheck;

    /// <summary>The angle is in degrees, clockwise from straight up.</summary>
    public static Vector2 GetPointOnCircle(Vector2 origin, float radius, float angle) =>
        origin + radius * Maths.Direction(90 - angle);

    /// <summary>Starts an undelayed blast of the skill's size.</summary>
    public static void Explode(
        this SkillCast cast,
        Vector2 position,
        string effect = EnemyEffects.Blast,
        Action? onFinish = null
    ) => cast.Run(cast.IESkill_Explosion(position, 0, effect, onFinish));

    /// <summary>The same where a shot ends: it meets whomever the shot could meet.</summary>
    public static void Burst(this SkillCast cast, Vector2 position) =>
        cast.Run(Blast(cast, position, EnemyEffects.Blast, cast.Skill.size, onFinish: null, delay: 0, isInAir: true));

    /// <summary>A blast that goes off whether or not the caster still lives.</summary>
    public static IEnumerator<Wait> IESkill_Explosion(
        this SkillCast cast,
        Vector2 position,
        float delay,
        string effect = EnemyEffects.Blast,
        Action? onFinish = null
    ) => Blast(cast, position, effect, cast.Skill.size, onFinish, delay);

    /// <summary>A blast around the caster, which killing it in time prevents.</summary>
    public static IEnumerator<Wait> IESkill_ExplosionNew(this SkillCast cast, float delay, Action? onFinish = null)
    {
        yield return Wait.Seconds(delay);
        if (cast.CasterLives)
            yield return Wait.For(
                Blast(cast, cast.Caster.Position, cast.Skill.pool_str, cast.Skill.size * 0.5f, onFinish)
            );
    }

    /// <summary>Brings out what the skill throws or lays.</summary>
    public static Prop Produce(this SkillCast cast, Vector2 position, float? scale = null)
    {
        var thing = Prop.Show(cast.Skill.pool_str, position, scale);
        if (thing.Node is not null)
            Town.PlayAt(SoundName.Monster_Bullet, position);
        return thing;
    }

    /// <summary>Breaks a thrown vessel on the ground.</summary>
    public static void Spill(this SkillCast cast, Vector2 position, string ground)
    {
        Town.PlayAt(SoundName.Acid_Bottle, position);
        cast.SpawnMolotovBurn(position, ground);
    }

    /// <summary>Leaves burning ground; the night's end puts it out.</summary>
    public static void SpawnMolotovBurn(this SkillCast cast, Vector2 position, string? pool_str)
    {
        var (skill, caster) = (cast.Skill, cast.Caster);
        var tag = string.IsNullOrEmpty(pool_str) ? EnemyEffects.AcidGround : pool_str;
        MolotovFactory.SharedInstance.AddMolotovBurnToPool(tag, DefaultPoolSize);
        if (MolotovFactory.SharedInstance.GetPooledMolotovBurnObject(tag) is not { } burn)
            return;
        burn.Position = position;
        burn.ai_owner = caster;
        burn.isBoss = caster.enemyType == EnemyType.Boss;
        burn.SetValue(skill.damage * caster.damageToPlayer, skill.interval, skill.id);
        burn.Node.LocalScale = new Vector2(skill.size);
        burn.lifeTime.SetLifeTime(skill.duration);
        burn.Node.Show();
    }

    /// <summary>Leaves ground that slows, for the skill's duration.</summary>
    public static IEnumerator<Wait> SlowGround(this SkillCast cast, Vector2 position, string tag)
    {
        using var ground = Prop.Show(tag, position, cast.Skill.size);
        ground.Node?.Get<IceFreeze>()?.SetValueIceFreeze(cast.Skill);
        yield return Wait.Seconds(cast.Skill.duration);
    }

    public static IEnumerator<Wait> IE_ThrowMolotov(this SkillCast cast)
    {
        if (cast.Target is null || cast.Skill.speed <= 0)
            yield break;
        yield return Wait.EndOfFrame;
        cast.Play(ANIM_FIELD.Start_S1);
        yield return Wait.Seconds(MolotovWindUp);

        using var bottle = cast.Produce(cast.Muzzle);
        if (bottle.Node is null)
            yield break;
        var landing = cast.Target.Position;
        using var circle = Mark(landing, cast.Skill.size);
        yield return SkillCast.Fly(bottle.Node, landing, landing.DistanceTo(cast.Muzzle) / cast.Skill.speed);
        cast.Spill(landing, EnemyEffects.BurningGround);
        cast.Play(ANIM_FIELD.move);
    }

    /// <summary>Lobs a grenade at where the target stands; it lies for the skill's fire rate, then goes off.</summary>
    public static IEnumerator<Wait> ThrowGrenade(this SkillCast cast, float delay, Action? onFinish = null)
    {
        if (cast.Target is null)
            yield break;
        yield return Wait.Seconds(delay);

        using var grenade = cast.Produce(cast.Muzzle);
        if (grenade.Node is null)
            yield break;
        var landing = cast.Target.Position;
        using var mark = Prop.Show(EnemyEffects.LandingMark, landing, cast.Skill.size);
        yield return SkillCast.Fly(grenade.Node, landing, GrenadeFlightTime, GrenadeArc);
        yield return Wait.For(Warn(landing, cast.Skill.size, cast.Skill.fireRate));
        cast.Explode(landing, onFinish: onFinish);
    }

    /// <summary>Sinks, and surfaces at another of the map's special spawn points. Without any it stays where it is.</summary>
    public static IEnumerator<Wait> IESkill_Teleport(this SkillCast cast, Action? onFinish = null)
    {
        yield return Wait.EndOfFrame;
        var (caster, points) = (cast.Caster, LevelManager.Current!.specialSpawnPoints);
        if (points.Count > 0 && cast.CasterLives)
        {
            var destination = points[DrawTeleportPoint(points.Count)].Position;
            using var resume = cast.Afterwards(() =>
            {
                caster.isAtk = false;
                caster.agent?.Enabled = true;
            });
            caster.isAtk = true;
            caster.agent?.Enabled = false;
            cast.Play(ANIM_FIELD.hide);
            yield return Wait.Seconds(caster.animator.Length);
            var warning = cast.Skill.duration * 0.5f;
            using var circle = BossMoves.GrowingCircle(destination, cast.Skill.size, warning);
            using (cast.Vanish())
                yield return Wait.Seconds(warning);
            if (!cast.CasterLives)
                yield break;
            caster.Position = destination;
            cast.Play(EnemyClips.Surfaced);
            yield return Wait.Seconds(caster.animator.Length);
        }
        onFinish?.Invoke();
    }

    private static int DrawTeleportPoint(int count)
    {
        var avoidsLast = count > 1 && last_tele >= 0 && last_tele < count;
        var index = Chance.Range(0, avoidsLast ? count - 1 : count);
        return last_tele = avoidsLast && index >= last_tele ? index + 1 : index;
    }

    private static IEnumerator<Wait> Blast(
        SkillCast cast,
        Vector2 position,
        string effectTag,
        float scale,
        Action? onFinish,
        float? delay = null,
        bool isInAir = false
    )
    {
        if (delay is { } seconds)
            yield return Wait.Seconds(seconds);
        using var effect = Prop.Show(effectTag, position, scale);
        if (effect.Node is null)
            yield break;
        Town.PlayAt(EnemyEffects.SoundOf(effectTag), position);
        if (isInAir)
            EnemyHelper.StrikeBodiesOnArea(cast.Caster, position, cast.Skill.size, cast.Skill.damage);
        else
            EnemyHelper.StrikeAlliesOnArea(cast.Caster, position, cast.Skill.size, cast.Skill.damage);
        onFinish?.Invoke();
        yield return Wait.Seconds(BlastTime);
    }

    // Nothing in the game calls what follows.

    /// <summary>Shows a red circle, for the caller to hide.</summary>
    public static Node SpawnRedCircle(Vector2 posSpawn, Vector2 _localScale) =>
        ObjectPooler.SharedInstance.Spawn(EnemyEffects.RedCircle, posSpawn, _localScale)!;

    /// <summary>Calls back once the animator has reached a state.</summary>
    public static IEnumerator<Wait> CheckAnimationCompleted(Animator animator, string CurrentAnim, Action? Oncomplete)
    {
        yield return Wait.Until(() => animator.State == CurrentAnim);
        Oncomplete?.Invoke();
    }
}

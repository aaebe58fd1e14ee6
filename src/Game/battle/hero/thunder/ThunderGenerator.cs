/*
 * Brings lightning out of the pools and deals its damage. The Pool methods prepare nodes by tag
 * ahead of use, and the Generate methods take them out. GenerateAt, ShinobiGenerate and the
 * bursting branch of GenerateLightning go through Strike, which fills in the node's Harmful before
 * showing it, while a plain chain hit hurts the enemy directly. GenerateLightning calls itself
 * again after a delay while pierces remain. GenerateAtDeathRay starts a ray and lets DropBombs lay
 * bombs along the same path.
 */
namespace kwb;

/// <summary>All the lightning of a battle: strikes from the sky, chains from enemy to enemy, and the death ray.</summary>
public class ThunderGenerator : FactoryPoolBase
{
    public const string ThunderHitEvent = "ThunderGenerator.ThunderHitEvent";
    private const float HopRange = 5;
    private const float CrackleSeconds = 1;

    public readonly StatMod damageMod = new();

    /// <summary>Scales the area of the thunder strikes.</summary>
    public float sizeMultiplier = 1;

    public static ThunderGenerator SharedInstance => Scene.Sole<ThunderGenerator>()!;

    private static ObjectPooler OP => ObjectPooler.SharedInstance;

    /// <summary>
    /// These are the two tags that the Generate methods use without being asked: Thunder when
    /// GenerateAt gets no tag, Discharge when a chain hit bursts. Other kinds wait for their own
    /// Pool method, as ThunderAttackSummon.Init calls one.
    /// </summary>
    public override void PoolOnDelayStart(int index)
    {
        OP.Prepare(ThunderEffects.Thunder, 10);
        OP.Prepare(ThunderEffects.Discharge, 10);
    }

    public override void PoolOnBattle(int index) => Preload(index);

    public void PoolBeamThunder() => OP.Prepare(ThunderEffects.Beam, 10);

    public void PoolLightning() => OP.Prepare(ThunderEffects.Lightning, 10);

    public void PoolLightningEvo() => OP.Prepare(ThunderEffects.EvolvedLightning, 15);

    public void PoolShinobiEffect() => OP.Prepare(ThunderEffects.Shinobi, 3);

    public void PoolDeathRayEffect() => OP.Prepare(ThunderEffects.Ray, 3);

    /// <summary>Drops a thunder strike on a target.</summary>
    public void GenerateAt(Node target, int damage, string? poolTag = null, IAI? owner = null)
    {
        // A null or empty tag means plain thunder. Any other tag brings the evolved beam's skill
        // id and sound with it.
        var (tag, skill, sound) = string.IsNullOrEmpty(poolTag)
            ? (ThunderEffects.Thunder, SkillId.LaserBeam, SoundName.Laser_Beamm)
            : (poolTag, SkillId.EvolvedBeam, SoundName.ET_Beam);
        Town.PlayAt(sound, target.Position);
        // About half the strikes are mirrored. The flip goes on the strike's root and the area
        // size on the node of its Harmful, so in the templates built by ThunderEffects.Strike
        // neither overwrites the other.
        if (
            Strike(tag, target.Position, damage, sizeMultiplier * Battlefield.Hero.mushroomBonus, owner, skill) is
            { } strike
        )
            strike.LocalScale = new Vector2(Chance.Roll(0.5f) ? -1 : 1, 1);
        // Sent whether or not the pool had a strike to give.
        this.PostNotification(ThunderHitEvent, target);
    }

    /// <summary>
    /// Damage, size, owner and skill come straight from the recipe; sizeMultiplier and the hero's
    /// bonus, which GenerateAt applies, do not enter here.
    /// </summary>
    public void ShinobiGenerate(Node target, ProjectileRecipe recipe)
    {
        Town.PlayAt(SoundName.Laser_Beamm, target.Position);
        Strike(
            ThunderEffects.Shinobi,
            target.Position,
            recipe.damage,
            recipe.areaSize,
            recipe.ai_owner,
            recipe.idSkill
        );
        this.PostNotification(ThunderHitEvent, target);
    }

    /// <summary>Strikes an enemy, and hops on once for each pierce of the recipe.</summary>
    /// <param name="rateExplosionDischarge">The chance that a strike bursts instead, with the factor and radius that follow.</param>
    public void GenerateLightning(
        Node from,
        AIComponent target,
        ProjectileRecipe recipe,
        string poolTag,
        bool isChain,
        float rateExplosionDischarge = 0,
        float damageMultipleExplosionDischarge = 0,
        float radiusExplosionDischarge = 0
    )
    {
        // Rolled again at each hop, as the same rate is passed on. A burst replaces the direct
        // hit: a recipe damage of 10 with a factor of 1.5 gives a blast of 15.
        if (rateExplosionDischarge > 0 && Chance.Roll(rateExplosionDischarge))
        {
            Town.PlayAt(SoundName.Rocket_Explode, target.Position);
            Strike(
                ThunderEffects.Discharge,
                target.Position,
                recipe.damage * damageMultipleExplosionDischarge,
                radiusExplosionDischarge,
                recipe.ai_owner,
                0
            );
        }
        else
            target.enemyHealth.Hurt(-recipe.damage, Color.Clear, false, recipe.ai_owner);
        // Credits the recipe's skill by hand, since the discharge strike carries skill id 0 and
        // Hurt is not told the skill.
        SkillGenerator.Instance?.AddSkillDamage(recipe.idSkill, recipe.damage, recipe.ai_owner);
        OP.Spawn(poolTag, target.Position)?.Get<ChainLightning>()?.SetPoint(from.Position, target.Position, isChain);
        // A piercing of 2 makes up to three hits: this one, a hop with 1 left and a last one with
        // 0. Each hop waits lifeTimeDuration after the hit before it.
        if (recipe.piercing >= 1)
            this.StartDelayMethod(recipe.lifeTimeDuration, Hop);

        void Hop()
        {
            // The search runs after the delay and starts from where the target is by then. It
            // skips the target and the node the bolt came from, so a chain cannot bounce straight
            // back, though it may go from A to B to C and on to A. With nobody in range the chain
            // ends.
            if (
                AIController.SharedInstance.GetClosestAI(
                    target.Position,
                    HopRange,
                    enemy => enemy != target && enemy.Node != from && enemy.IsActive
                ) is
                { } next
            )
                GenerateLightning(
                    target.Node,
                    next,
                    recipe with
                    {
                        piercing = recipe.piercing - 1,
                    },
                    poolTag,
                    true,
                    rateExplosionDischarge,
                    damageMultipleExplosionDischarge,
                    radiusExplosionDischarge
                );
        }
    }

    /// <summary>Makes a unit crackle, harmlessly.</summary>
    public void GenerateEffectOnly(Node target)
    {
        if (Town.ShowOn(target, ThunderEffects.Crackle) is { } crackle)
            crackle.Require<TimeToLive>().SetLifeTime(CrackleSeconds);
    }

    /// <summary>Sweeps a ray from the target onwards, away from the aiming point.</summary>
    public void GenerateAtDeathRay(AIComponent target, ProjectileRecipe recipe, Vector2 startPoint, Vector2 aimingPoint)
    {
        var from = target.Position;
        // projectileSpeed2 serves as a length here. With the aiming point at (0, 0), the target at
        // (4, 0) and a length of 6, the ray ends at (10, 0); at a projectileSpeed of 3 it takes 2
        // seconds.
        var to = from + aimingPoint.DirectionTo(from) * recipe.projectileSpeed2;
        // A speed of zero or less gives 0 seconds instead of a division by zero.
        var seconds = recipe.projectileSpeed > 0 ? from.DistanceTo(to) / recipe.projectileSpeed : 0;
        OP.Spawn(ThunderEffects.Ray, from)?.Require<DeathRay>().Sweep(recipe, startPoint, to, seconds);
        // The bombs cover the same path in half the ray's time.
        DropBombs(from, to, seconds / 2, recipe.damage);
    }

    private static Node? Strike(string tag, Vector2 position, float damage, float size, IAI? owner, int skillId)
    {
        if (OP.GetPooledObject(tag) is not { } strike)
            return null;
        strike.Position = position;
        // The search must include inactive nodes, because the strike is not shown until all is
        // set.
        if (strike.GetInChildren<Harmful>(includeInactive: true) is { } harm)
        {
            (harm.ai_owner, harm.damageAmount, harm.IDForCalculateTotalDamage) = (owner, damage, skillId);
            harm.Node.LocalScale = new Vector2(size);
        }
        // Comes last: the templates' Harmful has harmful_on_enable set, so position, owner, damage
        // and size must be in place by the time the node is shown.
        strike.Show();
        return strike;
    }

    private void DropBombs(Vector2 from, Vector2 to, float seconds, float rayDamage)
    {
        var bonus = Town.Bonus;
        // Besides skipping the work, this keeps the count from being a zero divisor below.
        if (bonus.FLYING_FORTRESS_Explosion_Spawn_Count < 1)
            return;
        // The timer starts at 0.2, so the first bomb comes early: 4 bombs in 1 second make a
        // period of 0.25, and the first falls after about 0.05 seconds.
        var (period, sinceBomb) = (seconds / bonus.FLYING_FORTRESS_Explosion_Spawn_Count, 0.2f);
        Tween
            .Value(
                from,
                to,
                seconds,
                point =>
                {
                    if ((sinceBomb += Clock.Delta) < period)
                        return;
                    sinceBomb = 0;
                    HarmfulHelper.Spawn_TimeBomb_HurtEnemies(
                        bonus.FLYING_FORTRESS_Explosion_DelayTime,
                        rayDamage * bonus.FLYING_FORTRESS_Explosion_Damage,
                        point,
                        bonus.FLYING_FORTRESS_Explosion_Size,
                        AreaTemplates.TimeBombPool
                    );
                }
            )
            .For(this);
    }

    // Nothing in the game calls what follows.

    public void PoolEffectOnly() => OP.Prepare(ThunderEffects.Crackle, 10);
}

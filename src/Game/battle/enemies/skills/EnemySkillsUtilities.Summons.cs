using System.Globalization;

namespace kwb;

// A summon's id is the skill's pool_str; it gets a share of its caster's hit points, and the skill's factor of its damage.
public static partial class EnemySkillsUtilities
{
    public const int MobPoolSize = 20;
    private const int ElitePoolSize = 2;
    private const float HerdWindUp = 1;
    private const float HerdShare = 0.005f;

    /// <summary>Starts the summoning of one mob, on the map and as near the point as can be.</summary>
    public static void Summon(
        this SkillCast cast,
        Vector2 position,
        float hpShare,
        Action<AIComponent>? onSummoned = null,
        float delay = 0
    ) => cast.Run(cast.IESkill_SpawnNewMob(CheckBlock(cast.Caster, position), hpShare, onSummoned, delay));

    public static IEnumerator<Wait> IESkill_SpawnNewMob(
        this SkillCast cast,
        Vector2 position,
        float hpShare,
        Action<AIComponent>? onSummoned = null,
        float delay = 0
    )
    {
        if (!GameDataManager.enemy.GetMob(SummonId(cast.Skill), out var mob))
            yield break;
        AIPooling.PreloadSkillObject(mob.skillID, MobPoolSize);
        var inheritance = Inheritance.Of(cast, hpShare);
        yield return Wait.Seconds(delay);

        var speed = AIController.SharedInstance.hordeSpawner.speedMultiplier;
        if (EnemySetup.Take(mob, speed, MobPoolSize) is not { } unit)
            yield break;
        inheritance.Bestow(unit, position);
        onSummoned?.Invoke(unit);
        unit.FacesLeft = cast.Caster.FacesLeft;
    }

    public static IEnumerator<Wait> IESkill_SpawnElite(
        this SkillCast cast,
        Vector2 position,
        float hpShare,
        Action<AIComponent>? onSummoned = null
    )
    {
        if (!GameDataManager.enemy.GetElite(SummonId(cast.Skill), out var elite))
            yield break;
        var inheritance = Inheritance.Of(cast, hpShare);
        yield return Wait.EndOfFrame;

        if (EnemySetup.Take(elite, 1, ElitePoolSize) is not { } unit)
            yield break;
        inheritance.Bestow(unit, position);
        onSummoned?.Invoke(unit);
    }

    /// <summary>Marks places all over the hero's fence, and a second later puts a weak mob on each.</summary>
    public static IEnumerator<Wait> SpawnEnemyHerd(this SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        cast.Play(ANIM_FIELD.Skill2);
        for (var i = 0; i < cast.Count; i++)
            cast.Run(MarkThenSummon(CheckBlock(cast.Caster, Fence.RandomPositionInFence())));
        yield return Wait.Seconds(HerdWindUp);
        cast.Play(ANIM_FIELD.Walk);

        IEnumerator<Wait> MarkThenSummon(Vector2 place)
        {
            using (Mark(place, 0.5f))
                yield return Wait.Seconds(HerdWindUp);
            cast.Summon(place, HerdShare);
        }
    }

    private static int SummonId(EnemySkill skill) =>
        int.TryParse(skill.pool_str, CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>Noted before the wait, during which a dead caster may come back from its pool as another enemy.</summary>
    private readonly record struct Inheritance(float HP, float Damage)
    {
        public static Inheritance Of(SkillCast cast, float hpShare) =>
            new(cast.Caster.enemyHealth.maxHP * hpShare, cast.Caster.damageToPlayer * cast.Skill.damage);

        public void Bestow(AIComponent unit, Vector2 position)
        {
            EnemySetup.SetupEnemyDamageDependent(unit, Damage);
            EnemySetup.SetupEnemyHPDependent(unit, HP);
            unit.Position = position;
            unit.Node.Show();
            Town.PlayAt(SoundName.Enemy_Spawn, position);
        }
    }
}

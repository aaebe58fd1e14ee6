namespace kwb;

/// <summary>The skills of bosses. This file says which id does what.</summary>
public static partial class EnemyBossSkills
{
    public static SkillTable Register(SkillTable table) =>
        table
            .Add(NarrowFan, 1320008, 1320014)
            .Add(static cast => cast.Ring(cast.Aim), 1320095)
            .Timed(static cast => cast.SpawnEnemyHerd(), 1320012, 1320041, 1320050)
            .Add(CallTheCourt, 1320067)
            .Add(static cast => SeekingOrbs(cast, windUp: 0.6f), 1320081)
            .Add(static cast => SeekingOrbs(cast, windUp: 0), 1320083);

    /// <summary>Shots 15 degrees apart; three are centred on the aim.</summary>
    public static void NarrowFan(SkillCast cast)
    {
        SkillCast.Sound(SoundName.Monster_Bullet_Multi);
        cast.Fan(cast.Aim, cast.Count, 15, -15, ShotFlags.Scale);
    }

    /// <summary>One shot from wherever a node is after a delay, with no animation and no retargeting.</summary>
    public static IEnumerator<Wait> SetData(
        SkillCast cast,
        Node origin,
        Vector2 direction,
        float delay,
        ShotFlags flags,
        bool triggerFence
    )
    {
        yield return Wait.Seconds(delay);
        if (cast.Shoot(direction, origin.Position) is not { } shot)
            yield break;
        shot.BossProjectile = (flags & ShotFlags.Boss) != 0;
        if ((flags & ShotFlags.Rotate) != 0)
            shot.Node.Right = shot.vector;
        shot.SetupReflectBullet(reflect => reflect.triggerFence = triggerFence);
    }

    static void CallTheCourt(SkillCast cast)
    {
        cast.Play(ANIM_FIELD.Skill2);
        EnemyMobSkills.SummonAround(cast, hpShare: 0.05f);
    }

    static void SeekingOrbs(SkillCast cast, float windUp)
    {
        for (var i = 0; i < cast.Count; i++)
            cast.Run(EnemyMobSkills.SeekingOrb(cast, windUp));
    }
}

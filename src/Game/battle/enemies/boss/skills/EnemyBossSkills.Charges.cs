/*
 * Runs the charges, stomps and lunges of bosses as routines that yield one wait after another. A
 * charge alternates warnings, which show a speed of 0, with rushes, which show the skill's speed;
 * the times are mostly shares of the skill's duration. Stomps and lunges mark the ground first and
 * do their damage only after checking that the caster has outlived the wait. Props and the held
 * speed are tied to using, so they are released on early exits too.
 */
using static kwb.ANIM_FIELD;

namespace kwb;

// A charge is a show. Of these, only a lunge carries the boss along.
public static partial class EnemyBossSkills
{
    /// <summary>
    /// With Charges, the total time is this many rushes plus the warnings, so changing it stretches
    /// each skill built on it.
    /// </summary>
    private const int ChargeRounds = 3;
    private const float LungeLength = 5;

    /// <summary>How far a stomp or an eruption hurts, for each point of the skill's size.</summary>
    private const float QuakeReach = 3;

    public static void GoToTarget(SkillCast cast, float speed)
    {
        cast.Play(Walk);
        cast.ShownSpeed = speed;
    }

    public static void Boss_12Attack(SkillCast cast) => cast.ShownSpeed = 0;

    /// <summary>
    /// A dead caster makes no sound, but the wait is still returned, so the calling routine keeps
    /// its timing.
    /// </summary>
    private static Wait Rush(SkillCast cast, string state, float seconds)
    {
        if (cast.CasterLives)
            cast.Sound(SoundName.Boss_Charge);
        return cast.Pose(state, cast.Skill.speed, seconds);
    }

    private static IEnumerator<Wait> Charge(SkillCast cast)
    {
        var duration = cast.Skill.duration;
        using var shown = cast.HoldShownSpeed(0);
        // The three shares, 0.2, 0.3 and 0.5, add up to the duration: 2 seconds give 0.4 of
        // warning, 0.6 of rush and 1 of rest.
        yield return cast.Pose(Skill2, 0, 0.2f * duration);
        yield return Rush(cast, Run, 0.3f * duration);
        yield return cast.Pose(Skill2, 0, 0.5f * duration);
        cast.Play(Walk);
    }

    private static IEnumerator<Wait> AimedCharge(SkillCast cast)
    {
        // The skid is taken out of the rush, so the whole still lasts the duration: 2 seconds
        // split into 1.2, 0.5 and 0.3. The duration must be above 0.75 for any rush to remain.
        const float Skid = 0.3f;
        using var shown = cast.HoldShownSpeed(0);
        cast.Play(Start_S1);
        yield return cast.Telegraph(0.6f * cast.Skill.duration);
        yield return Rush(cast, Loop_S1, 0.4f * cast.Skill.duration - Skid);
        yield return cast.Pose(Skill1Back, cast.Skill.speed, Skid);
        cast.Play(Walk);
    }

    /// <summary>
    /// One warning and three rushes: 0.1 + 3 × 0.3 is the whole duration.
    /// </summary>
    private static IEnumerator<Wait> Rampage(SkillCast cast) => Charges(cast, 0.1f, 0.3f, warnsOnce: true);

    /// <summary>
    /// Warns before each rush, so it takes 3 × 0.4, or 1.2 times the duration.
    /// </summary>
    private static IEnumerator<Wait> ThreeCharges(SkillCast cast) => Charges(cast, 0.1f, 0.3f);

    private static IEnumerator<Wait> Swoops(SkillCast cast) => Charges(cast, 1 / 6f, 1 / 6f, isPosed: false);

    /// <summary>The times of each warning and each rush are shares of the skill's duration.</summary>
    private static IEnumerator<Wait> Charges(
        SkillCast cast,
        float warning,
        float rush,
        bool warnsOnce = false,
        bool isPosed = true
    )
    {
        using var shown = cast.HoldShownSpeed(0);
        cast.Play(isPosed ? Skill2 : move);
        for (var i = 0; i < ChargeRounds; i++)
        {
            // Without a warning in between, the next rush follows at once and the shown speed does
            // not drop to 0.
            if (i == 0 || !warnsOnce)
                yield return cast.Telegraph(warning * cast.Skill.duration);
            yield return Rush(cast, isPosed ? Run : move, rush * cast.Skill.duration);
        }
        cast.Play(Walk);
    }

    private static IEnumerator<Wait> RollToAHalt(SkillCast cast)
    {
        yield return cast.Pose(Walk, cast.Caster.baseMaxMoveSpeed, 2);
        Boss_12Attack(cast);
    }

    /// <summary>Grows to just what will hurt.</summary>
    private static Prop QuakeWarning(SkillCast cast, Vector2 spot, float seconds) =>
        BossMoves.GrowingCircle(spot, cast.Skill.size * QuakeReach, seconds);

    private static IEnumerator<Wait> Stomp(SkillCast cast)
    {
        var (boss, skill) = (cast.Caster, cast.Skill);
        using var shown = cast.HoldShownSpeed(0);
        // The circle goes when the wind-up ends, at half the duration, just before the blow.
        using (QuakeWarning(cast, boss.Position, skill.duration * 0.5f))
            yield return cast.Pose(Skill3Start, 0, skill.duration * 0.5f);
        if (!cast.CasterLives)
            yield break;
        boss.StopAgent();
        cast.Sound(SoundName.Boss_Stomp);
        // Stays visible through the wait below, because it is released only when the routine ends.
        using var shockwave = Prop.Show(boss.explosion);
        boss.ResumeAfterAttack();
        EnemyHelper.HurtAllyCharactersOnArea(boss, boss.Position, skill.size * QuakeReach, skill.damage);
        yield return Wait.Seconds(skill.duration);
        cast.Play(move);
    }

    /// <summary>
    /// Lunges start a fire rate apart without waiting for each other, and each takes 1 second in
    /// all.
    /// </summary>
    private static void Lunges(SkillCast cast) => cast.EachVolley(() => cast.Run(Lunge(cast)));

    private static IEnumerator<Wait> Lunge(SkillCast cast)
    {
        const float Dash = 0.35f;
        var boss = cast.Caster;
        using var shown = cast.HoldShownSpeed(0);
        // The leap covers 5 units towards the quarry however near it is, unless CheckBlock gives
        // another end. The mark and the leap share that end.
        var end = EnemySkillsUtilities.CheckBlock(boss, boss.Position + LungeLength * cast.ToQuarry.Normalized);
        using (EnemySkillsUtilities.Mark(end, cast.Skill.size))
            yield return cast.Leap(end, Dash, ease: Ease.OutQuad);
        if (!cast.CasterLives)
            yield break;
        ShowExplosion(boss.Position, cast.Skill.size);
        EnemyHelper.HurtPlayer(boss, boss.Position, cast.Skill.size, cast.Skill.damage);
        yield return Wait.Seconds(1 - Dash);
    }

    private static void ShowExplosion(Vector2 position, float radius)
    {
        ObjectPooler.SharedInstance.Spawn(EnemyEffects.Explosion, position, new Vector2(radius * 0.5f));
        Town.PlayAt(SoundName.Rocket_Explode, position);
    }
}

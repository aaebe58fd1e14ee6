namespace kwb;

/// <summary>The moves that boss skills share, beyond those of every <see cref="SkillCast"/>.</summary>
public static class BossMoves
{
    /// <summary>Seconds that a thrown thing is in the air.</summary>
    public const float ThrowTime = 0.8f;

    /// <summary>Degrees to either side of the aim.</summary>
    private const int Spread = 30;
    private const float ThrowArc = 3;

    public static Vector2 Scattered(this Vector2 direction) => direction.Rotated(Chance.Range(-Spread, Spread));

    public static Wait Throw(Node thing, Vector2 to) => SkillCast.Fly(thing, to, ThrowTime, ThrowArc);

    /// <summary>A red circle for the caller to hold, which grows to a radius while the caller goes on.</summary>
    public static Prop GrowingCircle(Vector2 position, float radius, float seconds)
    {
        var circle = EnemySkillsUtilities.Mark(position, 0);
        SkillEnemySummon.Instance.Run(Grow());
        return circle;

        IEnumerator<Wait> Grow()
        {
            yield return SkillCast.Over(seconds, t => circle.Widen(t * radius), () => circle.Node!.IsActive);
        }
    }

    extension(SkillCast cast)
    {
        /// <summary>The target; a skill that fires by itself has none, and goes for the hero.</summary>
        public Node Quarry => cast.Target ?? Battlefield.Hero.Node;

        /// <summary>Unlike the aim, as things stand now.</summary>
        public Vector2 ToQuarry => cast.Quarry.Position - cast.Muzzle;

        public Vector2 ToHero => Battlefield.Hero.Position - cast.Muzzle;

        /// <summary>The same cast with another row of the table, if there is such a row.</summary>
        public SkillCast? Borrow(int skillId) =>
            GameDataManager.enemy.GetEnemySkill(skillId, out var skill) ? cast with { Skill = skill } : null;

        public void After(float seconds, Action action) => cast.Run(Extensions.Delay(seconds, action));

        /// <summary>Acts once for each of the skill's volleys, its fire rate apart.</summary>
        public void EachVolley(Action action)
        {
            for (var i = 0; i < cast.Skill.shootTime; i++)
                cast.After(i * cast.Skill.fireRate, action);
        }

        /// <summary>Starts the skill's amount of a routine, all together.</summary>
        public void RunEach(Func<SkillCast, IEnumerator<Wait>> routine)
        {
            for (var i = 0; i < cast.Count; i++)
                cast.Run(routine(cast));
        }

        /// <summary>Plays a state for a time, and shows a speed.</summary>
        public Wait Pose(string state, float shownSpeed, float seconds)
        {
            cast.ShownSpeed = shownSpeed;
            cast.Play(state);
            return Wait.Seconds(seconds);
        }

        /// <summary>Takes the caster off the paths until disposed, so that it can pass over anything.</summary>
        public Undo Airborne()
        {
            if (cast.CasterLives)
                cast.Caster.agent?.Enabled = false;
            return cast.Afterwards(() => cast.Caster.agent?.Enabled = true);
        }

        /// <summary>A wait that the caster's death cuts short.</summary>
        public Wait WhileAlive(float seconds) => SkillCast.Over(seconds, static _ => { }, () => cast.CasterLives);

        /// <summary>Stands with the arrow out.</summary>
        public Wait Telegraph(float seconds) => Wait.For(ShowArrow(cast, seconds));

        /// <summary>Hurts the allies in a circle by the skill's damage.</summary>
        public void Hurt(Vector2 centre, float radius) =>
            EnemyHelper.StrikeAlliesOnArea(cast.Caster, centre, radius, cast.Skill.damage);
    }

    private static IEnumerator<Wait> ShowArrow(SkillCast cast, float seconds)
    {
        cast.ShownSpeed = 0;
        using var arrow = Prop.Show(cast.CasterLives ? cast.Caster.arrowAttack : null);
        yield return Wait.Seconds(seconds);
    }
}

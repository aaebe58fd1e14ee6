namespace kwb;

/// <summary>
/// One use of an enemy skill, with the small verbs that skills are written in; the larger ones are in
/// <see cref="EnemySkillsUtilities"/>, <see cref="EnemyShootHelper"/> and <see cref="BossMoves"/>.
/// <c>with { Skill = … }</c> borrows another row. They act on the caster. What is to follow its fall waits until
/// <see cref="CasterLives"/> is false.
/// <para>
/// What it does to the hero goes through <see cref="Battlefield.Hero"/>: his <see cref="PlayerController.playerHealth"/>,
/// his <see cref="PlayerController.playerWood"/>, or his position, a little each frame (his next step keeps him out of walls
/// and water). <see cref="DamagePopupFactory"/> floats a figure over him.
/// </para>
/// What it does to other enemies is an aura that it carries, like <see cref="SkillEnemyHealing"/>, or a status, like
/// <see cref="SlowSystem"/>; <see cref="AIComponent.ScalePace"/> makes them faster, until <see cref="Afterwards"/> of a
/// cast of their own undoes it. What it does to a tower, which <see cref="BuildingFinder.ClosestBuilding"/> finds, is
/// <see cref="BuildingTower.Silence"/>. The ground that it leaves burns
/// (<see cref="EnemySkillsUtilities.SpawnMolotovBurn"/>) or slows (<see cref="EnemySkillsUtilities.SlowGround"/>). What
/// can be shot is an enemy of its own, which <see cref="EnemyKind.stands_still"/>. An effect of its own is a line of
/// <see cref="EnemyEffects"/>, held with <see cref="Prop"/>. Of the others' deaths it hears by
/// <see cref="ProjectileImpactEvents.AddKillEnemy"/>, whose handler a <see cref="SkillTable.Lasting"/> routine takes
/// off again in its <see cref="Undo"/>. Shots, throws, blasts and summons sound by themselves; what else it shows needs a
/// <see cref="Sound"/>.
/// </summary>
public sealed record SkillCast(SkillEnemySummon Host, EnemySkill Skill, AIComponent Caster, Node? Target)
{
    private readonly int life = Caster.Life;
    private readonly int clearings = Host.Clearings;

    /// <summary>For another caster, make another cast: this one knows its own by its life.</summary>
    public AIComponent Caster { get; } = Caster;

    /// <summary>From the muzzle to the target as the cast began; not normalised, and zero without a target.</summary>
    public Vector2 Aim { get; } = Target is null ? Vector2.Zero : Target.Position - Caster.specialPoint.Position;

    /// <summary>
    /// The speed at which the caster seems to move, while it walks on as before: at 0 it faces the hero, and some of its
    /// skills wait for more. <see cref="AIComponent.SetMoveSpeed"/> and <see cref="StandStill"/> change how it walks.
    /// </summary>
    public float ShownSpeed
    {
        get => Caster.maxMoveSpeed;
        set
        {
            if (CasterLives)
                Caster.maxMoveSpeed = value;
        }
    }

    public Vector2 Muzzle => Caster.specialPoint.Position;

    /// <summary>The skill's amount as a count: a fraction is one more.</summary>
    public int Count => Maths.Ceiling(Skill.amount);

    /// <summary>The caster lives, and is still the enemy that began the cast: pooled units come back as others.</summary>
    public bool CasterLives => IsSameLife && Caster.IsActive;

    /// <summary>A skill has taken the caster off the field, from where it neither shoots nor leaves anything.</summary>
    public bool CasterIsAway => IsSameLife && Caster.IsAway;

    /// <summary>The field has been cleared, or the scene is going, since the cast began.</summary>
    public bool IsOver => clearings != Host.Clearings || Scene.IsUnloading || !Battlefield.IsNight;

    private bool IsSameLife => life == Caster.Life;

    public void Sound(SoundName sound) => Town.PlayAt(sound, Caster.Position);

    public Routine Run(IEnumerator<Wait> steps) => Host.Run(steps);

    public void Play(string state)
    {
        if (CasterLives)
            Caster.PlayAnim(state);
    }

    /// <summary>Acts where a shot is when it hits or runs out, but not when the night's end sweeps it away.</summary>
    public void WhenGone(Projectile shot, Action<Vector2> action) =>
        shot.onHide.Add(() =>
        {
            if (!IsOver)
                action(shot.Position);
        });

    /// <summary>Undoes a change to the caster, unless the unit has since come back as another enemy.</summary>
    public Undo Afterwards(Action restore) =>
        new(() =>
        {
            if (IsSameLife)
                restore();
        });

    /// <summary>Sets <see cref="ShownSpeed"/>, until disposed.</summary>
    public Undo HoldShownSpeed(float speed)
    {
        if (IsSameLife)
            Caster.maxMoveSpeed = speed;
        return Afterwards(() => Caster.maxMoveSpeed = Caster.baseMaxMoveSpeed);
    }

    /// <summary>Roots the caster until disposed, whatever slows it meanwhile.</summary>
    public Undo StandStill()
    {
        if (!CasterLives)
            return new Undo(static () => { });
        Caster.Hold();
        return Afterwards(Caster.Release);
    }

    /// <summary>
    /// Takes the caster out of sight and out of play until disposed. It stays shown as far as the wave is concerned, and
    /// keeps its hit points and its death listeners.
    /// </summary>
    public Undo Vanish()
    {
        if (CasterLives)
            Caster.IsAway = true;
        return Afterwards(() => Caster.IsAway = false);
    }

    /// <summary>The caster spends itself: it is gone without dying, so it drops nothing.</summary>
    public void SelfDestruct()
    {
        if (IsSameLife)
            Caster.Node.Hide();
        LevelManager.Current?.MinorCheckEndWave();
    }

    /// <summary>Carries the caster to a point, in an arc if given a height. It ends early if the caster dies.</summary>
    public Wait Leap(Vector2 to, float seconds, float height = 0, Ease ease = Ease.Linear)
    {
        var from = Caster.Position;
        return Over(
            seconds,
            t => Caster.Position = ProjectileHelper.Parabola(from, to, height, ease.At(t)),
            () => CasterLives
        );
    }

    /// <summary>Moves something that the skill has thrown or dropped.</summary>
    public static Wait Fly(Node node, Vector2 to, float seconds, float height = 0, Ease ease = Ease.Linear)
    {
        var from = node.Position;
        return Over(
            seconds,
            t => node.Position = ProjectileHelper.Parabola(from, to, height, ease.At(t)),
            () => node.IsActive
        );
    }

    /// <summary>Applies 0..1 over a time. Unlike a tween, it stops with the routine that waits for it.</summary>
    public static Wait Over(float seconds, Action<float> apply, Func<bool>? goesOn = null)
    {
        return Wait.For(Steps());

        IEnumerator<Wait> Steps()
        {
            for (var time = 0f; goesOn?.Invoke() != false; time += Clock.Delta)
            {
                apply(time < seconds ? time / seconds : 1);
                if (time >= seconds)
                    yield break;
                yield return Wait.Frame;
            }
        }
    }
}

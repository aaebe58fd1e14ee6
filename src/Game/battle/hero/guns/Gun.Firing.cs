namespace kwb;

public partial class Gun
{
    /// <summary>Seconds from the attack animation's event to its end.</summary>
    private const float AttackSeconds = 0.25f;

    /// <summary>The hero's attack animation runs.</summary>
    [Transient]
    public bool isCastSkill;

    /// <summary>A crew's or a side-kick's attack is under way.</summary>
    [Transient]
    public bool isCastSkillCRew;

    /// <summary>False while the shot timer runs.</summary>
    [Transient]
    public bool isAttack;

    /// <summary>The direction of the hero's last swing; zero before the first.</summary>
    [Transient]
    public Vector2 vectorKatana;

    /// <summary>Where the weapon points: the direction of the last volley.</summary>
    [Transient]
    public Vector2 aim = Vector2.UnitX;

    /// <summary>The enemy that the hero's last volley aimed at.</summary>
    [Transient]
    public Node? target;

    private float _shotTimer;
    private int volleys;
    private bool isBackswing;

    /// <summary>Arrows shot since the bow's last rest.</summary>
    private int numberBow;
    private bool checkShootBows;

    public bool shotReady => _shotTimer <= 0;

    /// <summary>The event of the hero's standing attack animation.</summary>
    public void CastAnimAtak()
    {
        if (!player.IsMoving)
            EndAttack();
    }

    /// <summary>The event of the hero's running attack animation.</summary>
    public void CastAnimAtakRun()
    {
        if (player.IsMoving)
            EndAttack();
    }

    /// <summary>The event of a crew's attack animation.</summary>
    public void CastAnimAtackCrew()
    {
        if (Kind.CrewRest is > 0 and var seconds)
            this.StartDelayMethod(seconds, () => isCastSkillCRew = false);
        else
            isCastSkillCRew &= Kind.CrewRest is null;
    }

    protected override void OnDisable() => (_shotTimer, isAttack) = (0, true);

    protected override void OnFrame()
    {
        if (gunData is null || freezeGun || PauseController.isPaused || !Battlefield.IsNight)
            return;
        if (!isCrewAttach && UltimateSkillController.Instance is { activeUltimateSkill: true })
            return;
        if (_shotTimer > 0)
        {
            _shotTimer -= Clock.Delta;
            isAttack = false;
        }
        else if (isShooting)
            DecideVolley();
    }

    /// <summary>Unless the hero fires again meanwhile: then the animation runs on to its next event.</summary>
    private void EndAttack()
    {
        var last = volleys;
        this.StartDelayMethod(AttackSeconds, () => isCastSkill &= volleys != last);
    }

    private void DecideVolley()
    {
        isAttack = true;
        _shotTimer += GunUtility.GetShotCooldown(this);
        var range = ai_owner.GetAttackrange();
        if (AIController.SharedInstance.GetClosestAI(Position, range) is not { } enemy)
            return;
        aim = isCrewAttach ? AimAsCrew(enemy, range) : AimAsHero(enemy);
        if (Kind.Class == GunClass.Gatling)
            aim = Shooter.RandomizeDirection(aim, spread);

        if (isCrewAttach)
        {
            foreach (var shooter in shooters)
                Run(Fire(shooter, aim));
        }
        else if (shooters.Length > 0)
        {
            volleys++;
            isCastSkill = !player.playerHealth.isDead;
            if (isCastSkill)
                Run(Fire(shooters[0], aim));
        }
    }

    private Vector2 AimAsHero(AIComponent enemy)
    {
        var toEnemy = enemy.Position - Position;
        target = null;
        switch (Kind.Class)
        {
            case GunClass.Blade:
                return NextSwing(toEnemy);
            case GunClass.Bow:
                CountArrow();
                break;
            case not GunClass.Gatling:
                Rest();
                target = enemy.Node;
                break;
        }
        return toEnemy;
    }

    /// <summary>Swings come in pairs, at the enemy and then behind; each pair is aimed afresh.</summary>
    private Vector2 NextSwing(Vector2 toEnemy)
    {
        isBackswing = !isBackswing && vectorKatana != Vector2.Zero;
        return vectorKatana = isBackswing ? -vectorKatana : toEnemy;
    }

    private Vector2 AimAsCrew(AIComponent enemy, float range)
    {
        if (Kind.Class is GunClass.Blade or GunClass.Shotgun)
            Rest();
        if (Kind.Class != GunClass.Bow)
            return enemy.Position - Position;
        if (CountArrow() > GunUtility.GetNumberOfProjectile(this))
        {
            numberBow = 0;
            Rest();
        }
        enemy =
            AIController.SharedInstance.GetClosestAI(Position, range, static ai => ai.enemyType == EnemyType.Elite)
            ?? enemy;
        return enemy.Position - Position;
    }

    private int CountArrow()
    {
        checkShootBows = true;
        return ++numberBow;
    }

    private void Rest() => _shotTimer += GunUtility.GetReloadDuration(this);

    private IEnumerator<Wait> Fire(Shooter shooter, Vector2 direction)
    {
        var recipe = GunUtility.GetProjectileRecipe(this);
        recipe.damage *= MathF.Max(GameController.instance.percentHeavenTalent, 1);
        isCastSkillCRew = true;
        // The shot leaves on the attack frame of its owner's animation.
        yield return Wait.Seconds(isCrewAttach ? Kind.CrewStrike : 0.1f);
        if (!shooter.IsAlive())
            yield break;
        if (!isCrewAttach)
        {
            // A running hero has covered a body's width since the aim was taken.
            if (target is { IsActive: true })
                aim = direction = target.Position - Position;
            shooter.targeter = target;
            shootparticle?.Play();
        }
        shooter.Shoot(recipe, direction, recipe.numOfProjectiles, spread, 0, gunData);
        // By the shooter, as the shot is: what cuts one off cuts off both.
        if (shooter.WindUp > 0)
            shooter.StartDelayMethod(shooter.WindUp, PlayShotSound);
        else
            PlayShotSound();
        if (!shooter.fireOnStop)
            OnShoot.Invoke();
    }

    // Nothing in the game calls what follows.

    public void LoadStats(StatsHolder newStats) => ownStats = newStats;

    /// <summary>An animation event that plays the shot sound.</summary>
    public void CallShoot()
    {
        if (!FiresOnStop)
            PlayShotSound();
    }
}

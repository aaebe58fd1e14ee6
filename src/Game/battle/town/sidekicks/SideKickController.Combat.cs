namespace kwb;

// The weapon, and the numbers that shots ask of their owner.
public abstract partial class SideKickController
{
    /// <summary>Healers have none.</summary>
    public Gun? gun;
    public Node attackRangeObject = null!;

    /// <summary>The percentages that the passives add.</summary>
    [Transient]
    public float percentDamageIncrease,
        percentSizeProjectileSize;

    /// <summary>The percentage by which an enemy's curse means to slow its attacks.</summary>
    [Transient]
    public float effectEnemy;

    private float sizeProjectile,
        damagemutiplier;

    /// <summary>The damage of a shot, or the amount of a heal.</summary>
    public float Power => damagemutiplier * abilityValue * (1 + percentDamageIncrease / 100);

    /// <summary>Loads a weapon of the side-kicks' table, and starts it.</summary>
    public void GenerateSkillSideKick(int id)
    {
        if (gun is null || GameDataManager.sideKickDatas.weapons.Find(row => row.id == id) is not { } weapon)
        {
            Log.Warning($"Side-kick {iDSideKick} cannot take weapon {id}");
            return;
        }
        gun.weaponLevel = 1;
        gun.LoadGun(weapon, this);
        StartShooter();
    }

    public void StartShooter() => gun?.StartShooting();

    public AI_TYPE GetAIType() => AI_TYPE.Sidekick;

    public Health GetHealth() => health;

    public float GetAttackrange() => attackRange;

    public float GetOwnerBaseDamage() => abilityValue;

    public float ModifySendDamage(float base_value) => Power;

    public float ModifyProjectileSize(float base_value) => sizeProjectile * (1 + percentSizeProjectileSize / 100);

    public float ModifyGunCooldown(float base_value) => gun?.gunData?.cooldown[0] ?? base_value;

    public float ModifyAttackSkillCooldown(float base_value) => coolDown;

    public float ModifyAreaSize(float base_value) => 0;

    public float ModifyAttackRange(float base_value) => 0;

    /// <summary>An armed kind's frame: the weapon is out at night, unless a cast holds it.</summary>
    protected void Wield(bool held = false)
    {
        if (gun?.gunData is null)
            return;
        var isOut = IsOnDuty && !held;
        gun.Node.SetActive(isOut);
        if (!isOut)
            return;
        // Starting a gun clears its shot timer, so one that is running is left alone.
        if (!gun.isShooting)
            gun.StartShooting();
        Attacker(gun);
    }

    /// <summary>Its gun has just fired at this enemy.</summary>
    protected virtual void OnStrike(AIComponent enemy) { }

    private void Attacker(Gun weapon)
    {
        if (
            !weapon.isAttack
            || PauseController.isPaused
            || !agent.IsOnMesh
            || AIController.SharedInstance.GetClosestAI(Position, attackRange) is not { } enemy
        )
            return;
        PlayAnim(ANIM_FIELD.Atk);
        Turn(weapon.aim.X);
        OnStrike(enemy);
    }
}

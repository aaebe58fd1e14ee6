namespace kwb;

/// <summary>
/// A unit that deals or takes damage. Every member has a neutral answer, so a unit writes only what differs.
/// Damage travels as a signed change of hit points: negative values hurt.
/// </summary>
public interface IAI
{
    AI_TYPE GetAIType();
    Health GetHealth();

    // What the unit sends out: asked by its shots and skills.
    float ModifyProjectileSize(float base_value) => base_value;
    int ModifyNumberOfProjectiles(int base_value) => base_value;
    float ModifyAreaSize(float base_value) => base_value;
    float ModifySkillDuration(float base_value) => base_value;
    float ModifySendDamage(float base_value) => base_value;
    float ModifyGunCooldown(float base_value) => base_value;
    float ModifyAttackSkillCooldown(float base_value) => base_value;
    float ModifyAttackRange(float base_value) => base_value;
    float ModifySpecialValue(float base_value) => base_value;
    float GetOwnerBaseDamage() => 1;

    /// <summary>The attacker's last word on a hit, after the victim's own reductions.</summary>
    float ModifyHitDamageOnEnemy(float base_value, AIComponent ai) => base_value;

    /// <summary>Answers (critical, damage). A unit that cannot crit never calls back.</summary>
    void CheckCritDamage(float base_value, Action<bool, float> callback) { }

    // What the unit takes: asked by Health.
    bool IsBlockBulletDamage() => false;
    float ModifyBulletReciveDamage(float base_value) => base_value;
    float ModifyCollisionReciveDamage(float base_value) => base_value;
    float ModifyReciveDamageBySender(float base_value, IAI _sender) => base_value;
    float ModifyReciveDamage(float base_value) => base_value;
    float ModifyHealingHP(float base_value) => base_value;
    float GetArmor() => 0;

    /// <summary>Asked at 0 hit points: answer true to live on with 1, false to die.</summary>
    void AcceptInvisible(Action<bool> callback) => callback(false);

    // Hooks.
    void ProjectileImpactEnemyEvent(AIComponent target) { }
    void OnHit(IAI victim) { }
    void OnKill(IAI victim) { }
    void OnHurt(IAI? sender) { }
    void OnDeath(IAI? sender) { }
    void PlayAnim(string _anim) { }

    // Timed effects; timers are in seconds.
    void ApplyReduceSendDamage(float percent, float timer) { }
    void ApplyReduceMoveSpeed(float percent, float timer) { }
    void ApplyIncreaseReciveDamage(float percent, float timer, bool stack) { }

    /// <summary>True when the unit's shots and areas hurt enemies, false when they hurt the town's side.</summary>
    bool IsHitEnemy() => true;

    int GetOwnerLevel() => 1;
    float GetCritDamageMultiple() => 1;
    AI_WEAKNESS_TYPE GetAIWeaknessType() => AI_WEAKNESS_TYPE.NONE;
    AI_WEAKNESS_ROLE GetAIWeaknessRole() => AI_WEAKNESS_ROLE.NONE;
    float GetAttackrange() => 0;

    /// <summary>The radius within which the unit draws enemies onto itself.</summary>
    float GetDrawRange() => 0;

    bool IsDrawEnemyCondition(EnemyType type) => false;
}

namespace kwb;

public sealed partial class PlayerController
{
    /// <summary>The talent that lets the hero survive one lethal hit per life.</summary>
    private const int DeathSaveTalent = 24;
    private const float DeathSaveSeconds = 2;
    private const float BleedInterval = 0.1f;

    /// <summary>Shown during the death save.</summary>
    public Node shield = null!;

    /// <summary>Charges left; each takes a tenth off the next projectile hit, which uses one up.</summary>
    public int numberBulletBlock;
    public bool immuneBulletDamage;

    private bool accept_EVOLVE_ZEALOT = true;

    /// <summary>Coming back to a battle is no new life.</summary>
    [RunShare("death_save_spent")]
    private static RunShare DeathSave() =>
        RunShare.Of(
            () => !Battlefield.Hero.accept_EVOLVE_ZEALOT,
            spent => Battlefield.Hero.accept_EVOLVE_ZEALOT = !spent
        );

    private Exposure exposure;

    private static IG_Battle_Bonus Bonus => GameController.instance.battle_bonus_modifier;

    /// <summary>Whether this is the hero, and fallen: all that he wears and wields rests until he rises.</summary>
    public static bool IsFallen(IAI? owner) => owner is PlayerController { playerHealth.isDead: true };

    public AI_TYPE GetAIType() => AI_TYPE.Player;

    public Health GetHealth() => playerHealth;

    public AI_WEAKNESS_TYPE GetAIWeaknessType() => AI_WEAKNESS_TYPE.MC;

    public AI_WEAKNESS_ROLE GetAIWeaknessRole() => AI_WEAKNESS_ROLE.SPECIALIST;

    public float GetAttackrange() => stats[StatType.Player_Range].ModifyMultiplier(BaseAttackRange);

    public float GetArmor() => stats[StatType.Armor].Modify(0);

    public float GetOwnerBaseDamage() => stats[StatType.BulletDamage].Modify(0);

    public int ModifyNumberOfProjectiles(int base_value) =>
        base_value + GameController.instance.numberProjectileForAllUnits;

    public float ModifySendDamage(float base_value) =>
        Bonus.GetPlayerATKBonusModifier(base_value) * stats[StatType.RevolverBonus].Bvalue() * Town.Shield.DamageFactor;

    /// <summary>What his stats, a critical hit and his gear make of a blow to an enemy, his mount's too.</summary>
    public float BlowFactor(AIComponent enemy, out bool isCritical)
    {
        var kindBonus = enemy.enemyType switch
        {
            EnemyType.Boss => StatType.DamageOnBoss,
            EnemyType.Elite => StatType.DamageOnElite,
            _ => StatType.DamageOnMob,
        };
        var factor = stats[kindBonus]._baseValue;

        isCritical = Chance.Roll(stats[StatType.CritRate]._equipmentBonus) || enemy.is_mark;
        if (isCritical)
        {
            factor *= enemy.ModifyCritical(stats[StatType.CritDamage].Modify(0) / 100);
            if (bleedOnCrit)
                BurnSystem.SharedInstance.WhipBurn(
                    enemy.Node,
                    (int)stats[StatType.BulletDamage].Modify(0),
                    BleedInterval,
                    0
                );
        }
        var health = enemy.enemyHealth;
        if (item_tweakDamageOnEnemyMaxHP && health.HP == health.maxHP)
            factor *= 1 + item_damageUpEnemyOnMaxHP;
        if (item_tweakDamageOnEnemyHP && health.maxHP > 0)
            factor *= 1 + item_maxDamageUpEnemyOnHP * health.HP / health.maxHP;
        return factor;
    }

    public float ModifyGunCooldown(float base_value) =>
        base_value
        * stats[StatType.Player_ReloadRate].GetEquipmentBonusValue()
        / GameController.instance.indexSpeedAttack;

    public float ModifyHealingHP(float base_value) =>
        base_value * stats[StatType.RegenHP_Bonus].GetEquipmentBonusValue();

    public bool IsBlockBulletDamage() => immuneBulletDamage;

    public float ModifyReciveDamage(float base_value) =>
        exposure.Factor * stats[StatType.ReduceDamage].ModifyMultiplier(base_value);

    public float ModifyReciveDamageBySender(float base_value, IAI _sender) =>
        base_value * EnemyWeaknessSystem.ShareInstance.DamageFactor(_sender, this);

    public float ModifyCollisionReciveDamage(float base_value) =>
        stats[StatType.ReduceCollisionDamage].ModifyMultiplier(base_value);

    public float ModifyBulletReciveDamage(float base_value)
    {
        if (numberBulletBlock < 1)
            return base_value;
        var charges = numberBulletBlock--;
        playerHealth.onHurtFromProjectile.Invoke();
        return base_value * (10 - charges) / 10;
    }

    public void ApplyIncreaseReciveDamage(float percent, float timer, bool stack) => exposure.Set(percent, timer);

    /// <summary>
    /// What else may leave the hero standing with a last hit point, where a blow would have felled him. The first to say
    /// yes is spent on that blow; the others are not asked.
    /// </summary>
    public List<Func<bool>> lastStands { get; } = [];

    public void AcceptInvisible(Action<bool> callback)
    {
        var saved = accept_EVOLVE_ZEALOT && GameDataManager.LoginData?.evolve?.currentEvolveID >= DeathSaveTalent;
        if (saved)
        {
            accept_EVOLVE_ZEALOT = false;
            Protect(DeathSaveSeconds, shield);
        }
        callback(saved || lastStands.Exists(static stands => stands()));
    }

    /// <summary>Who struck him, if anybody, before the hit is taken off.</summary>
    public Signal<IAI?> onStruck { get; } = new();

    public void OnHurt(IAI? sender) => onStruck.Invoke(sender);

    public void OnDeath(IAI? sender) => accept_EVOLVE_ZEALOT = true;

    public void ProjectileImpactEnemyEvent(AIComponent target)
    {
        if (Bonus.plagueBonus is { active_projectile: true } plague)
        {
            var damage = Maths.Round(
                GetOwnerBaseDamage() * plague.damage_percent_projectile * plague.global_add_damage
            );
            PlagueSystem.SharedInstance.ApplyImpact(target, damage, plague.global_duration, plague.interval);
        }
        var isUnhurt = !playerHealth.isDead && playerHealth.maxHP - playerHealth.HP < 0.01f;
        if (
            Bonus.chillBonus is { active_on_player_projectile: true } chill
            && isUnhurt
            && Chance.Roll(chill.percent_active_on_player_projectile)
        )
            ChillSystem.SharedInstance.ApplyImpact(target);
    }
}

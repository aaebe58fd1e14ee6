/*
 * Works out how hard hits land on this enemy and sets off what follows from its hits, wounds and
 * death. The Modify methods return scaled numbers and leave the health itself to their callers,
 * while OnHit, OnHurt and OnDeath start side effects such as freezing, plague and rewards. Timed
 * effects either compare an end time with the clock or run as routines that lower a flag and raise
 * it after a wait. The unit is pooled, so Enable calls ResetDebuffs at the start of each life.
 */
namespace kwb;

// What hits do to an enemy. Damage is a negative change, so every factor here scales the size of a hit.
public sealed partial class AIComponent
{
    private const string ResistEffect = "Prefabs/shield_counterdame";
    private const float ResistEffectTime = 0.5f;

    [Transient]
    public AI_WEAKNESS_TYPE ai_weakness_type;

    [Transient]
    public AI_WEAKNESS_ROLE ai_weakness_role;

    // Set by the status effects.
    [Transient]
    public bool is_plague,
        is_chill,
        is_freeze,
        is_mark,
        is_silent;

    // Shares of damage added by acid, and taken away by a warding aura.
    [Transient]
    public float addonDamageReceivebyAcid,
        enemyReduceReciveDamage;

    /// <summary>A factor of the damage that it takes from anything but contact.</summary>
    [Transient]
    public float increase_bullet_recive_damage = 1;

    /// <summary>It explodes for this much if it dies before the timer runs out.</summary>
    [Transient]
    public float forcefield_onkill_explosion_damage,
        forcefield_onkilll_explosion_timer;

    /// <summary>Whether each tower, by id, may chill it again.</summary>
    private readonly Dictionary<int, bool> canApplyImpact = [];
    private bool canApplyIcyBlast = true;
    private Exposure exposure;

    private float building_equipment_reduce_send_damage_value;
    private float reduceSendDamageUntil;
    private Node? ai_weakness_vfx;
    private Routine? weaknessHideRoutine;

    private static GameController Battle => GameController.instance;
    private static IG_Battle_Bonus Bonus => Battle.battle_bonus_modifier;

    /// <summary>
    /// The end time is checked at each read, so nothing has to clear the stored share when it runs
    /// out.
    /// </summary>
    private float SendDamageReduction =>
        Clock.Time < reduceSendDamageUntil ? building_equipment_reduce_send_damage_value : 0;

    public AI_TYPE GetAIType() => AI_TYPE.Enemy;

    public Health GetHealth() => enemyHealth;

    public bool IsHitEnemy() => false;

    public AI_WEAKNESS_TYPE GetAIWeaknessType() => ai_weakness_type;

    public AI_WEAKNESS_ROLE GetAIWeaknessRole() => ai_weakness_role;

    /// <summary>Weakens a hit that this enemy deals, whoever takes it.</summary>
    public float ModifyHitDamageOnEnemy(float base_value, AIComponent ai) => (1 - SendDamageReduction) * base_value;

    public float ModifyBulletReciveDamage(float base_value) => increase_bullet_recive_damage * base_value;

    /// <summary>
    /// The shares multiply: a change of -10 with 0.5 from acid, 0.2 from the aura and an exposure
    /// factor of 1 gives -10 * 1.5 * 0.8 = -12. The bullet factor is not in here.
    /// </summary>
    public float ModifyReciveDamage(float base_value) =>
        base_value * (1 + addonDamageReceivebyAcid) * (1 - enemyReduceReciveDamage) * exposure.Factor;

    /// <summary>
    /// Does more than compute: it marks the popup, may set off a silver blast and shows the
    /// weakness. Call it once for a real hit, not to preview one.
    /// </summary>
    public float ModifyReciveDamageBySender(float base_value, IAI _sender)
    {
        bool isCritical;
        var value =
            base_value
            * (
                _sender.GetAIType() == AI_TYPE.Player
                    ? Battlefield.Hero.BlowFactor(this, out isCritical)
                    : TownFactor(_sender, out isCritical)
            );
        enemyHealth._damagePopupSpawner?.IsCriticalDamage(isCritical);
        // The hit's critical factor is already taken by now, so whatever the blast does to the
        // mark cannot change it.
        if (is_mark)
            SilverMarkSystem.SharedInstance.SilverBlast(this);

        var weakness = EnemyWeaknessSystem.ShareInstance;
        // This value only picks the colour or effect to show; the size of the hit comes from
        // DamageFactor.
        ShowWeakness(weakness.GetDamageModifyType(_sender.GetAIWeaknessType(), ai_weakness_type));
        value *= weakness.DamageFactor(_sender, this);
        // Elites get this bonus as well as bosses, and a setting of 1 or less changes nothing.
        return enemyType != EnemyType.Mob && Battle.addMoreDamageOnBoss > 1
            ? value * Battle.addMoreDamageOnBoss
            : value;
    }

    /// <summary>A critical hit's factor on it: the silver mark's bonus scales only the part that is extra.</summary>
    public float ModifyCritical(float factor) =>
        is_mark ? (factor - 1) * Bonus.silverMarkBonus.modify_silver_blast_damage + 1 : factor;

    /// <summary>
    /// The roll comes last, so none is made while the bonus is off or the victim is of another
    /// kind.
    /// </summary>
    public void OnHit(IAI victim)
    {
        var canCounter = victim.GetAIType() is AI_TYPE.Player or AI_TYPE.Crew or AI_TYPE.Tower;
        if (
            Bonus.chillBonus.active_frost_counter
            && canCounter
            && Chance.Roll(Bonus.chillBonus.percent_active_frost_counter)
        )
            ChillSystem.SharedInstance.IcySpike(this);
    }

    /// <summary>
    /// A missing sender fails the test too, so only crew and towers get past it.
    /// </summary>
    public void OnHurt(IAI? sender)
    {
        if (sender?.GetAIType() is not (AI_TYPE.Crew or AI_TYPE.Tower))
            return;
        if (is_freeze && Bonus.chillBonus.active_icy_blast && canApplyIcyBlast)
            Run(IcyBlast());
        if (Bonus.silverMarkBonus.active_on_tower_dojo)
            SilverMarkSystem.SharedInstance.ApplyImpact(this);
    }

    /// <summary>
    /// A part of a boss still explodes, spreads plague and has the wave checked, but is neither
    /// counted nor rewarded. A death without a sender is counted but rewards nobody.
    /// </summary>
    public void OnDeath(IAI? sender)
    {
        // No look at the timer is needed, since CheckForcefieldOnKillExplosionTimer sets the
        // damage to 0 once the time is up.
        if (forcefield_onkill_explosion_damage > 0)
        {
            HarmfulHelper.Spawn_Explosion_HurtEnemies(
                forcefield_onkill_explosion_damage,
                Position,
                Bonus.FORCEFIELD_CREW_OnKill_Explosion_Size,
                AreaTemplates.ExplosionPool
            );
        }
        if (!isPartOfBoss)
            CountKill(MapInitializer.instance);
        if (is_plague)
            PlagueSystem.SharedInstance.Explosion(this);
        if (sender is not null && !isPartOfBoss)
            RewardKiller(sender);
        LevelManager.Current?.MinorCheckEndWave();
    }

    /// <summary>A tower's chill aura reaches it; each tower chills it once in a while.</summary>
    public void OnChill(int towerID)
    {
        // A tower that has no entry yet counts as ready.
        if (canApplyImpact.GetValueOrDefault(towerID, true))
            Run(Chill(towerID));
    }

    public void ApplyReduceSendDamage(float percent, float timer)
    {
        // Compares with the share in force, not the stored one: after 0.3 has run out, a new 0.2
        // gives 0.2, but while 0.3 still holds it stays 0.3.
        building_equipment_reduce_send_damage_value = MathF.Max(SendDamageReduction, percent);
        reduceSendDamageUntil = Clock.Time + timer;
    }

    public void ApplyReduceMoveSpeed(float percent, float timer)
    {
        if (percent > 0)
            SlowSystem.SharedInstance.ApplyImpact(this, percent, timer);
    }

    public void ApplyIncreaseReciveDamage(float multi, float timer, bool stack) => exposure.Set(multi, timer);

    public void SetDebuffAddonDamage(float share) => addonDamageReceivebyAcid = share;

    /// <summary>
    /// Adds up over calls, from 1: two of 0.2 give 1.4, and a negative value takes some back.
    /// </summary>
    public void AddIncreaseReciveDamage(float multi) => increase_bullet_recive_damage += multi;

    public void OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff type, int stack) =>
        buffdebuffController?.OnReceiveBuffDebuff(type, stack);

    /// <summary>
    /// OnFrame calls this before it asks whether the enemy can act, so the time also runs while it
    /// is stunned or frozen. Damage set without a timer is gone at the next call.
    /// </summary>
    public void CheckForcefieldOnKillExplosionTimer()
    {
        if (forcefield_onkilll_explosion_timer > 0)
            forcefield_onkilll_explosion_timer -= Clock.Delta;
        else
            forcefield_onkill_explosion_damage = 0;
    }

    /// <summary>
    /// Disable stops the routines in mid-wait, so the flags they would have raised again are put
    /// right here. Setting the end time to 0 also voids the stored share of reduced damage.
    /// </summary>
    private void ResetDebuffs()
    {
        forcefield_onkill_explosion_damage = forcefield_onkilll_explosion_timer = 0;
        addonDamageReceivebyAcid = enemyReduceReciveDamage = reduceSendDamageUntil = 0;
        exposure = default;
        is_plague = is_chill = is_freeze = is_mark = is_silent = false;
        canApplyImpact.Clear();
        canApplyIcyBlast = true;
        ai_weakness_vfx?.Hide();
        buffdebuffController?.OnClearAllBuffDebuff();
    }

    /// <summary>
    /// Reads enemyType and id, so both must be set before the first frame, when this is called.
    /// </summary>
    private void SetUpWeakness()
    {
        ai_weakness_type = enemyType switch
        {
            EnemyType.Boss => AI_WEAKNESS_TYPE.BOSS,
            EnemyType.Elite => AI_WEAKNESS_TYPE.ELITE,
            _ => AI_WEAKNESS_TYPE.MOB,
        };
        ai_weakness_role = EnemyWeaknessSystem.ShareInstance.GetAIWeaknessRoleFromID(id);
    }

    /// <summary>
    /// Above 0 colours the hit red, exactly 0 white, and below 0 shows the resist effect instead.
    /// </summary>
    private void ShowWeakness(float factor)
    {
        if (factor >= 0)
        {
            enemyHealth.onHurtColor.Invoke(factor > 0 ? Color.Red : Color.White);
            return;
        }
        // Spawned at the first need and kept for later lives. It hangs on the animator's node, so
        // it vanishes with the picture while the enemy is away.
        ai_weakness_vfx ??= Templates.Spawn(ResistEffect, animator.Node);
        ai_weakness_vfx.Show();
        // Without this, the routine of an earlier hit would hide the effect too soon: with hits at
        // 0 and 0.3 seconds it now goes at 0.8.
        weaknessHideRoutine?.Stop();
        weaknessHideRoutine = this.StartDelayMethod(ResistEffectTime, ai_weakness_vfx.Hide);
    }

    private float TownFactor(IAI sender, out bool isCritical)
    {
        isCritical = is_mark;
        // With a crit multiple of 1.5 this is 3. A marked enemy with a blast bonus of 2 then takes
        // (3 - 1) * 2 + 1 = 5 times the damage, an unmarked one 1 times.
        var critFactor = 2 * sender.GetCritDamageMultiple();
        var factor = is_mark ? ModifyCritical(critFactor) : 1;
        switch (sender.GetAIType())
        {
            // The bonus for slowed enemies does not make the hit critical; only the mark does that
            // for crew.
            case AI_TYPE.Crew when IsSlowed && Battle.moreDamageOnSlowedEnemyByCrew > 1:
                return factor * Battle.moreDamageOnSlowedEnemyByCrew;
            // Each tower hit on an elite or boss is critical here, marked or not; unmarked, it
            // takes 1 * 3 = 3 times the damage.
            case AI_TYPE.Tower when Battle.towerCritDamageWithElite && enemyType != EnemyType.Mob:
                isCritical = true;
                return factor * critFactor;
            default:
                return factor;
        }
    }

    private IEnumerator<Wait> IcyBlast()
    {
        // Lowered before the blast, so that a wound dealt by the blast cannot start another.
        canApplyIcyBlast = false;
        FreezeSystem.SharedInstance.IcyBlast(this);
        yield return Wait.Seconds(Bonus.chillBonus.cooldown_icy_blast);
        canApplyIcyBlast = true;
    }

    private IEnumerator<Wait> Chill(int towerID)
    {
        // The flag is kept for each tower, so one that waits does not hold up the others.
        canApplyImpact[towerID] = false;
        ChillSystem.SharedInstance.ApplyImpact(this);
        yield return Wait.Seconds(Bonus.chillBonus.duration_chill_on_tower);
        canApplyImpact[towerID] = true;
    }

    /// <summary>
    /// The slime regent falls through all the branches, so its death adds to no count.
    /// </summary>
    private void CountKill(MapInitializer map)
    {
        if (enemyType == EnemyType.Boss)
            map.bossKilled++;
        else if (enemyType == EnemyType.Mob)
            map.mobKilled++;
        else if (id != EnemyIds.SlimeRegent)
            map.eliteKilled++;
    }

    private void RewardKiller(IAI sender)
    {
        // Posted for a killer of any kind; the rewards below depend on who it was.
        ProjectileImpactEvents.SharedInstance.PostKillEnemy(sender, this);
        if (sender.GetAIType() == AI_TYPE.Crew && Battle.addonWoodPerTroopKill > 0)
            Battlefield.Hero.playerWood.GainWood(Battle.addonWoodPerTroopKill);
        if (sender.GetAIType() == AI_TYPE.Player && Bonus.silverMarkBonus.active_on_player_kill)
            SilverMarkSystem.SharedInstance.SilverExecution(this);
    }
}

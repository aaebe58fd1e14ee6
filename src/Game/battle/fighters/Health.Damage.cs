namespace kwb;

public sealed partial class Health
{
    /// <summary>The talent from which the hero regenerates between hits.</summary>
    private const int SteadyMindEvolveId = 10;
    private const float SteadyMindDelay = 3f;
    private const float SteadyMindShare = 0.05f;

    private Routine? callSteadyMind;

    private static NanoHealth? ActiveNanoShield =>
        Scene.Sole<BuildingConfigs>()?.nano_health is { IsActive: true } shield ? shield : null;

    /// <summary>Takes a hit. <paramref name="change"/> is negative; a clear colour flashes white.</summary>
    /// <param name="_sender">Whose blow it is. A fire, a poison or a bomb is nobody's, and so is a death that it brings.</param>
    public void Hurt(float change, Color color = default, bool from_collision = false, IAI? _sender = null)
    {
        if (ai_owner is AIComponent { CanBeHit: false } || Deflects(from_collision))
            return;
        if (color == Color.Clear)
            color = Color.White;

        var kind = ai_owner.GetAIType();
        var enemy = kind == AI_TYPE.Enemy ? ai_owner as AIComponent : null;
        var blow = Received(change, from_collision, _sender);
        // What a part of a boss takes, the boss takes too.
        enemy?.parentBoss?.enemyHealth.Hurt(blow);
        var value = IntExtensions.NotifyModifiers(Mitigate(blow), TweakDamageEvent, this);
        value = enemy is null ? ScaleForAlly(value, _sender) : _sender?.ModifyHitDamageOnEnemy(value, enemy) ?? value;
        // The meteor is scored, never killed.
        var isScored = enemy is not null && GameDataManager.IsMeteorFall;
        if (isScored)
            GameController.instance.meteorFallController.SetDMG((int)value, enemy!);

        if (!isDead)
            Play(hurtSound);
        onHurt.Invoke(value);
        if (kind != AI_TYPE.Enemy)
            onHurtColor.Invoke(color);
        ai_owner.OnHurt(_sender);
        _sender?.OnHit(ai_owner);

        if (kind is AI_TYPE.Tower or AI_TYPE.Crew or AI_TYPE.Player && ActiveNanoShield is { } shield)
        {
            shield.Hurt(value, OnShieldHit);
            return;
        }
        if (isDead)
            return;
        HP = _hp + (isScored ? 0 : value);
        onHealthChange.Invoke(HP);
        if (isDead)
            FaceDeath(color, _sender);
        if (kind == AI_TYPE.Player)
            RestartSteadyMind(wasHurt: value < 0);
        enemy?.CheckActiveSkillEnemy();
    }

    /// <summary>
    /// One pulse of burning ground. However many fires lie on one spot, they burn as the strongest of them would alone.
    /// </summary>
    /// <param name="interval">Seconds between the fire's pulses, each of which may come a frame early or late.</param>
    public void Burn(float damage, float interval, IAI? _sender)
    {
        if (Clock.Time + Clock.Delta >= timeBurnInterval)
            (timeBurnInterval, burnt) = (MathF.Max(Clock.Time, timeBurnInterval) + interval, 0);
        if (damage <= burnt)
            return;
        Hurt(burnt - damage, Color.Clear, false, _sender);
        burnt = damage;
    }

    /// <summary>Kills at once, past every shield and without a sound.</summary>
    public void AutoKill(IAI? sender = null)
    {
        if (isDead)
            return;
        HP = 0;
        OnHealthDeath(Color.White, sender);
    }

    private void Play(SoundName? sound)
    {
        if (sound is { } name)
            AudioManager.Instance.PlaySoundAt(name, Position);
    }

    private static float ScaleForAlly(float value, IAI? sender)
    {
        // An enemy's last word on its hits is the weakening that towers lay on it.
        if (sender is AIComponent attacker)
            value = sender.ModifyHitDamageOnEnemy(value, attacker);
        return value * (Scene.Sole<GameController>()?.percentIncreaseHurt ?? 1);
    }

    private bool Deflects(bool fromCollision)
    {
        if (isInvincible.value)
        {
            onDamagePrevented.Invoke();
            return true;
        }
        if (shieldBlockDame < 1)
            return !fromCollision && ai_owner.IsBlockBulletDamage();
        if (--shieldBlockDame == 0 && ai_owner.GetAIType() == AI_TYPE.Enemy)
            ai_owner.PlayAnim(ANIM_FIELD.skill);
        return true;
    }

    /// <summary>By how, and by whom, the victim is hit.</summary>
    private float Received(float change, bool fromCollision, IAI? sender)
    {
        var value = fromCollision
            ? ai_owner.ModifyCollisionReciveDamage(change)
            : ai_owner.ModifyBulletReciveDamage(change);
        return sender is null ? value : ai_owner.ModifyReciveDamageBySender(value, sender);
    }

    /// <summary>The victim's own reductions and armour. Whatever they swallow, a hit does at least 1.</summary>
    private float Mitigate(float change)
    {
        var value = ai_owner.ModifyReciveDamage(change);
        if (value < 0)
            value += (int)ai_owner.GetArmor();
        return MathF.Min(value, -1);
    }

    private void FaceDeath(Color color, IAI? sender)
    {
        // Enemies die by the hundred and have no last stand, so they are spared the question's garbage.
        if (ai_owner is AIComponent)
            Die(color, sender);
        else
            AskForLastStand(color, sender);
    }

    private void AskForLastStand(Color color, IAI? sender) =>
        ai_owner.AcceptInvisible(survives =>
        {
            if (!survives)
            {
                Die(color, sender);
                return;
            }
            HP = 1;
            onHealthChange.Invoke(HP);
        });

    private void Die(Color color, IAI? sender)
    {
        OnHealthDeath(color, sender);
        Play(deadSound);
    }

    private void OnHealthDeath(Color color, IAI? sender)
    {
        onDeathColor.Invoke(color);
        onDeath.Invoke();
        ai_owner.OnDeath(sender);
        sender?.OnKill(ai_owner);
    }

    private void OnShieldHit(bool broken, float max, float current)
    {
        if (!broken)
        {
            var (parent, offset, scale) = ai_owner.GetAIType() switch
            {
                AI_TYPE.Tower => (Node, new Vector2(0, 0.7f), Vector2.Zero),
                AI_TYPE.Player => (Node.Parent ?? Node, Vector2.Zero, Vector2.Zero),
                _ => (Node, Vector2.Zero, Vector2.One),
            };
            NanoShieldSkill.ShowShieldEffect(parent, offset, scale, 0.5f);
            return;
        }
        Announce();
        var bonus = GameController.instance.battle_bonus_modifier;
        if (bonus.SHIELD_TOWER_OnBreak_Explosion_AOE > 0)
            HarmfulHelper.Spawn_Explosion_HurtEnemies(
                bonus.SHIELD_TOWER_OnBreak_Explosion_Damage * max,
                Position,
                bonus.SHIELD_TOWER_OnBreak_Explosion_AOE,
                AreaTemplates.ShieldBreakPool
            );
    }

    private void RestartSteadyMind(bool wasHurt)
    {
        if (GameDataManager.LoginData?.evolve is not { currentEvolveID: >= SteadyMindEvolveId })
            return;
        callSteadyMind?.Stop();
        if (!isDead)
            callSteadyMind = Run(SteadyMind(wasHurt));
    }

    private IEnumerator<Wait> SteadyMind(bool wasHurt)
    {
        if (wasHurt)
            yield return Wait.Seconds(SteadyMindDelay);
        var amount = (int)(_maxHP * SteadyMindShare);
        while (isDamaged)
        {
            DamagePopupFactory.ShowHealing(Position, amount, large: true);
            HealingHP(amount);
            yield return Wait.Seconds(1);
        }
    }
}

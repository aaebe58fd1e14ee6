namespace kwb;

/// <summary>
/// A lasting reaction that rides on the hero. It binds itself on its first frame, and whatever it listens to through
/// this base is let go when it is destroyed.
/// </summary>
public abstract partial class HeroEffect : Component
{
    /// <summary>What a fixed damage gains, as a factor of the hero's attack.</summary>
    public float attackFactor;

    private Action? unbind;

    protected static PlayerController Hero => Battlefield.Hero;
    protected static ThunderGenerator Thunder => ThunderGenerator.SharedInstance;

    /// <summary>The reload's stat scales its seconds, so it takes the bonus off.</summary>
    protected static void Boost(StatType stat, float bonus) =>
        Hero.stats[stat].AddMultiplierBonus(stat == StatType.ReloadRate ? -bonus : bonus);

    protected int WithAttack(int damage) => damage + Maths.Round(attackFactor * Hero.GetOwnerBaseDamage());

    /// <summary>Every hit of a projectile on an enemy, whoever fired it.</summary>
    protected void WhenHit(Action<AIComponent> react)
    {
        var events = ProjectileImpactEvents.SharedInstance;
        Action<Projectile, AIComponent> handler = (_, enemy) => react(enemy);
        events.AddHitEnemyObserver(handler);
        unbind += () => events.RemoveHitEnemyObserver(handler);
    }

    /// <summary>Kills by the hero itself, not by its town.</summary>
    protected void WhenHeroKills(Action<AIComponent> react)
    {
        var events = ProjectileImpactEvents.SharedInstance;
        Action<IAI, AIComponent> handler = (killer, enemy) =>
        {
            if (killer is PlayerController)
                react(enemy);
        };
        events.AddKillEnemy(handler);
        unbind += () => events.RemoveKillEnemy(handler);
    }

    protected override void OnDestroy() => unbind?.Invoke();
}

namespace Duskmere.Game.Tests;

/// <summary>A fight in which one spare after another is put beside the hero, asked for all that it offers, and destroyed.</summary>
internal sealed partial class TrialField : FieldTest
{
    private readonly Type[] spares;
    private readonly AIComponent enemy;
    private Node home = null!;
    private Workbench bench = null!;

    public TrialField(Type[] spares)
    {
        this.spares = spares;
        BringSpares();
        enemy = Dummy(3, 0, hp: 1e7f);
        enemy.Node.Add(new CircleCollider { IsTrigger = false });
        Hero.playerHealth.maxHP = Hero.playerHealth.HP = 100_000;
    }

    /// <summary>False once a spare has paused, left or decided the fight, so that the next would lie idle in it.</summary>
    public bool IsStillFought =>
        enemy is { IsDestroyed: false, IsActive: true }
        && Battle.CurrentState is CombatState
        && Level.nightMode
        && Clock.Scale == 1
        && !PauseController.isPaused
        && !Hero.playerHealth.isInvincible.value;

    public void PutToWork(Type type)
    {
        home = new("Spare");
        bench = new(home, ValueOf, SampleOf);
        var spare = type.IsAbstract ? null : bench.Make(type);
        Install(spare);
        RunFrames(2);
        Fight();

        foreach (var method in LineageOf(type).SelectMany(Workbench.OffersOf))
        {
            if (bench.Call(method, spare) is IEnumerator<Wait> routine)
                Hero.Run(routine);
            RunFrames();
        }
        Fight();

        (spare as Component)?.RemoveFromNode();
        home.Destroy();
        Fight(seconds: 0.1f);
    }

    /// <summary>The spares among a type and its ancestors, the oldest first.</summary>
    private IEnumerable<Type> LineageOf(Type? type) =>
        type is null ? []
        : spares.Contains(type.IsGenericType ? type.GetGenericTypeDefinition() : type)
            ? [.. LineageOf(type.BaseType), type]
        : LineageOf(type.BaseType);

    /// <summary>Hands it to the game the way that its kind is.</summary>
    private void Install(object? spare)
    {
        Hero.Node.AddChild(home);
        switch (spare)
        {
            case Powerup powerup:
                powerup.ApplyAndNotify(Hero.Node);
                break;
            case Rune rune:
                rune.Attach(Hero, 1);
                break;
            case BuildingRune rune:
                rune.Attach(BuildPlot<BuildingBase>());
                break;
            case Panel panel:
                panel.Show();
                break;
            case Component component:
                component.Node.Show();
                break;
        }
    }

    /// <summary>Once each, whatever an effect may be waiting for.</summary>
    private void Fight(float seconds = 1.2f)
    {
        // A spare may have left the battle.
        if (enemy.IsDestroyed)
            return;
        Hero.Position = Hero.Position.WithY(Hero.Position == Field ? Field.Y + 1.5f : Field.Y);
        Hero.gun.OnShoot.Invoke();
        ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(ShotBuilder.Build("Dart", null), enemy);
        BurnSystem.SharedInstance.Burn(enemy.Node, 1, 1);
        ThunderGenerator.SharedInstance.GenerateAt(enemy.Node, 1);
        var victim = Dummy(-3, 0);
        FreezeSystem.SharedInstance.Freeze(victim, 1);
        victim.enemyHealth.AutoKill(Hero);
        Hero.playerHealth.Hurt(-2);
        Hero.playerHealth.HealingHP(1);
        this.PostNotification(XPPickup.XPPickupEvent);
        Hold(Key.E, FrameTime);
        new StatPowerup().ApplyAndNotify(Hero.Node);
        Hero.ammo.GainAmmo(-99);
        Hero.ammo.Reload();
        RunFor(seconds);
    }
}

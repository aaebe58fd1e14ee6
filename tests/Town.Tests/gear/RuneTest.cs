namespace Duskmere.Game.Tests;

/// <summary>A quiet night in which the hero holds fire, so that whatever happens is a rune's doing.</summary>
public abstract class RuneTest : FieldTest
{
    protected RuneTest() => Hero.disableAction.Flip();

    protected Health Life => Hero.playerHealth;
    protected bool IsInvincible => Life.isInvincible.value;

    protected static StatChange[] Change(StatType type, float value) => [new() { type = type, value = value }];

    protected static void Near(double expected, double actual) => Assert.Equal(expected, actual, 0.01);

    protected T Attach<T>(T rune, int level = 1)
        where T : Rune
    {
        Scene.Add((rune.Node is null ? RuneLooks.Dress(rune) : rune).Node);
        rune.Attach(Hero, level);
        return rune;
    }

    /// <summary>The stored tiers of an item, in the order given.</summary>
    protected void Wear(int item, params int[] tiers)
    {
        foreach (var tier in tiers)
            Templates.Spawn(GearRuneTemplates.PathOf(item, tier)).Require<Rune>().Attach(Hero, 1);
    }

    protected float Stat(StatType type) => Hero.stats[type].Modify(0);

    /// <summary>From now on, a stat as a multiple of its present value.</summary>
    protected Func<float> Gauge(StatType type)
    {
        var start = Stat(type);
        return () => Stat(type) / start;
    }

    protected void OpenFire() => Hero.disableAction.UnFlip();

    protected void Kill(int count = 1, EnemyType type = EnemyType.Mob, IAI? killer = null)
    {
        for (var i = 0; i < count; i++)
        {
            var enemy = SpawnEnemy(Field + new Vector2(12, 0));
            enemy.enemyType = type;
            enemy.enemyHealth.AutoKill(killer ?? Hero);
        }
    }

    /// <summary>What a hit on the hero costs.</summary>
    protected float Hit(float damage = 50, bool contact = true)
    {
        var before = Life.HP;
        Life.Hurt(-damage, from_collision: contact);
        return before - Life.HP;
    }

    /// <summary>What a blow of 100 from the hero costs an enemy.</summary>
    protected float Strike(AIComponent enemy)
    {
        var before = Lost(enemy);
        enemy.enemyHealth.Hurt(-100, _sender: Hero);
        return Lost(enemy) - before;
    }

    protected void SetHealth(float hp)
    {
        Life.HP = hp;
        Life.onHealthChange.Invoke(hp);
    }

    /// <summary>What the hero heals from a tenth of its health, as a share of the maximum.</summary>
    protected float Healed(Action act)
    {
        var before = Life.HP = Life.maxHP / 10;
        act();
        return (Life.HP - before) / Life.maxHP;
    }

    /// <summary>Hides the hero for a moment, as a jump pad does.</summary>
    protected void Jump()
    {
        Life.reloadHP = true;
        Hero.Node.Hide();
        RunFor(0.5f);
        Hero.Node.Show();
    }

    protected void NextNight(float wood)
    {
        SkipToDawn();
        Hero.playerWood.SetWood(wood - Hero.playerWood.totalWood);
        StartNight();
    }
}

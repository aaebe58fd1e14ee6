/*
 * Checks how `Health` reckons hits, deaths, changes of the maximum and its return from the pool.
 * The constructor ties a `Health` of 100 points to a `Dummy` owner, which supplies the armour and
 * the death save, and `deaths` counts the calls of `onDeath`. xUnit builds the class anew for each
 * case, so each begins with full health and no deaths.
 */
namespace Duskmere.Game.Tests;

public class HealthTests : EngineTest
{
    private readonly Dummy unit = new();
    private readonly Health health;
    private int deaths;

    public HealthTests()
    {
        GameApp.RegisterTemplates();
        health = unit.health = Place(new Health { ai_owner = unit, _maxHP = 100 });
        health.onDeath.Add(() => deaths++);
    }

    [Theory]
    [InlineData(-10, 3.7f, 7)]
    [InlineData(-10, 50, 1)]
    [InlineData(-0.3f, 0, 1)]
    public void ArmourCountsInWholePointsAndAHitDoesAtLeastOne(float change, float armour, float lost)
    {
        // Armour of 3.7 counts as 3, so a hit of 10 takes 7. Armour of 50 would leave nothing and
        // a hit of 0.3 is less than a point, yet both take 1.
        unit.armour = armour;
        health.Hurt(change);
        Assert.Equal(100 - lost, health.HP);
    }

    [Fact]
    public void BlocksAndInvincibilitySwallowWholeHits()
    {
        health.shieldBlockDame = 2;
        health.isInvincible.Flip();
        health.Hurt(-10);
        health.isInvincible.UnFlip();
        // The hit under invincibility used up no block, so two of these three are blocked and the
        // last takes 10.
        for (var hit = 0; hit < 3; hit++)
            health.Hurt(-10);
        Assert.Equal(90, health.HP);
    }

    [Fact]
    public void AUnitDiesOnceUnlessItTakesTheDeathSave()
    {
        unit.hasDeathSave = true;
        health.Hurt(-500);
        Assert.Equal((1, 0), (health.HP, deaths));
        health.Hurt(-500);
        health.Hurt(-500);
        health.AutoKill();
        Assert.Equal(1, deaths);
    }

    [Fact]
    public void RaisingTheMaximumGrantsTheDifferenceAndLoweringItCuts()
    {
        health.HP = 80;
        health.maxHP = 150;
        // The maximum grows by 50 and so does the health, from 80 to 130.
        Assert.Equal(130, health.HP);
        health.maxHP = 50;
        Assert.Equal(50, health.HP);
    }

    [Fact]
    public void APooledUnitComesBackWholeAndWithoutItsLastLifesListeners()
    {
        var drops = 0;
        health.AddDeadAction(() => drops++);
        health.AutoKill();
        health.Hide();
        health.Show();
        Assert.Equal(100, health.HP);
        health.AutoKill();
        // The action added by `AddDeadAction` is gone after the first life, while the `onDeath`
        // listener from the constructor hears both deaths.
        Assert.Equal((1, 2), (drops, deaths));
    }

    private sealed class Dummy : IAI
    {
        public Health health = null!;
        public float armour;
        public bool hasDeathSave;

        public AI_TYPE GetAIType() => AI_TYPE.MainBase;

        public Health GetHealth() => health;

        public float GetArmor() => armour;

        /// <summary>
        /// The exchange answers with the old value and clears it, so the save is granted once.
        /// </summary>
        public void AcceptInvisible(Action<bool> callback) => callback(Interlocked.Exchange(ref hasDeathSave, false));
    }
}

/*
 * Kills a dummy by one indirect cause and expects no killer to be reported, then kills another
 * with a direct blow and expects the hero. The second half also proves that the listener works,
 * without which the empty list would mean nothing.
 */
using kwb.Pickups;

namespace Duskmere.Game.Tests;

/// <summary>Cards and gear count who falls to a blow. What burns, poisons or pulses kills for nobody.</summary>
public class KillCreditTests : RuneTest
{
    private readonly List<IAI> killers = [];

    public static TheoryData<string, Action<AIComponent>> Deaths =>
        new()
        {
            { "plague", victim => PlagueSystem.SharedInstance.ApplyImpact(victim, 1, 9, 1) },
            { "flames", victim => FlameSystem.SharedInstance.Flame(victim.enemyHealth, 1, 9, null, true, Color.Black) },
            { "burn", victim => BurnSystem.SharedInstance.Burn(victim.Node, 1, 0.1f) },
            { "icy spike", victim => ChillSystem.SharedInstance.IcySpike(victim) },
            { "bomb", victim => ObjectPooler.SharedInstance.Spawn(nameof(BombPickup), Battlefield.Hero.Position) },
            { "ring", _ => Battlefield.Hero.playerHealth.Hurt(-1) },
        };

    [Theory, MemberData(nameof(Deaths))]
    public void OnlyABlowMakesAKillSomebodys(string cause, Action<AIComponent> kill)
    {
        ProjectileImpactEvents.SharedInstance.AddKillEnemy((by, _) => killers.Add(by));
        // The ring answers damage to the hero, so its case hurts him and not the victim.
        if (cause == "ring")
            Attach(new GainRadiationRingOnDamage());
        Die(kill);
        Assert.Empty(killers);
        Die(victim => victim.enemyHealth.Hurt(-1, _sender: Hero));
        Assert.Equal([Hero], killers);
    }

    private void Die(Action<AIComponent> kill)
    {
        var victim = Dummy(2, 0);
        // With one health left, even the weakest cause kills within the five seconds allowed.
        victim.enemyHealth.HP = 1;
        RunFrames(2);
        kill(victim);
        RunUntil(() => victim.enemyHealth.isDead, 5);
    }
}

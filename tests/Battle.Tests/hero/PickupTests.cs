/*
 * Checks that things lying on the field are collected when they should be and paid out exactly
 * once, however touch, magnet flight and the sweep of CollectAll overlap. DropWood prepares a
 * pooled pickup as the game would, and the tests then step time and compare the hero's totals or
 * the node's state. Pooled copies come back into use, so several tests repeat a round to catch
 * state left from the one before.
 */
namespace Duskmere.Game.Tests;

public class PickupTests : FieldTest
{
    private static WoodPickup DropWood(Vector2 at, float delay = 0)
    {
        var wood = ObjectPooler.SharedInstance.GetPooledObject(PickupTags.Wood)!.Require<WoodPickup>();
        wood.Position = at;
        wood.SetValueRewardWood(7);
        if (delay > 0)
            wood.SetDelayPickup(delay);
        // Value and delay are set before the node is shown, so that it never runs with those of
        // its last use. Listing it lets the sweep find it.
        wood.Node.Show();
        ExpAutoSpawner.listResources.Add(wood);
        return wood;
    }

    [Theory]
    [InlineData(1, 0)] // swept in the frame in which it is touched
    [InlineData(1, 10)] // swept in mid-flight
    [InlineData(1, 60)] // swept after it has arrived
    [InlineData(9, 10)] // never touched but by its flight in
    public void WoodIsGrantedOnceWheneverTheSweepComes(float distance, int framesBeforeSweep)
    {
        var before = Hero.playerWood.totalWood;
        // More rounds than the pool has copies.
        for (var round = 1; round <= 5; round++)
        {
            var wood = DropWood(Field + new Vector2(distance, 0));
            RunFrames(framesBeforeSweep);
            ExpAutoSpawner.CollectAll();
            // A late second pickup of the same wood, which must not pay again. Five rounds of 7
            // give the 35 that is also expected in the saved total.
            wood.OnPickup(Hero.Node, isMagnetPick: true);
            RunFor(1);
            Assert.False(wood.Node.IsActive);
            Assert.Equal(7 * round, Hero.playerWood.totalWood - before);
        }
        Assert.Equal(35, Prefs.Player.GetInt($"{ItemIds.Wood}"));
    }

    [Fact]
    public void TheGoldThatProspectingAddsIsPaidToo()
    {
        GiveSkill(SkillId.GoldPassive);
        for (var coin = 0; coin < 4; coin++)
            Hero.playerGold.GainGold(5);
        // Four coins of 5 make 20, and the skill adds 2, or half a gold a coin. Rounding every
        // coin alike to whole gold would give 20 or 24 instead.
        Assert.Equal(22, BattlePickups.Pending(ItemIds.Gold));
    }

    [Fact]
    public void ADelayedPickupUnderTheHeroWaitsAndIsThenCollected()
    {
        var wood = DropWood(Field, delay: 1.5f);
        RunFor(1.4f);
        Assert.False(wood.picking);
        // The delay ends at 1.5 seconds, and collecting must also take the wood off the sweep's
        // list.
        RunUntil(() => !wood.Node.IsActive, 1);
        Assert.Empty(ExpAutoSpawner.listResources);
    }

    [Fact]
    public void AHeartWaitsForAFallenHeroToRise()
    {
        Hero.playerHealth.AutoKill();
        var heart = ObjectPooler.SharedInstance.Spawn(nameof(HPPickup), Hero.Position)!;
        RunFor(2);
        Assert.True(heart.IsActive);
        Hero.Revive(showEffect: false, percent_hp: 0.5f, is_night_mod: true);
        RunFor(2);
        // He rises with half his health, so more than 0.6 shows that the heart has healed him.
        Assert.Equal((false, true), (heart.IsActive, Hero.playerHealth.HP > 0.6f * Hero.playerHealth.maxHP));
    }

    [Fact]
    public void ARewardFliesInEveryTimeItIsShown()
    {
        var reward = Templates.Get("Prefab/PF_ChestEquipment").CopyHidden();
        for (var i = 0; i < 2; i++)
        {
            reward.Position = Field + new Vector2(9, 0);
            reward.Show();
            RunUntil(() => !reward.IsActive, 1.2f);
        }
    }

    [Fact]
    public void TheBombsSurvivorsKeepTheirDeathActions()
    {
        var (weak, tough, deaths) = (Dummy(12, 0, hp: 20), Dummy(-12, 0), 0);
        // The blast must hurt the tough one without using up or clearing this action, which then
        // runs once at its real death.
        tough.enemyHealth.AddSkillAction(() => deaths++);
        ObjectPooler.SharedInstance.Spawn(nameof(BombPickup), Field);
        RunFor(1);
        Assert.False(weak.Node.IsActive);
        Assert.True(Lost(tough) > 0);
        tough.enemyHealth.AutoKill(null);
        Assert.Equal(1, deaths);
    }
}

/*
 * Checks how temporary effects, death saves, experience and the weakness table change the hero's
 * numbers, and that they let go again. Most timing tests apply an effect, advance simulated time
 * to either side of its expected end and read the result. DamageOf is the probe for damage
 * changes: it refills the hero, hurts him once and reports the size of the hit before armour, so
 * it can be called repeatedly within one test.
 */
namespace Duskmere.Game.Tests;

public class HeroTests : FieldTest
{
    /// <summary>
    /// Hurt takes a change in health, hence the minus sign. The whole part of the armour is added
    /// back, so an unmodified hit of 100 reads as 100 whatever armour the hero has.
    /// </summary>
    private float DamageOf(float hit)
    {
        Hero.playerHealth.HP = Hero.playerHealth.maxHP;
        Hero.playerHealth.Hurt(-hit, Color.Clear, false, null);
        return Hero.playerHealth.maxHP - Hero.playerHealth.HP + (int)Hero.GetArmor();
    }

    [Fact]
    public void OnlyTheNewestDamageChangeEndsItself()
    {
        Hero.ApplyIncreaseReciveDamage(-0.3f, 2, false);
        Assert.Equal(70, DamageOf(100), tolerance: 0.01f);
        RunFor(1);
        Hero.ApplyIncreaseReciveDamage(0.5f, 2, false);
        // This is 2.5 seconds after the first change, whose own end at 2 seconds must not clear
        // the second. The second ends at 3 seconds, so the reading at 3.1 is back to 100.
        RunFor(1.5f);
        Assert.Equal(150, DamageOf(100));
        RunFor(0.6f);
        Assert.Equal(100, DamageOf(100));
    }

    [Fact]
    public void AGiantTakesLessDamage()
    {
        Hero.ActiveMushroom();
        RunFor(1.1f);
        // A giant takes a hit divided by 1.5, so 100 becomes about 66.7.
        Assert.Equal(100 / 1.5f, DamageOf(100), tolerance: 0.1f);
    }

    [Fact]
    public void TheDeathSaveComesOncePerLife()
    {
        GameDataManager.LoginData.evolve.currentEvolveID = 24;
        for (var life = 0; life < 2; life++)
        {
            // A hero who is still invincible would shrug off the blows below, so the second life
            // waits for that to end.
            RunUntil(() => !Hero.playerHealth.isInvincible.value);
            KillHero();
            // The second blow lands while the save still protects him and must leave him at 1
            // health; 2.1 seconds later the third one kills.
            KillHero();
            Assert.Equal(1, Hero.playerHealth.HP);
            RunFor(2.1f);
            KillHero();
            Assert.True(Hero.playerHealth.isDead);
            PlayUntil(() => !Hero.playerHealth.isDead);
        }
    }

    [Fact]
    public void NothingOfABattleStaysOnTheStats()
    {
        // Held in a local because the stats are read again after the scene, and the hero with it,
        // has been unloaded.
        var stats = Hero.stats;
        StatType[] types = [StatType.BulletDamage, StatType.MoveSpeed, StatType.ProjectileSize];
        var before = Array.ConvertAll(types, type => stats[type].Modify(0));
        Hero.ActiveMushroom();
        Hero.ApplyEfffectCheerLeader(0.25f, 0.5f, 30);
        SummonBuilder
            .Passive(1, 1130007)
            .Copy(Hero.Node)
            .Require<SkillPassiveSummon>()
            .UpgradeSkill(new PassiveEffects { listLevelUp = [50] }, false);
        RunFrames(2);
        // The three sources multiply rather than add up: 1.5 * 1.5 * 1.5 gives 3.375 times the
        // damage, where a sum would give 2.5 times.
        Assert.Equal(before[0] * 1.5f * 1.5f * 1.5f, stats[StatType.BulletDamage].Modify(0), tolerance: 0.01f);

        Scene.Unload();
        Assert.Equal(before, types.Select(type => stats[type].Modify(0)));
        Assert.Equal(1, AudioManager.Instance.musicSource.Pitch);
        // A listener left behind would look for the hero, who is gone.
        stats[StatType.MaxAmmo].AddFlatBonus(1);
        stats[StatType.ReloadRate].AddFlatBonus(1);
    }

    [Fact]
    public void LevelsComeOneAtATimeAndEachSpansItsOwnRow()
    {
        GameDataManager.townModeDataConfigs.levelUpConfig =
        [
            .. new[] { 10, 30, 60, 100 }.Select(sum => new TownModLevelUpData { expSum = sum }),
        ];
        var xp = Place(new PlayerXP());
        // 1000 is beyond the last sum, yet the levels are still climbed one by one, about half a
        // second apart. The spans recorded are those of levels 1 to 3; level 4 is the last, as
        // there are four rows.
        xp.SetXP(1000);
        List<(float, float)> spans = [];
        for (var i = 0; i < 3; i++)
        {
            spans.Add((xp.prevExpToLevel, xp.xpToLevel));
            RunFor(0.52f);
        }
        Assert.Equal([(0, 10), (10, 30), (30, 60)], spans);
        Assert.Equal((4, true), (xp.level, xp.isMaxLevel));
    }

    [Fact]
    public void AWeaknessTableChangesHitsBothWays()
    {
        var (mob, weakness) = (Dummy(30, 0), EnemyWeaknessSystem.ShareInstance);
        Assert.Equal(100, Hero.ModifyReciveDamageBySender(100, mob));
        // The letters in the lists name the rates above them. The hero takes 1 - Y = 0.75 times 1
        // + M = 2, so 100 becomes 150; the mob takes 1 + X = 1.5 times. The "?" names no rate and
        // changes nothing.
        const string Table = """
            {"error_code":0,"data":{"data":{"type_X":0.5,"type_Y":0.25,"role_M":1,"role_N":0.1,
            "listEnemyWeaknessTypeData":[{"fromType":1,"toType":4,"value_of_X":"X","value_of_Y":"Y"}],
            "listEnemyWeaknessRoleData":[{"fromRole":0,"toRole":3,"value_1":"M","value_2":"?"}],
            "listRoleData":[{"id":7,"role":5}]}}}
            """;
        GameDataManager.enemyWeaknessDataConfig = WireJson.Read<EnemyWeaknessDataConfigResponse2>(Table)!.data.data;
        // The new table counts only once UpgradeData has taken it in.
        weakness.UpgradeData();

        Assert.Equal(100 * 0.75f * 2, Hero.ModifyReciveDamageBySender(100, mob));
        Assert.Equal(100 * 1.5f, mob.ModifyReciveDamageBySender(100, Hero));
        Assert.Equal(AI_WEAKNESS_ROLE.ENEMY_TANK, weakness.GetAIWeaknessRoleFromID(7));
    }

    [Fact]
    public void AKnockBackAndABlinkLetGoOfTheHeroWhenOver()
    {
        Hero.playerCollider.KnockBack(Vector2.UnitX, 0.5f);
        Hero.playerCollider.Blink(0.6f);
        // Both effects overlap here: the push takes away his steering and the blink makes him
        // invincible. Both flags have to drop by themselves within the second that follows.
        Assert.True(Hero.disableMove.value && Hero.playerHealth.isInvincible.value);
        RunFor(1);
        Assert.False(Hero.disableMove.value || Hero.playerHealth.isInvincible.value);
        Assert.Equal(Field.X + 3.5f, Hero.Position.X, tolerance: 0.3f);
    }
}

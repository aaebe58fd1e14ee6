/*
 * Exercises the stat, level, inventory, countdown and reminder kits, mostly with small sums whose
 * results can be worked out by hand. The constructor registers the templates before each test,
 * since xUnit makes a new instance for every one. Singletons such as ResourcesUtil and GameManager
 * hold the state that the inventory test writes and then loads again.
 */
using BaseProject;
using kwb.Stats;

namespace Duskmere.Game.Tests;

/// <summary>The general-purpose kits: stats, levels, the local inventory, time and reminders.</summary>
public sealed class KitTests : EngineTest
{
    public KitTests() => GameApp.RegisterTemplates();

    [Fact]
    public void Modifiers_apply_by_kind_and_changes_flow_through_links()
    {
        var stats = new StatCollection();
        var (damage, health) = (stats.CreateStat<StatModifiable>(StatType.BulletDamage), new Vital());
        damage.StatBaseValue = 100f;
        health.AddLinker(new StatLinkerBasic(damage, 0.5f));
        var flat = new StatModBaseAdd(10f);
        // The order of adding does not matter. The base gives 100 + 20% of 100 + 10 = 130; the two
        // total percents are made with false and do not add up, so one 50% applies: 130 * 1.5 =
        // 195. The linked health is half of that, 97.5, cut to 97.
        StatModifier[] modifiers =
        [
            new StatModTotalPercent(0.5f, false),
            flat,
            new StatModTotalPercent(0.5f, false),
            new StatModBasePercent(0.2f),
        ];
        foreach (var modifier in modifiers)
            stats.AddStatModifier(StatType.BulletDamage, modifier, update: true);
        health.SetCurrentValueToMax();
        Assert.Equal((195f, 97f), (damage.StatValue, health.StatCurrentValue));

        // The sum is now 100 + 20 - 500, and a stat stops at zero. The linked health's current
        // value must follow without a further call.
        flat.Value = -500f;
        Assert.Equal((0f, 0f), (damage.StatValue, health.StatCurrentValue));
        stats.ScaleStat(StatType.BulletDamage, 3);
        Assert.Contains("non scalable", Assert.Single(Logged));
    }

    /// <summary>
    /// At 100 a level, 50 + 260 = 310 climbs three levels and leaves 10, while 10 - 70 = -60 drops
    /// one level and leaves 40. At the lowest level experience stops at 0, at the highest at a full
    /// 100. A gain across several levels raises a single change event.
    /// </summary>
    [Theory]
    [InlineData(1, 50, 260, 4, 10)]
    [InlineData(3, 10, -70, 2, 40)]
    [InlineData(1, 10, -500, 1, 0)]
    [InlineData(4, 0, 900, 5, 100)]
    public void Experience_moves_the_level_within_its_bounds(int level, int exp, int gain, int endLevel, int endExp)
    {
        var entity = Place(
            new HundredALevel
            {
                Level = level,
                ExpCurrent = exp,
                LevelMin = 1,
                LevelMax = 5,
            }
        );
        var changes = 0;
        entity.OnEntityLevelChange += (_, _) => changes++;
        entity.ModifyExp(gain);
        Assert.Equal((endLevel, endExp, level == endLevel ? 0 : 1), (entity.Level, entity.ExpCurrent, changes));
    }

    [Fact]
    public void Local_resources_are_announced_and_survive_a_reload()
    {
        GameManager.Instance.LoadPlayerCreated();
        var announced = 0;
        EventDispatcher.Instance.RegisterListener(EventID.ChangeGem, (_, _) => announced++);
        var resources = ResourcesUtil.Instance;
        // The entry with the amount x must not throw or spoil its neighbours. Taking 20 from 9
        // gems stops at 0, and the two gem changes give two announcements.
        resources.AddResource(UtilityGame.GetItemsFromString("Resources:Gem:9~Artifact:7:2~Resources:3:x"));
        resources.SubResource(new Item("Resources:Gem:20"));

        GameManager.Instance.LoadPlayerCreated();
        Assert.Equal((150, 0, 2), (resources.GetResourceGold(), resources.GetResourceGem(), announced));
        Assert.Equal(2, Assert.Single(resources.GetResourceArtifact()).fragment);
        Assert.Throws<FormatException>(() => new Item("Pets:1:1"));
    }

    [Fact]
    public void A_countdown_drops_exactly_one_second_a_tick()
    {
        var countdown = new TimeCoolDown(1, 0, 30);
        // Zero seconds left is not yet finished: the loop's last step counts down once more from
        // 0, and only then does isFinishCount turn true.
        for (var left = 3630; left >= 0; left--, countdown.CoolDownSec())
            Assert.Equal((left, false), (countdown.GetSecondTime(), countdown.isFinishCount()));
        Assert.True(countdown.isFinishCount());
    }

    [Fact]
    public void A_reminder_replaces_the_one_of_its_id_and_the_texts_are_packaged()
    {
        var backEnd = Place(new AndroidNotifications());
        backEnd.SendNotification(NotificationScript.IDEnergy, "first", "", "", 10);
        backEnd.SendNotification(NotificationScript.IDEnergy, "second", "", "", 10);
        Assert.Equal("second", Assert.Single(NotificationTray.Scheduled).Value.Title);
        Assert.Equal(NotificationScript.IDEnergy, NotificationScript.Instance.listNotificationData[0].notificaionID);
    }

    /// <summary>
    /// A flat cost keeps the expected levels easy to work out.
    /// </summary>
    private sealed class HundredALevel : BaseLevel
    {
        public override int GetExpRequiredForLevel(int level) => 100;
    }
}

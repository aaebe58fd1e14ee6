/*
 * Sets the stored gear lines to work in a simulated fight and compares what they change with the
 * numbers in their own text. ALineDoesWhatItsTextSays first puts the row into line, which Text,
 * Figures, PutOn and the gauges read, so none of these may be used before. Trial is asked first,
 * and where it has no check, Gauge picks a measure, which Percent mostly takes before and after
 * PutOn. Kinds that work by cycles or on neighbours have tests of their own, which name item and
 * tier themselves.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

/// <summary>Each stored line of gear is gauged in a fight, and the figure must be one that its text gives.</summary>
public sealed partial class GearLineTests : RuneTest
{
    private const float Attack = 1000;

    /// <summary>
    /// Stands 3 away with a million health, so that ordinary blows do not kill it. Most gauges read
    /// their result from its losses.
    /// </summary>
    private readonly AIComponent target;
    /// <summary>
    /// Empty until a test has chosen its row; the tests that name their item themselves do without
    /// it.
    /// </summary>
    private RuneRow line = null!;

    public GearLineTests()
    {
        // A known attack and plenty of health make the losses on both sides easy to turn into
        // percent.
        Hero.stats[StatType.BulletDamage].UpdateBaseValue(Attack);
        (Life.maxHP, Life.HP) = (10_000, 10_000);
        target = Dummy(3, 0, hp: 1e6f);
    }

    /// <summary>The kinds whose lines have a test of their own below.</summary>
    private static string[] GaugedElsewhere =>
        [nameof(SpreadStatusRune), nameof(CadenceRune), nameof(TriggerOnAttacks)];

    /// <summary>
    /// Hands out only item and tier, by which the test finds its row again. Every stored kind not
    /// named above is covered without further listing.
    /// </summary>
    public static IEnumerable<object[]> Lines =>
        Stored().Where(row => !GaugedElsewhere.Contains(row.Kind)).Select(row => new object[] { row.Item, row.Tier });

    /// <summary>
    /// Tiers are counted from 0 in the rows and from 1 in the texts, so tier 2 reads the key that
    /// ends in effect3.
    /// </summary>
    private string Text => LOCHelper.GetLOCText($"{line.Item}_item_effect{line.Tier + 1}");

    /// <summary>
    /// Signs are not read: "-10%" gives 10, which is why Percent drops the sign too. The point is
    /// the decimal mark whatever the machine's culture.
    /// </summary>
    private double[] Figures =>
        [
            .. Regex
                .Matches(Text, @"\d+(\.\d+)?")
                .Select(match => double.Parse(match.Value, CultureInfo.InvariantCulture)),
        ];

    [Theory, MemberData(nameof(Lines))]
    public void ALineDoesWhatItsTextSays(int item, int tier)
    {
        // Fails if two rows share item and tier, as the text could not belong to both.
        line = Stored().Single(row => (row.Item, row.Tier) == (item, tier));
        if (Trial() is { } trial)
        {
            trial();
            return;
        }
        var gauged = Gauge();

        // Chances are counted over many blows, and times in whole frames.
        var slack = Text.Contains("chance") || Text.Contains("rests") || Text.Contains("reload") ? 0.25 : 0.05;
        // One matching figure is enough, since a text may also name times or counts. With the
        // usual slack, 20 lets 19 to 21 pass.
        Assert.True(Figures.Any(figure => Math.Abs(gauged - figure) <= slack * figure), $"{gauged} for \"{Text}\"");
    }

    [Theory]
    [InlineData(GunId.Crossbow, 4, 2)]
    [InlineData(GearId.MarksmanGloves, 0, 4)]
    public void EverySoManyShotsReachTheEndOfAColumn(int item, int tier, int cycle)
    {
        EquipGun(GunId.Crossbow);
        Dummy(5, 0);
        // Three dummies now stand in a row at 3, 5 and 7, and an ordinary bolt is not to reach the
        // last.
        var last = Dummy(7, 0);
        Wear(item, tier);
        var (shots, hits) = (RecordShots(), 0);
        last.enemyHealth.onHurt.Add(() => hits++);
        OpenFire();
        // Two full cycles and one shot more, which gives the last far-reaching bolt time to
        // arrive: with a cycle of 2, five shots and two hits.
        RunUntil(() => shots.Count == 2 * cycle + 1, 20);
        Assert.Equal(2, hits);
    }

    /// <param name="echoes">How often each throw comes.</param>
    [Theory]
    [InlineData(GunId.LightSavior, 5, 1)]
    [InlineData(GunId.LightConqueror, 7, 2)]
    public void EverySoManyAttacksBladesFlyAround(int gun, int cycle, int echoes)
    {
        EquipGun(gun);
        Hero.gun.weaponLevel = 2;
        var around = new[] { Dummy(3.5f, 3.5f), Dummy(3.5f, -3.5f), Dummy(-3.5f, 3.5f), Dummy(-3.5f, -3.5f) };
        Wear(GunId.LightSavior, GearId.ExcellentTier);
        var (shots, throws) = (RecordShots(), 0);
        // The rune is in the scene only once the item is worn, so its shooter is looked up after
        // that.
        Scene.Find<TriggerOnAttacks>()!._shooter.onShoot.Add(() => throws++);
        OpenFire();
        RunUntil(() => shots.Count == 2 * cycle + 2, 30);
        // Two cycles, one blade for each of the four dummies, times the echoes: 8 throws for the
        // first gun and 16 for the second.
        Assert.Equal(2 * around.Length * echoes, throws);
        Assert.All(around, enemy => Assert.True(Lost(enemy) > 0));
        // The word bounds keep a 5 from being found in a 15. Both cycles have to stand in the same
        // text.
        Assert.Matches($@"\b{cycle}\b", LOCHelper.GetLOCText($"{GunId.LightSavior}_item_effect3"));
    }

    /// <summary>
    /// The victim has to be burning and frozen when the hero's kill comes, as that is what is
    /// passed on. The neighbour is 2 away from it and must get both; the target is 7 away and must
    /// get nothing.
    /// </summary>
    [Fact]
    public void TheCharmPassesFireAndFrostToTheNeighbours()
    {
        var (victim, beside) = (Dummy(10, 0), Dummy(12, 0));
        Wear(GearId.FrostCharm, 4);
        BurnSystem.SharedInstance.Burn(victim.Node, 1, 1);
        FreezeSystem.SharedInstance.Freeze(victim, 5);
        victim.enemyHealth.AutoKill(Hero);
        RunFor(1);
        Assert.True(Lost(beside) > 0 && FreezeSystem.SharedInstance.IsFrozen(beside));
        Assert.Equal(0, Lost(target));
    }

    [Theory]
    [InlineData(nameof(GuardianRune))]
    [InlineData(nameof(SecondWindRune))]
    [InlineData(nameof(LastStandRune))]
    [InlineData(nameof(ActivateGameObjOnLastAmmoRune))]
    public void ARuneBuiltFromABareRowHasItsPartsAndLetsTheBattleGoOn(string kind)
    {
        // The row carries no data, so the rune must bring up its parts by itself. A deadly blow,
        // spent ammunition and a light wound then set off what it has, and the game must not be
        // left paused.
        Attach(GearRuneTemplates.Build(new RuneRow(0, 0, kind, null)));
        Hit(1e9f);
        Hero.ammo.UseAmmo(99);
        RunFor(0.2f);
        Life.Hurt(-0.5f);
        RunFor(3);
        Assert.False(PauseController.isPaused);
    }

    private static RuneRow[] Stored() =>
        WireJson.Read<RuneRow[]>(File.ReadAllText(Path.Combine(Content.Folder, "data/gear_runes.json")))!;

    /// <summary>
    /// The kind of rune chooses the measure and what sets the line off. Arms with a condition stand
    /// before the general one of the same type. A kind without an arm throws, so a new one cannot
    /// pass unmeasured.
    /// </summary>
    private double Gauge() =>
        line.Create<Rune>() switch
        {
            StatRune { statChanges: [var change] } => Percent(GaugeOf(change.type)),
            CritBurnOnHit => Percent(Criticals),
            StartOffWithLevel => GunLevel(),
            DamageUpOnMaxHP or DamageUpOnHP or AttachDamageBoostToVisionRune or StatUpTimerOnKill => Percent(Shot),
            StatBaseOnEnemy => Percent(() =>
            {
                // The target becomes an elite within the measure, and so for the plain shot as
                // well; what differs is the line alone.
                target.enemyType = EnemyType.Elite;
                return Shot();
            }),
            StatUpOnKill => Percent(Shot, () => Kill(1, EnemyType.Elite)),
            GainDamageOnKill => Percent(Shot, () => Kill(500)),
            StatUpOnPickup => Percent(
                Shot,
                () => ObjectPooler.SharedInstance.Spawn(nameof(HPPickup), Hero.Position),
                wait: 2
            ),
            StatUpOnPlayerRevive => Percent(Shot, () => Hero.Revive(showEffect: false, 1, is_night_mod: true)),
            StatsChangeByWood => Percent(Shot, () => NightFallsOn(1000)),
            HPLoseStatRune => Percent(Shot, () => SetHealth(Life.maxHP * 0.3f)),
            HPThresholdStatRune { isGreater: true } => Percent(Shot),
            HPThresholdStatRune => Percent(() => Hit(1000), () => SetHealth(Life.maxHP * 0.4f)),
            ReduceDamageOnPlayer => Percent(() => Hit(1000), () => Hit()),
            ReduceCDBow => SecondsSaved(),
            ReduceCDOnKill => Percent(ShotGap, () => Kill(240)),
            SingleStatChangeOnKill => Percent(ShotGap, () => Kill(12, EnemyType.Elite)),
            PassiveSlotUp => StrongerBoots(),
            RegenHPBonus => Percent(() => Healed(() => Life.HealingHP(100))),
            GainPlayerHPOnKill heal => Heals(() => Kill(heal.baseKillThreshold)),
            RegenHPOnKill => Heals(() =>
            {
                Kill(1, EnemyType.Elite);
                RunFor(4);
            }),
            RegenPlayerHPOvertime => Heals(() => RunFor(5)),
            GainHPOnMove => Heals(() => Hold(Key.Down, 3.2f)),
            GainShieldOnKill => KillsUntil(() => IsInvincible),
            DropHPOnKillRune => KillsUntil(() => Scene.Find<HPPickup>() is not null),
            ExplosionOnKill => Deals(
                () => SpawnEnemy(target.Position + Vector2.UnitX).enemyHealth.AutoKill(Hero),
                0.2f
            ),
            GainRadiationRingOnDamage => Deals(
                () =>
                {
                    Hero.Position += Vector2.UnitX;
                    Hit();
                },
                0.2f
            ),
            AttachObjectRune => Deals(() => RunUntil(() => Lost(target) > 0, 3), 0),
            SeismicWardRune => Deals(() => { }, 4) / 2,
            SpawnerRune => Deals(() => Hero.Position += new Vector2(2, 0), 6),
            _ => throw new InvalidOperationException($"{line.Kind} has no gauge."),
        };

    private Func<float> GaugeOf(StatType stat) =>
        stat switch
        {
            StatType.BulletDamage => Shot,
            StatType.CritRate => Criticals,
            StatType.ReduceDamage => () => Hit(1000),
            StatType.MoveSpeed => Stride,
            StatType.MaxHP => () =>
            {
                // Health is read after the day's start has been run, so that a raised maximum
                // shows in it.
                Hero.OnStartDailyMod();
                return Life.HP;
            },
            StatType.ProjectileSize => () => GunUtility.GetProjectileRecipe(Hero.gun).size,
            _ => throw new InvalidOperationException($"{stat} has no gauge."),
        };

    private void PutOn() => Wear(line.Item, line.Tier);

    /// <summary>By how much the line, and then what sets it off, change a measure.</summary>
    private double Percent(Func<float> measure, Action? trigger = null, float wait = 0.1f)
    {
        // The plain value must not be 0, as it is divided by. Both 1,000 to 1,150 and 1,000 to 850
        // give 15. The trigger comes after the plain measure, so whatever it changes by itself is
        // counted as the line's.
        var before = measure();
        PutOn();
        trigger?.Invoke();
        RunFor(wait);
        return 100 * Math.Abs(measure() / before - 1);
    }

    private double Heals(Action act)
    {
        PutOn();
        RunFrames(2);
        return 100 * Healed(act);
    }

    /// <summary>What the target loses, in percent of the hero's attack.</summary>
    private double Deals(Action act, float seconds)
    {
        PutOn();
        act();
        RunFor(seconds);
        // Counts everything since the test began, so the target must not have been hurt before:
        // 500 lost of an attack of 1,000 is 50.
        return 100 * Lost(target) / Attack;
    }

    private int KillsUntil(Func<bool> happened)
    {
        PutOn();
        var kills = 0;
        // Looks before each kill, so the one that brings it about is counted. If nothing happens
        // the result is 200.
        for (; !happened() && kills < 200; kills++)
            Kill();
        return kills;
    }

    private int GunLevel()
    {
        EquipGun(line.Item);
        // The first skill slot gets the record of the gun in hand before the line is put on, so
        // that the two agree.
        SkillGenerator.Instance.skillSelecteds[0] = GameDataManager.skill.activeSkillsDict[line.Item];
        PutOn();
        return Hero.gun.weaponLevel;
    }

    private double SecondsSaved()
    {
        // The line shortens the rest of the record that the battle began with.
        var shotgun = GameDataManager.weaponDatas.weapons.Find(gun => gun.id == line.Item)!;
        SkillGenerator.Instance.weaponSelected!.cooldown = shotgun.cooldown;
        var gap = ShotGapOfHeldGun();
        PutOn();
        return gap - ShotGapOfHeldGun();
    }

    private double StrongerBoots()
    {
        var plain = Stride();
        PutOn();
        var boots = (PassiveEffects)GiveSkill(SkillId.LastPoolPassive, level: 5);
        // The share by which the boots do more than their own figure: boots of 50 percent that
        // quicken the stride by 60 give 100 * (60 / 50 - 1) = 20.
        return 100 * (100 * (Stride() / plain - 1) / boots.listLevelUp[^1] - 1);
    }

    private float Shot()
    {
        // A refilled target has lost nothing, so the first loss seen is that of this shot.
        target.enemyHealth.HP = target.enemyHealth.maxHP;
        OpenFire();
        RunUntil(() => Lost(target) > 0, 5);
        var lost = Lost(target);
        Hero.disableAction.Flip();
        // The loss is already taken; the pause lets rounds still in the air land before the next
        // measure.
        RunFor(0.7f);
        return lost;
    }

    /// <summary>One more than the share of blows that are critical, so that none gives 1.</summary>
    private float Criticals()
    {
        const int Blows = 3000;
        var blows = Enumerable.Range(0, Blows).Select(_ => Strike(target)).ToList();
        // The least blow passes for a plain one, and those more than a tenth above it count as
        // critical. With 300 of 3,000 the result is 1.1, and coming from 1 Percent makes it 10.
        var plain = blows.Min();
        return 1 + blows.Count(blow => blow > 1.1f * plain) / (float)Blows;
    }

    /// <summary>With the slowest gun, whose time is nearly all rest.</summary>
    private float ShotGap()
    {
        EquipGun(GunId.BlackHoleCannon);
        return ShotGapOfHeldGun();
    }

    private float ShotGapOfHeldGun()
    {
        var shots = RecordShots();
        OpenFire();
        // Waits for exactly six, so shots have to be recorded one at a time; two in one frame
        // could step over it.
        RunUntil(() => shots.Count == 6, 30);
        Hero.disableAction.Flip();
        // The first gap is left out as the start; from the second shot to the sixth there are
        // four.
        return (shots[5] - shots[1]) / 4;
    }

    private float Stride()
    {
        // Starting from the same place makes strides comparable. The hero is left where the walk
        // ends, so callers that need him in the middle put him back.
        Hero.Position = Field;
        Hold(Key.Down, 1);
        return Hero.Position.DistanceTo(Field);
    }
}

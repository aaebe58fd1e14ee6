/*
 * Measures each gun against a column of sturdy dummies, so that speed bonuses, damage cards,
 * afflictions and piercing are shown to work whatever the hero holds. Pause and FirstBlow give the
 * plain readings, and the tests compare later readings with them as ratios. Helpers that fill the
 * field also empty it through Clear, while Volley leaves the gun frozen, so a test must release it
 * before the next free shooting. A second test compares the attack speed promised on each level's
 * card with the measured pause.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

/// <summary>What is promised to the hero whatever he holds, measured with every gun that he can hold.</summary>
public sealed class GunPromiseTests : TownModTest
{
    /// <summary>
    /// Mod numbers as Pick and Mod take them, which is the configured id less FirstId.
    /// </summary>
    private const int SteadyHand = 11,
        GloryHound = 28,
        LocalLegend = 31,
        DirtyBullets = 38,
        ColdShoulder = 42,
        SilverSentence = 49;

    private static readonly Vector2 Field = new(0, 28);

    public static TheoryData<int> Guns =>
        [
            GunId.Revolver,
            GunId.DoubleUzi,
            GunId.Shotgun,
            GunId.Gatling,
            GunId.Whip,
            GunId.WhipOfTruth,
            GunId.LightSavior,
            GunId.LightConqueror,
            GunId.Machete,
            GunId.BloodThirster,
            GunId.Crossbow,
            GunId.Ultrabow,
            GunId.BlackHoleCannon,
            GunId.NightsVeil,
        ];

    [Theory, MemberData(nameof(Guns))]
    public void EveryGunKeepsWhatIsPromisedToTheHero(int gun)
    {
        StartQuietNight();
        Hero.Position = Field;
        Hero.playerHealth.isInvincible.Flip();
        // A chance critical hit would spoil the ratios between single blows, so there may be none.
        Hero.stats[StatType.CritRate].UpdateBaseValue(0);
        EquipGun(gun);

        // By a card, a research or a challenge, to the frame: a Gatling waits three.
        var pause = Pause();
        Battle.indexSpeedAttack = 2;
        Assert.Equal(0.5, Pause() / pause, 0.13);
        Battle.indexSpeedAttack = 1;
        // Halving the reload time must do the same as doubling the attack index. Each change is
        // undone before the next, so both are held against the same first pause.
        Hero.stats[StatType.ReloadRate].AddPassiveBonus(-0.5f);
        Assert.Equal(0.5, Pause() / pause, 0.13);
        Hero.stats[StatType.ReloadRate].AddPassiveBonus(0.5f);

        var blow = FirstBlow();
        foreach (var card in new[] { SteadyHand, GloryHound, LocalLegend })
        {
            Pick(card);
            // The mod's number is a percentage: 50 would mean 1.5 times the plain blow. Clearing
            // after each card keeps the three from adding up.
            Assert.Equal(1 + Mod(card).stat_x / 100, FirstBlow() / blow, 0.02);
            Mods.ClearModOnEndBattle();
        }

        // At 100 both must act every time, as the assertions below allow no exception.
        Mod(ColdShoulder).stat_x = Mod(SilverSentence).stat_x = 100;
        Pick(DirtyBullets, ColdShoulder, SilverSentence);
        var crowd = Column(5);
        RunUntil(() => crowd.Exists(enemy => Lost(enemy) > 0));
        // No new shot may fall while the afflictions are checked, and 1.5 seconds let those in
        // flight land.
        Hero.gun.freezeGun = true;
        RunFor(1.5f);
        Assert.All(
            crowd.FindAll(enemy => Lost(enemy) > 0),
            enemy => Assert.True(enemy is { is_plague: true, is_chill: true })
        );
        Clear();

        // The victim's single hit point makes the first hit a kill, and the mark must then pass to
        // the witness standing 2 away.
        var (victim, witness) = (SpawnDummy(Field + new Vector2(4, 0), hp: 1), SpawnDummy(Field + new Vector2(4, 2)));
        Hero.gun.freezeGun = false;
        RunUntil(() => victim.enemyHealth.isDead);
        Assert.True(SilverMarkSystem.SharedInstance.IsSilverMark(witness));
        Clear();
        Mods.ClearModOnEndBattle();

        // A black hole passes through nobody: it takes in whoever is near. A pellet always goes through one.
        if (gun is GunId.BlackHoleCannon or GunId.NightsVeil or GunId.Shotgun)
            return;
        Templates.Spawn(GearRuneTemplates.PathOf(2100004, 0)).Require<Rune>().Attach(Hero, 1);
        crowd = Column(5);
        // Keeps the best of four volleys, since a single one may miss part of the column. Losses
        // are compared with those before each volley, so old wounds do not count.
        var most = 0;
        for (var shot = 0; shot < 4; shot++)
        {
            var before = crowd.ConvertAll(Lost);
            Volley();
            most = Math.Max(most, crowd.Zip(before).Count(pair => Lost(pair.First) > pair.Second));
        }
        Assert.Equal(crowd.Count, most);
    }

    [Fact]
    public void AGunsCardSaysHowMuchFasterItsNextLevelFires()
    {
        StartQuietNight();
        Hero.Position = Field;
        foreach (var gun in GameDataManager.skill.activeSkills.FindAll(skill => GunId.IsBase(skill.id)))
        {
            EquipGun(gun.id);
            Hero.gun.weaponLevel = 1;
            var pause = Pause();
            for (var level = 2; level <= SkillDraw.TopLevel; level++)
            {
                Hero.gun.weaponLevel = level;
                // The old pause is kept in before, since the next line overwrites it with the
                // pause at this level.
                var (before, card) = (pause, RichText.Plain(gun.CardEffect(level)));
                pause = Pause();
                var promised = Regex.Match(card, @"Attack.speed.\+(\d+)");
                // A card without a promise must leave the pause unchanged. From 0.6 to 0.5 seconds
                // gives 100 * (0.6 / 0.5 - 1) = 20, to be met within 2 points.
                Assert.Equal(
                    promised.Success ? int.Parse(promised.Groups[1].Value) : 0,
                    100 * (before / pause - 1),
                    2.0
                );
            }
        }
    }

    /// <summary>
    /// A line running away from the hero's post, at 3, 3.7, 4.4 and so on to his right. A million
    /// hit points keep the dummies alive through long measurements.
    /// </summary>
    private List<AIComponent> Column(int count) =>
        [.. Enumerable.Range(0, count).Select(i => SpawnDummy(Field + new Vector2(3 + 0.7f * i, 0), hp: 1e6f))];

    private void Clear()
    {
        // Hiding avoids a death, which some mods react to. The wait lets shots under way run out
        // before the next reading.
        Enemies.ForEach(enemy => enemy.Node.Hide());
        RunFor(1.5f);
    }

    /// <summary>Seconds between two shots.</summary>
    private float Pause()
    {
        Column(1);
        List<float> shots = [];
        Action note = () => shots.Add(Clock.Time);
        Hero.gun.OnShoot.Add(note);
        RunUntil(() => shots.Count > 8, 30);
        Hero.gun.OnShoot.Remove(note);
        Clear();
        // Nine shots enclose eight gaps, and their mean evens out the rounding to whole frames.
        return (shots[8] - shots[0]) / 8;
    }

    private float FirstBlow()
    {
        var enemy = Column(1)[0];
        var blow = 0f;
        // A wound arrives as a negative change. Only the first is kept, so later hits cannot alter
        // the reading.
        enemy.enemyHealth.onHurt.Add(change => blow = blow == 0 ? -change : blow);
        RunUntil(() => blow > 0);
        Clear();
        return blow;
    }

    /// <summary>One shot, and all that comes of it.</summary>
    private void Volley()
    {
        var hasFired = false;
        // The gun freezes itself from within its own shot, so no second one can slip in before the
        // test reacts.
        Action note = () => hasFired = Hero.gun.freezeGun = true;
        Hero.gun.OnShoot.Add(note);
        Hero.gun.freezeGun = false;
        RunUntil(() => hasFired);
        Hero.gun.OnShoot.Remove(note);
        RunFor(2.5f);
    }
}

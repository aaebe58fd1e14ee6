/*
 * Grants hero skills in a running battle and checks the shots they put out, the enemies they hurt
 * and the id their damage is booked under. A test places dummies, gives the skill, steps simulated
 * time, then reads the scene, the stats or the generator's damage totals. Changed records and
 * equipped gadgets must be in place before the skill is given, and shot listeners are hooked up
 * right after it, before time runs again.
 */
namespace Duskmere.Game.Tests;

public class HeroSkillTests : FieldTest
{
    private static SkillGenerator Generator => SkillGenerator.Instance;

    /// <summary>
    /// A row holds the skill id, the node name of its shot and the least number of such nodes that
    /// must be out at one moment. With 3, a peak of 5 passes and a peak of 2 fails.
    /// </summary>
    [Theory]
    [InlineData(SkillId.Horseshoe, "SkillHorseshoe", 1)]
    [InlineData(SkillId.Hammer, "SkillHammer", 2)]
    [InlineData(SkillId.Drill, "SkillDrill", 1)]
    [InlineData(SkillId.BlackHawk, "SkillDarkFeather", 4)]
    [InlineData(SkillId.WhiteEagle, "SkillFeather", 1)]
    [InlineData(SkillId.SheriffBadge, HeroSkillShots.SheriffBadge, 3)]
    [InlineData(SkillId.LaserBeam, "Strike", 2)]
    [InlineData(SkillId.CaptainShield, "SkillBuckler", 1)]
    [InlineData(SkillId.Plasma, HeroSkillShots.PlasmaBall, 3)]
    [InlineData(SkillId.Pineapple, "SkillPineapple", 1)]
    [InlineData(SkillId.GoldLaser, "SkillSunbeam", 2)]
    [InlineData(SkillId.SpiralBlade, "SkillBlade", 3)]
    [InlineData(SkillId.StormHammer, "SkillStormHammer", 8)]
    [InlineData(SkillId.WhistlingArrow, "SkillArrow", 1)]
    [InlineData(SkillId.MechaPhoenix, "SkillFireFeather", 2)]
    [InlineData(SkillId.SupersonicSpeaker, "SkillSoundWall", 1)]
    [InlineData(SkillId.ProtectiveBadge, HeroSkillShots.ProtectiveBadge, 6)]
    [InlineData(SkillId.EvolvedBeam, "SkillSpark", 6)]
    [InlineData(SkillId.BeamWave, "SkillSpark", 6)]
    [InlineData(SkillId.AcidDevice, "SkillFlask", 6)]
    [InlineData(SkillId.MegaRocket, "SkillMegaRocket", 1)]
    [InlineData(SkillId.FirstDiscWave, "PF_QuantumDisc", 3)]
    [InlineData(SkillId.SecondDiscWave, "PF_QuantumDisc", 2)]
    [InlineData(SkillId.QuantumDisc, "PF_QuantumDisc", 2)]
    [InlineData(SkillId.EvolvedLightning, "Bolt", 2)]
    [InlineData(SkillId.Spinner, HeroSkillShots.SpinnerBall, 6)]
    [InlineData(SkillId.EvolvedPineapple, "SkillIronPineapple", 1)]
    [InlineData(SkillId.EvolvedLaser, "SkillMoonbeam", 8)]
    public void A_skill_puts_out_its_volley_and_deals_damage_under_its_own_id(int id, string shot, int atOnce)
    {
        for (var i = 0; i < 12; i++)
        {
            // One is near enough for the flail.
            var place =
                Maths.Direction(30 * i + 15)
                * (
                    i == 0 ? 2.5f
                    : i % 2 == 0 ? 4.5f
                    : 6
                );
            Dummy(place.X, place.Y);
        }
        GiveSkill(id);

        var most = 0;
        for (var i = 0; i < 90; i++)
        {
            RunFor(0.03f);
            // The search returns components and one shot may carry several, so their nodes are
            // made distinct; otherwise a single shot could count twice.
            most = Math.Max(
                most,
                Scene.FindAll<Component>().Select(part => part.Node).Distinct().Count(node => node.Name == shot)
            );
        }

        Assert.True(most >= atOnce, $"At most {most} were out.");
        Assert.True(Generator.totalSkillDamages[id] > 0);
    }

    [Fact]
    public void Quantum_discs_split_in_two_at_each_of_their_first_two_hits()
    {
        Hero.gun.Node.Hide();
        var enemy = Dummy(5, 0, hp: 1e7f);
        GiveSkill(SkillId.FirstDiscWave);
        HashSet<float> sizes = [];
        var most = 0;
        for (var time = 0f; time < 3.5f; time += 0.1f)
        {
            RunFor(0.1f);
            var discs = Scene.FindAll<QuantumDiscProjectile>();
            most = Math.Max(most, discs.Count);
            sizes.UnionWith(discs.Select(disc => MathF.Round(disc.Node.LocalScale.X, 1)));
        }
        Assert.True(Lost(enemy) > 0);
        // Size tells the generations apart: 1 when thrown, 0.8 after the first split, 0.6 after
        // the second. A third split that shrank the disc again would add a fourth size and fail.
        Assert.Equal([0.6f, 0.8f, 1], sizes.Order());
        // Three discs doubling twice come to 3 × 2 × 2 = 12, the ceiling. Three unsplit discs
        // would stay below the floor of 5.
        Assert.InRange(most, 5, 12);
    }

    [Fact]
    public void An_evolution_fires_its_volley_in_gaps_and_a_whole_cycle_lasts_its_cooldown()
    {
        Dummy(9, 0);
        var record = GameDataManager.skill.evoSkills.Single(skill => skill.id == SkillId.MegaRocket);
        (record.numberOfProjectiles, record.fireRate, record.cooldown) = (4, 0.25f, 2);
        GiveSkill(record.id);
        List<float> times = [];
        Scene.FindAll<SkillEvoSummon>().Single().shooter!.onShoot.Add(() => times.Add(Clock.Time));

        RunFor(2.2f);

        // Times count from the first shot, rounded to eighths to absorb frame steps. Four shots
        // 0.25 apart end at 0.75, and the next cycle opens at 2, not at 0.75 + 2 = 2.75, so the
        // cooldown includes the volley. The run of 2.2 seconds stops before a further shot at
        // 2.25.
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 2], times.Select(time => MathF.Round((time - times[0]) * 8) / 8));
    }

    [Fact]
    public void The_damage_report_counts_caltrops_for_the_evolution_that_scatters_them()
    {
        var target = Dummy(-3, 3);
        Hero.gun.Node.Hide();
        GiveSkill(SkillId.EvolvedPineapple);
        // With the gun hidden and the evolution's own summon switched off, the damage is left to
        // the caltrops, so a total under the evolution's id shows that they are credited to it.
        Scene.FindAll<SkillEvoSummon>().Single().Enabled = false;
        RunUntil(() => Lost(target) > 0);
        Assert.True(Generator.totalSkillDamages[SkillId.EvolvedPineapple] > 0);
    }

    [Fact]
    public void Caltrops_go_round_the_compass_but_never_down_and_hurt_enemies()
    {
        var target = Dummy(-3, 3);
        Hero.gun.Node.Hide();
        GiveSkill(SkillId.CaltropsWave);
        List<float> headings = [];
        // The caltrop nearest the hero is taken to be the one just thrown. Adding 360 before the
        // remainder turns -45 into 315, and rounding first makes 359.9999 into 360 and then 0.
        Scene
            .FindAll<SkillCaltrops>()
            .Single()
            .shooter.onShoot.Add(() =>
                headings.Add(
                    MathF.Round(
                        Scene
                            .FindAll<CaltropsProjectile>()
                            .MinBy(spike => spike.Position.DistanceTo(Hero.Position))!
                            .vector.Angle + 360
                    ) % 360
                )
            );

        RunFor(4.2f);

        // Headings fall by 45 from 180. After 315 would come 270, straight down, which is skipped
        // for 225, and the eighth shot is back at 180.
        Assert.Equal([180, 135, 90, 45, 0, 315, 225, 180], headings);
        Assert.True(Generator.totalSkillDamages[SkillId.CaltropsWave] > 0 && Lost(target) > 0);
    }

    /// <summary>
    /// A passive passes when its reading grows. Reload rate and damage reduction improve by
    /// falling, so their readings are negated, and regeneration reads 0 while the hero has no such
    /// component. The readers look up Hero when called, so one table serves the next battle's hero
    /// as well.
    /// </summary>
    [Fact]
    public void Each_passive_raises_its_own_value_and_nothing_is_left_in_the_next_battle()
    {
        (int Id, Func<float> Value)[] passives =
        [
            (1130000, Stat(StatType.ProjectileSpeed)),
            (1130001, () => -Stat(StatType.ReloadRate)()),
            (1130002, () => Hero.Node.GetInChildren<RegenHPOvertime>()?.regenRate ?? 0),
            (1130003, Stat(StatType.ProjectileDuration)),
            (1130004, () => Hero.playerHealth.maxHP),
            (1130005, Stat(StatType.Player_Range)),
            (1130006, () => Hero.pickupRange.LocalScale.X),
            (1130007, Stat(StatType.BulletDamage)),
            (1130008, () => Hero.stats[StatType.Wood_Up].Modify(0)),
            (1130009, () => Hero.playerGold.goldMultiplier.Pvalue()),
            (1130010, () => -Stat(StatType.ReduceDamage)()),
            (1130011, Stat(StatType.MoveSpeed)),
        ];
        var before = Values();
        GiveSkill(SkillId.ProtectiveBadge);
        Dummy(5, 0);
        foreach (var (id, value) in passives)
        {
            var was = value();
            GiveSkill(id);
            Assert.True(value() > was, $"{id} did nothing.");
        }
        RunFor(1);

        var first = Battle;
        GameDataManager.Instance.isLoadStageProgress = false;
        ControlMoveScene.MoveToBattle();
        // The old battle is not gone as soon as the move is asked for, so it is watched until it
        // dies; values read sooner could still be the raised ones.
        RunUntil(() => !first.IsAlive());
        AwaitFirstDay();

        Assert.Equal(before, Values());
        Assert.Single(Generator.skillSelecteds);
        Assert.Empty(Scene.FindAll<SkillEvoSummon>());

        Func<float> Stat(StatType type) => () => Hero.stats[type].Pvalue();
        float[] Values() => [.. passives.Select(passive => MathF.Round(passive.Value(), 4))];
    }

    [Fact]
    public void A_skill_that_shares_its_id_with_a_building_has_a_card_of_its_own()
    {
        (SkillData Heros, SkillData Towns)[] pairs =
        [
            .. new[] { GunId.Machete, GunId.Crossbow }.Select(id =>
                (GameDataManager.skill.activeSkillsDict[id], BuildingHelper.FindActive(id)!)
            ),
            .. new[] { BuildingSkillId.House, BuildingSkillId.Wall }.Select(id =>
                (SkillGenerator.Instance.GetSkillById(id)!, BuildingHelper.CopyPassive(id)!)
            ),
        ];
        Assert.All(
            pairs,
            pair =>
            {
                Assert.NotEqual(pair.Towns.name, pair.Heros.name);
                // OfType also drops nulls, so a count of 2 needs both cards to have a picture and
                // the pictures to differ. A missing or shared one gives 1.
                Assert.Equal(
                    2,
                    new[] { pair.Heros.GetSprite(), pair.Towns.GetSprite() }.OfType<Sprite>().Distinct().Count()
                );
            }
        );
    }

    [Fact]
    public void A_gadget_shortens_an_evolutions_cycle_from_the_start()
    {
        Dummy(9, 0);
        GameDataManager.GadgetEquip = [WireJson.Blank<Gadget>(it => it.itemRelateSkill = [SkillId.MegaRocket])];
        var record = (EvoSkill)GiveSkill(SkillId.MegaRocket);
        List<float> times = [];
        Scene.Find<SkillEvoSummon>()!.shooter!.onShoot.Add(() => times.Add(Clock.Time));
        RunUntil(() => times.Count == 2);
        // Two shots span a whole cycle as long as the volley is a single shot; with more, this
        // would measure the gap inside a volley.
        Assert.Equal(record.cooldown - 0.5f, times[1] - times[0], 0.05f);
    }

    [Fact]
    public void Whatever_the_pool_offers_can_be_granted_and_every_evolution_it_names_is_in_it()
    {
        // The skills that only towers and crews have are no part of it.
        var pool = Generator.skillDatas;
        GameDataManager.GadgetEquip =
        [
            WireJson.Blank<Gadget>(it => it.itemRelateSkill = pool.ConvertAll(skill => skill.id)),
        ];
        Dummy(5, 0, hp: 1e8f);
        // Exactly two pool entries must match an active skill, its evolution and its prerequisite.
        // If one is missing the count is 1, and a duplicate makes it 3.
        Assert.All(
            pool.OfType<ActiveSkill>(),
            active => Assert.Equal(2, pool.Count(skill => skill.id == active.evoId || skill.id == active.prereqId))
        );
        // The evolutions first, which would take the places of what grows into them.
        foreach (
            var skill in pool.Where(skill => skill.id >= SkillId.Horseshoe).OrderBy(skill => skill is not EvoSkill)
        )
        {
            // False sorts before true, which puts evolutions first. Sorting also copies the
            // sequence as the loop starts, so a grant that alters the pool can't upset the loop.
            var summons = Hero.Node.Children.Count;
            GiveSkill(skill.id);
            Assert.Equal((skill.id, summons + 1), (skill.id, Hero.Node.Children.Count));
        }
        RunFor(3);
    }

    [Fact]
    public void One_whistling_arrow_goes_from_enemy_to_enemy_whichever_side_it_comes_from()
    {
        Hero.gun.freezeGun = true;
        AIComponent[] enemies = [Dummy(-5, 0), Dummy(-7, 6), Dummy(4, -4)];
        RunFor(2);
        GiveSkill(SkillId.WhistlingArrow);
        RunFor(5.9f);
        Assert.All(enemies, enemy => Assert.True(Lost(enemy) > 0));
    }
}

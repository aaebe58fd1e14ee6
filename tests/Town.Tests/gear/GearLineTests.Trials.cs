/*
 * Puts to the proof, in a staged fight, those gear lines whose effect needs more than one plain
 * measure. Trial chooses a check by the type of rune that the line creates, and a type it does not
 * list gives null, upon which the caller falls back on Gauge. A check usually takes a plain
 * measure, calls PutOn, sets the line off and compares the result with Figures, the numbers of the
 * line's text in the order in which they stand there. Hero, target and clock are shared by the
 * steps of a check, so plain measures have to come before PutOn.
 */
namespace Duskmere.Game.Tests;

// The lines that one number does not sum up: they have none or several, or need a town or a crowd.
public sealed partial class GearLineTests
{
    /// <summary>
    /// Creates the rune just to look at its type, and hands the check back without running it. The
    /// arm of EquipActiveSkill with a tier condition has to stand before the one without, which
    /// would otherwise take that tier too.
    /// </summary>
    private Action? Trial() =>
        line.Create<Rune>() switch
        {
            PierceOnKill => KillingRoundFliesOn,
            AutoKillRune => () => Is(Figures[0], Lash(crowd => crowd.Count(one => one.enemyHealth.isDead)), 0.35),
            BurnOnHit => LashesBurn,
            BurnFreezeOnHitRune => ShotsBurnAndFreeze,
            TriggerKatana => () => Is(50, Percent(OwnGunsShot)),
            TriggerBows => () => Assert.True(Percent(OwnGunsShot) > 5),
            ApplySizeBlackHoleOnHit => BlackHolesGrow,
            EquipActiveSkill when line.Tier == GearId.ExcellentTier => () => BurnsOnlyAt(new(2, 0)),
            EquipActiveSkill => AuraDoubles,
            GainRadiationRingBuff => PulseDoubles,
            GainRadiationRingBuffRange => PulseReachesFarther,
            GainRadiationRingOnHeal => () => BurnsOnlyAt(new(2, 0), () => Healed(() => Life.HealingHP(50))),
            GainRadiationRingOnKill => KillsLeaveRings,
            GainRadiationRingOnMove => WalkingLeavesARing,
            TrailOnMove => () => BurnsOnlyAt(new(0, -0.25f)),
            ResearchCenterBonus => ResearchIsStronger,
            BonusWoodOnNextWave => WoodBearsInterest,
            ReduceBuildingCost => BuildingIsCheaper,
            AuraSlow => AuraSlows,
            ModifyAtkWithRangePlayer => () => Is(Figures[0], Percent(TowerFire(blows => blows.Min(one => one.Lost)))),
            ReduceCooldownByRangePlayer => () =>
                Is(Figures[0], Percent(TowerFire(blows => blows[^1].Time - blows[1].Time)), 0.25),
            BuildingInvisibleRune => BuildingsOutlastTheirEnd,
            RegenAllyHPInRange => BuildingsMend,
            RegenHPByWood => WoodHeals,
            ReduceProjectileDamageOnPlayer => FirstShotsAreSoftened,
            RevivePlayerOnDeath => RisesAtOnce,
            GainShockwaveShieldOnKill => ShockwaveIsReleased,
            ReduceReviveTime => RisesSooner,
            GrowthRune => ALevelDropsAHeart,
            ElementalShieldRune => BurnsShield,
            InvicibleOnPlayer => AHurtShields,
            GainSpeedOnKill => KillsSpurOn,
            StartWithRandomSkill => SkillsAreBrought,
            SecondWindRune => () => Is(Figures[0], RescuedOnceANight(() => !PauseController.isPaused && !IsInvincible)),
            LastStandRune => () =>
            {
                // The clock is read before the line is put on, so the two frames ahead of the blow
                // count as well; the slack of a tenth takes them in.
                var start = Clock.Time;
                RescuedOnceANight(() => !IsInvincible);
                Is(Figures[0], Clock.Time - start, 0.1);
            },
            GuardianRune => SummonsTakeBlows,
            BlessingRune => AShieldComesBack,
            ElementalBarrageRune => BurnsQuickenFire,
            MomentumRune => () =>
                Is(Figures[0], Percent(Stride, () => ExpAutoSpawner.StartRoundSpawnEXP_New(Hero.Position, 1), wait: 1)),
            _ => null,
        };

    /// <summary>
    /// The slack is a share of the expected figure: 50 with 0.05 lets 47.5 to 52.5 pass. An
    /// expected 0 leaves no room at all.
    /// </summary>
    private static void Is(double expected, double gauged, double slack = 0.05) =>
        Assert.InRange(gauged, expected * (1 - slack), expected * (1 + slack));

    /// <summary>The health left after the rescue, in percent.</summary>
    private double RescuedOnceANight(Func<bool> isOver)
    {
        // The two frames let the line settle in before the blow, which is far beyond the hero's
        // 10,000 health, so that being alive afterwards proves the rescue.
        PutOn();
        RunFrames(2);
        Hit(1e9f);
        Assert.False(Life.isDead);
        RunUntil(isOver, 10);
        return 100 * Life.HP / Life.maxHP;
    }

    /// <summary>
    /// The first deadly blow costs no summon, each further one costs one, and the blow after the
    /// last of them kills. With a figure of 2 the loop runs for 0, 1 and 2 summons taken, and the
    /// fourth blow in all is the deadly one. The next night must bring the full number back.
    /// </summary>
    private void SummonsTakeBlows()
    {
        for (var i = 0; i < 3; i++)
            BuildPlot<BuildingTower>();
        PutOn();
        RunFor(1);
        var summons = Scene.FindAll<Summon>().Count;
        Hit(1e9f);
        for (var taken = 0; taken <= Figures[0]; taken++)
        {
            RunFor(0.2f);
            Assert.Equal((false, summons - taken), (Life.isDead, Scene.FindAll<Summon>().Count));
            Hit(1e9f);
            // A blow may pause the game, so the next round waits until time runs again.
            RunUntil(() => !PauseController.isPaused);
        }
        Assert.True(Life.isDead);
        NextNight(wood: 0);
        Assert.Equal(summons, Scene.FindAll<Summon>().Count);
    }

    /// <summary>
    /// The gun is equipped before the plain measure, so that both gaps belong to the same gun.
    /// </summary>
    private void BurnsQuickenFire()
    {
        EquipGun(line.Item);
        PutOn();
        var plain = ShotGapOfHeldGun();
        for (var burn = 0; burn < Figures[0]; burn++)
            BurnSystem.SharedInstance.WhipBurn(target.Node, 1, 1, 0);
        // A shorter gap is turned into a faster rate: from 0.5 to 0.4 seconds is 100 * (0.5 / 0.4
        // - 1) = 25 percent.
        Is(Figures[1], 100 * (plain / ShotGapOfHeldGun() - 1), 0.15);
        RunFor((float)Figures[2]);
        Is(plain, ShotGapOfHeldGun());
    }

    /// <summary>
    /// The shield has to stop the first hit and be gone a second later.
    /// </summary>
    private void AShieldComesBack()
    {
        PutOn();
        RunFor(3);
        Assert.Equal(0, Hit());
        RunFor(1);
        Assert.True(Hit() > 0);
        // The return is timed from the hit that was stopped, hence the 1 for the second already
        // run: a figure of 10 needs about 9 more.
        Is(Figures[^1], 1 + SecondsUntil(() => IsInvincible), 0.1);
    }

    /// <summary>
    /// The second dummy stands behind the target in the same row. It must stay whole while the
    /// target survives a shot, and lose health once the target, left with 1 health, is killed by
    /// the next.
    /// </summary>
    private void KillingRoundFliesOn()
    {
        var behind = Dummy(7, 0);
        PutOn();
        OneShot();
        Assert.Equal(0, Lost(behind));
        target.enemyHealth.HP = 1;
        OneShot();
        Assert.True(Lost(behind) > 0);
    }

    /// <summary>
    /// Four hundred burns are awaited instead of the usual hundred, which narrows the scatter of a
    /// chance.
    /// </summary>
    private void LashesBurn()
    {
        var burns = Count(BurnSystem.InflictBurnEvent);
        Is(Figures[0], Lash(_ => burns(), enough: 400), 0.2);
        // A text with exactly two figures also promises a slowdown; others are done here.
        if (Figures is not [_, var slow])
            return;
        // The crowd is cleared away, then the plain pace is taken with fire stopped and the hero
        // 12 away. The second pace is taken under fire at 3: a drop from 2 to 1.4 counts as 30
        // percent.
        Enemies.ForEach(enemy => enemy.enemyHealth.AutoKill());
        var plain = Pace(12);
        OpenFire();
        Is(slow, 100 * (1 - Pace(3, seconds: 6) / plain), 0.25);
    }

    private void ShotsBurnAndFreeze()
    {
        var (burns, freezes) = (Count(BurnSystem.InflictBurnEvent), Count(FreezeSystem.InflictFreezeEvent));
        Is(Figures[0], Lash(_ => burns(), enough: 400), 0.2);
        // Burns and freezes are separate chances with the same figure, so their counts need only
        // lie within 40 percent of each other.
        Is(burns(), freezes(), 0.4);
        RunUntil(() => !Enemies.Exists(FreezeSystem.SharedInstance.IsFrozen));
        // Lash has stopped the fire, so the time from the last hit to the last thaw stands for the
        // length of a freeze. The counter that Lash attached is still in the scene and knows that
        // hit.
        Is(Figures[1], Clock.Time - Scene.Find<HitCounter>()!.lastHitAt, 0.25);
    }

    private void BlackHolesGrow()
    {
        EquipGun(line.Item);
        PutOn();
        OpenFire();
        RunUntil(() => Scene.Find<BlackHole>() is not null);
        // The size on first sight is the unit for both later measures.
        var first = Scene.Find<BlackHole>()!.Node.LocalScale.X;
        // With the target alone a hole may grow a little, by 1 to 30 percent; thirty more enemies
        // on the same spot must bring it to twice its first size.
        Assert.InRange(Widest(), 1.01f, 1.3f);
        Crowd(30);
        Is(2, Widest());

        float Widest()
        {
            // Starts from 0 at each call, so the second measure does not inherit the widest hole
            // of the first.
            var widest = 0f;
            Watch(
                8,
                () => Scene.FindAll<BlackHole>().ForEach(hole => widest = MathF.Max(widest, hole.Node.LocalScale.X))
            );
            return widest / first;
        }
    }

    /// <summary>
    /// The place is an offset like that of any dummy. The second dummy, far off on the other side,
    /// shows that the harm is local and does not reach everyone.
    /// </summary>
    private void BurnsOnlyAt(Vector2 place, Action? trigger = null)
    {
        var (inside, outside) = (Dummy(place.X, place.Y), Dummy(-8, 0));
        PutOn();
        trigger?.Invoke();
        RunFor(1);
        Assert.True(Lost(inside) > 0);
        Assert.Equal(0, Lost(outside));
    }

    /// <summary>
    /// The line of ExcellentTier, which brings the aura itself, is worn first, so Percent compares
    /// the aura with and without the line under test. Double the loss is a change of 100.
    /// </summary>
    private void AuraDoubles()
    {
        target.Position = Field + new Vector2(2, 0);
        Wear(line.Item, GearId.ExcellentTier);
        Is(100, Percent(() => LostIn(() => RunFor(4))), 0.25);
    }

    private void PulseDoubles()
    {
        target.Position = Field + new Vector2(2, 0);
        Wear(line.Item, GearId.ExcellentTier);
        // The second hit comes 3.2 seconds after the line is put on, which gives what the first
        // one set off time to run out.
        Is(100, Percent(() => LostIn(() => Hit()), wait: 3.2f));
    }

    private void PulseReachesFarther()
    {
        // Forty dummies, from 2.0 to 5.9 away in steps of 0.1, serve as a ruler.
        var ruler = Enumerable.Range(20, 40).Select(tenths => Dummy(-tenths / 10f, 0)).ToList();
        Wear(line.Item, 4);
        var (radius, plain) = (Scene.Find<GainRadiationRingOnHeal>()!.radius, Reach());
        PutOn();
        // The gain is divided by the ring's own radius, not by the reach read off the dummies:
        // with radius 3, a reach going from 3.4 to 4.0 is 20 percent.
        Is(Figures[0], 100 * (Reach() - plain) / radius, 0.15);

        float Reach()
        {
            Healed(() => Life.HealingHP(50));
            // The ruler runs from near to far, so the last dummy hurt marks the reach. Losses add
            // up over both calls, which does no harm as long as the second ring is the wider.
            return ruler.FindLast(mark => Lost(mark) > 0)!.Position.DistanceTo(Field);
        }
    }

    private void KillsLeaveRings()
    {
        BurnsOnlyAt(new(12, 1), () => Kill(20));
        // Twenty kills leave just two rings standing, though the loop below expects one from about
        // every second kill.
        Assert.Equal(2, Scene.FindAll<MolotovBurn>().Count);
        // The 1 is the second that BurnsOnlyAt has already let pass.
        Is(Figures[0], 1 + SecondsUntil(() => Scene.Find<MolotovBurn>() is null), 0.1);

        var rings = 0;
        for (var kill = 0; kill < 200; kill++)
        {
            Kill();
            rings += Scene.FindAll<MolotovBurn>().Count;
            // Each ring is hidden once counted, or the next kill would count it again.
            Scene.Find<MolotovBurn>()?.Node.Hide();
        }
        // Half of 200 kills, give or take a quarter: 75 to 125 rings pass.
        Is(100, rings, 0.25);
    }

    private void WalkingLeavesARing()
    {
        var plain = Stride();
        Hero.Position = Field;
        // The stride has carried the hero off, so he is put back and given a moment before the
        // line goes on.
        RunFor(0.2f);
        PutOn();
        Press(Key.Down);
        var walked = SecondsUntil(() => Scene.Find<MolotovBurn>() is not null);
        Press(default(Key));
        var inside = SpawnDummy(Scene.Find<MolotovBurn>()!.Position, damage: 0);
        // The main building's summon is hidden so that it does not add its own blows to what the
        // ring does to the dummy.
        Level.mainBuilding.skillAttackingSummon?.Hide();
        // This stride also gives the ring its second to burn the dummy, so the loss is checked
        // after it.
        var isSpurred = Stride() > 1.05f * plain;
        Assert.True(Lost(inside) > 0);
        Assert.Equal(line.Tier > GearId.ExcellentTier, isSpurred);
        if (!isSpurred)
        {
            // Up to ExcellentTier the first figure is the time walked until a ring appears; above
            // it, it is how long the spur lasts.
            Is(Figures[0], walked, 0.1);
            return;
        }
        // One second less, since the stride above has used it up.
        RunFor((float)Figures[0] - 1);
        Is(plain, Stride(), 0.02);
    }

    private void ResearchIsStronger()
    {
        Is(Figures[0], Percent(Shot));
        var worn = Shot();
        Templates
            .Get(SummonBuilder.PathOf(BuildingSkillId.ResearchDamage))
            .Copy(Hero.Node)
            .Require<SkillPassiveSummon>()
            .UpgradeSkill(new PassiveEffects { listLevelUp = [100] }, research_center: true);
        // The copied research adds 100 percent, which alone would double the shot. What goes
        // beyond twice is the line's work: a ratio of 2.2 gives 20.
        Is(Figures[1], 100 * (Shot() / worn - 2));
    }

    private void WoodBearsInterest()
    {
        // So much that the night's own pay is lost in it.
        const float Held = 100_000;
        PutOn();
        NightFallsOn(Held);
        SkipToDawn();
        RunFor(1);
        // For example, 105,000 wood after dawn is an interest of 5 percent.
        Is(Figures[0], 100 * (Hero.playerWood.totalWood / Held - 1));
    }

    private void BuildingIsCheaper()
    {
        BuildPlot<BuildingTower>();
        BuildPlot<BuildingHouse>();
        // The list fixes the prices now. Prices is lazy, and without it both sides of the
        // comparison would be read after PutOn.
        var before = Prices().ToList();
        PutOn();
        // Prices are whole numbers, so a small one strays from the exact share; hence the wide
        // slack. From 80 to 68 is 15 percent.
        Assert.All(before.Zip(Prices()), price => Is(Figures[0], 100 - 100.0 * price.Second / price.First, 0.25));

        // An empty plot is paid by its own rows, not by those of a kind.
        IEnumerable<int> Prices() => Level.listBuilding.Select(building => building.GetCurrentPrice());
    }

    /// <summary>
    /// Half a unit within the radius the enemy must be slowed, and 1.5 units beyond it he must walk
    /// as before.
    /// </summary>
    private void AuraSlows()
    {
        var (radius, plain) = ((float)Figures[0], Pace(12));
        PutOn();
        Is(Figures[1], 100 * (1 - Pace(radius - 0.5f) / plain), 0.15);
        Is(plain, Pace(radius + 1.5f));
    }

    /// <summary>
    /// Each building is dealt a deadly blow in every frame, a negative amount being harm, and the
    /// time until it counts as dead is the figure.
    /// </summary>
    private void BuildingsOutlastTheirEnd()
    {
        BuildingBase[] town = [BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>()];
        PutOn();
        foreach (var building in town)
            Is(Figures[0], SecondsUntil(() => building.health.isDead, () => building.health.Hurt(-1e6f)), 0.1);
    }

    /// <summary>
    /// A tower mends just within the range and not just beyond it, while the main building mends
    /// even with the hero 20 away.
    /// </summary>
    private void BuildingsMend()
    {
        var (tower, range) = (BuildPlot<BuildingTower>(), (float)Figures[0]);
        PutOn();
        RunFor(0.5f);
        Is(Figures[1], Mended(tower, range - 0.5f));
        Assert.Equal(0, Mended(tower, range + 0.5f));
        Is(Figures[1], Mended(Level.mainBuilding, 20));

        float Mended(BuildingBase building, float away)
        {
            (building.health.maxHP, building.health.HP) = (10_000, 5_000);
            Hero.Position = building.Position + new Vector2(0, away);
            RunFor((float)Figures[2]);
            // The gain is in percent of the full 10,000: from 5,000 to 5,300 is 3.
            return (building.health.HP - 5_000) / 100;
        }
    }

    /// <summary>
    /// The figures are the seconds between heals, the percent for each step, the wood that makes a
    /// step, and the cap. With 5, 1, 100 and 10, a store of 300 wood heals 3 percent, and 9,900
    /// heals 10 instead of 99.
    /// </summary>
    private void WoodHeals()
    {
        PutOn();
        foreach (var (steps, share) in new[] { (3, 3 * Figures[1]), (99, Figures[3]) })
        {
            NightFallsOn(steps * (float)Figures[2]);
            RunFor(0.5f);
            Is(share, 100 * Healed(() => RunFor((float)Figures[0])));
        }
    }

    /// <summary>
    /// A hit of 100 should cost a tenth of what 1000 costs, so one below 0.095 of the plain loss
    /// counts as softened. Of twelve hits, exactly as many as the figure says may be. The target
    /// must also have been pushed from 3 to beyond 4.
    /// </summary>
    private void FirstShotsAreSoftened()
    {
        var plain = Hit(1000, contact: false);
        PutOn();
        Assert.Equal(Figures[0], Enumerable.Range(0, 12).Count(_ => Hit(100, contact: false) < 0.095f * plain));
        RunFor(0.5f);
        Assert.True(target.Position.X > 4);
    }

    private void RisesAtOnce()
    {
        var plain = Shot();
        PutOn();
        Assert.InRange(SecondsDown(), 0, 1);
        Is(Life.maxHP / 2, Life.HP);
        Is(Figures[0], 100 * (Shot() / plain - 1));
        // The quick return is not given twice: the second death keeps the hero down for long.
        Assert.True(SecondsDown() > 5);
    }

    private void ShockwaveIsReleased()
    {
        var (shot, stride) = (Shot(), Stride());
        Hero.Position = Field;
        PutOn();
        Kill(1, EnemyType.Elite);
        Hit();
        RunFor(0.5f);
        Assert.True(target.Position.X > 4);
        // A text with one figure also promises a spell of double damage and greater speed for so
        // many seconds.
        if (Figures is not [var seconds])
            return;
        // Counted from the hit, half a second ago. Shot and stride must both be done before this
        // moment.
        var end = Clock.Time - 0.5f + (float)seconds;
        Is(2 * shot, Shot());
        Assert.True(Stride() > 1.1f * stride);
        Hero.Position = Field;
        RunUntil(() => Clock.Time > end);
        Is(shot, Shot());
    }

    /// <summary>
    /// The figure is in seconds, not percent: 12 down without the line and 9 with it is 3.
    /// </summary>
    private void RisesSooner()
    {
        var plain = SecondsDown();
        RunUntil(() => !IsInvincible);
        PutOn();
        Is(Figures[0], plain - SecondsDown());
    }

    private void ALevelDropsAHeart()
    {
        PutOn();
        Hero.playerXP.OnLevelChanged.Invoke(2);
        PlayUntil(() => Scene.Find<HPPickup>() is not null, 10);
        // Health is halved once the heart is there, so the later rise can be laid to picking it
        // up.
        var hurt = Life.HP /= 2;
        PlayUntil(() => Life.HP > hurt, 10);
    }

    private void BurnsShield()
    {
        PutOn();
        var burns = 0;
        // Stops at 99, so a line that never shields fails on the count and does not loop for ever.
        for (; !IsInvincible && burns < 99; burns++)
            Burn();
        Assert.Equal(Figures[0], burns);
        ShieldLastsAndReturns(Figures[1], Figures[2], Burn);

        void Burn() => BurnSystem.SharedInstance.WhipBurn(target.Node, 1, 1, 0);
    }

    private void AHurtShields()
    {
        PutOn();
        Hit();
        ShieldLastsAndReturns(Figures[0], Figures[1], () => Hit(2));
    }

    /// <summary>
    /// Has to be called with the shield up. It ends at the first hit that costs health, and the
    /// return is counted from its beginning: 3 seconds of shield and 12 without make 15.
    /// </summary>
    private void ShieldLastsAndReturns(double seconds, double every, Action provoke)
    {
        var lasted = SecondsUntil(() => Hit(2) > 0);
        Is(seconds, lasted);
        Is(every, lasted + SecondsUntil(() => IsInvincible, provoke));
    }

    private void KillsSpurOn()
    {
        var (plain, contact) = (Stride(), Hit(1000));
        PutOn();
        // The threshold is read from a fresh rune, as the text with one figure does not give it.
        // One kill short of it, the stride must not have changed.
        var kills = ((GainSpeedOnKill)line.Create<Rune>()).baseKillThreshold;
        Kill(kills - 1);
        Is(plain, Stride(), 0.02);
        Kill();
        // With one figure the line guards instead: shots cost nothing and a touch costs that much
        // less.
        if (Figures is [var softer])
        {
            Assert.Equal(0, Hit(1000, contact: false));
            Is(softer, 100 * (1 - Hit(1000) / contact));
            return;
        }
        Assert.Equal(Figures[0], kills);
        Is(Figures[1], 100 * (Stride() / plain - 1), 0.15);
        // The stride just taken has used one second of the spell.
        RunFor((float)Figures[2] - 1);
        Is(plain, Stride(), 0.02);
    }

    private void SkillsAreBrought()
    {
        var kind =
            Text.Contains("passive") ? PowerupType.Passive
            : Text.Contains("evolved") ? PowerupType.Evo
            : PowerupType.Active;
        // A copy, since the line adds to the very list that is compared with it.
        var held = SkillGenerator.Instance.skillSelecteds.ToList();
        PutOn();
        Assert.Equal(
            Enumerable.Repeat(kind, Text.Contains("two") ? 2 : 1),
            SkillGenerator.Instance.skillSelecteds.Except(held).Select(skill => skill.powerupType)
        );
        if (kind == PowerupType.Passive)
            return;
        // Eleven dummies at 2.5 to 7.5 from the centre, in different directions, so that an
        // attacking skill finds somebody wherever it strikes. Passive skills have left before
        // this.
        for (var i = 1; i < 12; i++)
            SpawnDummy(Field + new Vector2(2 + i / 2f, 0).Rotated(30 * i), damage: 0);
        Hero.gun.freezeGun = true;
        OpenFire();
        RunUntil(() => Enemies.Exists(enemy => Lost(enemy) > 0), 20);
    }

    /// <summary>
    /// The loss runs up during a test, so the earlier part is taken off. The act must not refill
    /// the target's health, as Shot does.
    /// </summary>
    private float LostIn(Action act)
    {
        var before = Lost(target);
        act();
        return Lost(target) - before;
    }

    private void OneShot()
    {
        var shots = RecordShots();
        OpenFire();
        RunUntil(() => shots.Count > 0, 5);
        RunFor(0.1f);
        Hero.disableAction.Flip();
        // Gives what has been fired time to land before the caller reads the losses.
        RunFor(1.5f);
    }

    private float OwnGunsShot()
    {
        EquipGun(line.Item);
        return LostIn(OneShot);
    }

    private List<AIComponent> Crowd(int count) =>
        [.. Enumerable.Range(0, count).Select(_ => SpawnDummy(target.Position, hp: 1e6f, damage: 0))];

    /// <summary>Whips a crowd until something has happened often enough to count: in percent of the hits.</summary>
    private double Lash(Func<List<AIComponent>, int> happenings, int enough = 100)
    {
        EquipGun(GunId.Whip);
        var (crowd, counter) = (Crowd(200), Attach(new HitCounter()));
        PutOn();
        OpenFire();
        RunUntil(() => happenings(crowd) >= enough, 120);
        Hero.disableAction.Flip();
        // For example, 100 happenings in 2,000 hits are 5 percent.
        return 100.0 * happenings(crowd) / counter.hits;
    }

    /// <summary>The least speed, once under way, of an enemy from whom the hero keeps a distance.</summary>
    private float Pace(float distance, int seconds = 1)
    {
        var walker = SpawnEnemy(Field + new Vector2(0, 6), hp: 1e6f, damage: 0);
        // Steps last a quarter of a second, and the first four, a whole second, are dropped as the
        // start. Six seconds make 28 steps, of which 24 count.
        var least = Enumerable.Range(0, 4 * seconds + 4).Select(_ => Step()).ToList()[4..].Min();
        walker.enemyHealth.AutoKill();
        return least;

        float Step()
        {
            var (from, since) = (walker.Position, Clock.Time);
            // The hero is moved along in every frame, so the distance holds while the enemy walks.
            Watch(0.25f, () => Hero.Position = walker.Position - new Vector2(0, distance));
            return walker.Position.DistanceTo(from) / (Clock.Time - since);
        }
    }

    /// <summary>A measure of the next blows of a tower by which the hero stands.</summary>
    private Func<float> TowerFire(Func<List<(float Time, float Lost)>, float> measure)
    {
        var tower = BuildPlot<BuildingTower>();
        Level.mainBuilding.skillAttackingSummon?.Hide();
        tower.health.HP = tower.health.maxHP = 1e6f;
        Hero.Position = tower.Position - new Vector2(4, 0);
        var dummy = SpawnDummy(tower.Position + new Vector2(4, 0), damage: 0);
        // Six blows give the callers the least loss, or the time from the second to the last,
        // which spans four gaps.
        return () => measure([.. Enumerable.Range(0, 6).Select(_ => Blow())]);

        (float, float) Blow()
        {
            var before = Lost(dummy);
            RunUntil(() => Lost(dummy) > before, 10);
            return (Clock.Time, Lost(dummy) - before);
        }
    }

    private void NightFallsOn(float wood)
    {
        // SetWood is given the difference, not the sum wanted: to hold 1,000 with 300 in store it
        // gets 700.
        Hero.playerWood.SetWood(wood - Hero.playerWood.totalWood);
        Level.on_start_night_mode_action.Invoke();
    }

    private float SecondsDown()
    {
        // Protection left from an earlier rising has to run out first, or it could stand in the
        // way of the kill.
        RunUntil(() => !IsInvincible);
        KillHero();
        return SecondsUntil(() => !Life.isDead);
    }

    private float SecondsUntil(Func<bool> condition, Action? eachFrame = null)
    {
        var start = Clock.Time;
        RunUntil(
            () =>
            {
                // The action goes before the condition, so its effect is seen in the same frame.
                eachFrame?.Invoke();
                return condition();
            },
            30
        );
        return Clock.Time - start;
    }

    private void Watch(float seconds, Action eachFrame)
    {
        var end = Clock.Time + seconds;
        // Goes through SecondsUntil and so shares its limit of 30 seconds.
        SecondsUntil(() => Clock.Time >= end, eachFrame);
    }

    /// <summary>
    /// The function handed back reads the live count, so it can be asked again and again while the
    /// fight goes on.
    /// </summary>
    private Func<int> Count(string notification)
    {
        var posts = 0;
        this.AddObserver((_, _) => posts++, notification);
        return () => posts;
    }

    /// <summary>
    /// A rune of the test's own: Lash divides by its hits, and the length of a freeze is taken from
    /// its last one.
    /// </summary>
    private sealed class HitCounter : Rune
    {
        public int hits;
        public float lastHitAt;

        protected override void Init() => WhenHeroShotHits((_, _) => (hits, lastHitAt) = (hits + 1, Clock.Time));
    }
}

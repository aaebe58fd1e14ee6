/*
 * Stages small situations in a running battle and checks what becomes of them: whom a unit walks
 * to, what a hit costs and shows, what a pool hands out again, and how a boss picks its skills. A
 * test places units with SpawnEnemy or, at a signed offset, with Rooted, lets game time pass with
 * RunFor, RunFrames or RunUntil, and only then looks at the outcome. Units, pools, popups and the
 * catalogue are reached through shared objects, so what a test changes in a catalogue row or a
 * skill list has to be in place before the spawn or the wait that depends on it.
 */
namespace Duskmere.Game.Tests;

/// <summary>An enemy's life: set-up, choice of target, hits given and taken, death, and its return from the pool.</summary>
public class EnemyUnitTests : EnemyTest
{
    /// <summary>
    /// An elite, which goes for buildings. Tests can therefore put it right beside the hero without
    /// its contact hurting him.
    /// </summary>
    private const int Brute = 1220000;
    private const int King = 1230000;

    private static HordeSpawner Spawner => AIController.SharedInstance.hordeSpawner;

    /// <summary>
    /// The three start on one spot, so only their rank can part them: the mob must pick the hero,
    /// the elite the house and the boss the main building. The closing wait proves that each target
    /// is also struck, not just chosen.
    /// </summary>
    [Fact]
    public void EachRankWalksToItsOwnKindOfTargetAndStrikesIt()
    {
        var house = BuildPlot<BuildingHouse>();
        Hero.Position = house.Position + new Vector2(6, 12);
        var start = house.Position + new Vector2(3, 8);
        var (mob, elite, boss) = (
            SpawnEnemy(start, hp: Sturdy),
            SpawnEnemy(start, Brute, Sturdy),
            SpawnEnemy(start, King, Sturdy)
        );
        // With no skills left, the boss has to reach the main building to hurt it.
        boss.enemySkills.Clear();
        RunFor(0.6f);
        Assert.Equal(
            [Hero.playerHealth, house.health, Level.mainBuilding.health],
            new[] { mob, elite, boss }.Select(unit => unit.targetMove)
        );
        RunUntil(
            () => HeroDamage > 0 && house.health.HP < house.health.maxHP && Level.mainBuilding.health.isDamaged,
            20
        );
    }

    [Fact]
    public void EveryEnemyThatWalksGetsToHurtTheMainBase()
    {
        var keep = Level.mainBuilding.health;
        keep.maxHP = Sturdy;
        // Far to the south, while the enemies come from the north, so the hero is not in their
        // way.
        Hero.Position = new Vector2(8, -34);
        foreach (var kind in Catalogue.listMob.Concat<EnemyKind>(Catalogue.listElite))
        {
            // Filled up for each kind; otherwise the damage done by one kind would let the next
            // pass without a blow.
            keep.HP = Sturdy;
            // From the north its wall is farthest from where the skill search first sees it.
            var enemy = SpawnEnemy(new Vector2(0, 14), kind.id, Sturdy);
            // Kinds that stand still or hunt the hero have no business at the main base and are
            // left out.
            if (enemy is { is_moving_ai: true, targetPlayer: false })
                RunUntil(() => keep.isDamaged, 20, kind.name);
            // Clears the field, so that the next kind has to do the damage by itself.
            AIController.SharedInstance.KillAll();
            RunFrames();
        }
    }

    [Fact]
    public void ContactDealsATenthTwiceASecondAndOnlyToTheTarget()
    {
        // The elite stands even closer than the mob below, yet does nothing to the hero, because
        // he is not its target.
        Rooted(Brute, distance: 0.5f);
        RunFor(2);
        Assert.Equal(0, HeroDamage);

        var mob = Rooted(Gloomling, distance: 1);
        RunUntil(() => HeroDamage > 0);
        // The first contact has just cost 10, a tenth of 100. Another 1.1 seconds take in the hits
        // at 0.5 and 1.0 seconds, which makes 30, and stop well clear of the one at 1.5.
        RunFor(1.1f);
        Assert.Equal(30, HeroDamage);

        // A cut of 0.4 turns each 10 into 6. Two hits fall within its one second, hence 12; the
        // second after that is back to 20.
        mob.ApplyReduceSendDamage(0.4f, timer: 1);
        RunFor(1);
        Assert.Equal(30 + 12, HeroDamage, 0.01f);
        RunFor(1);
        Assert.Equal(42 + 20, HeroDamage, 0.01f);
    }

    [Fact]
    public void AnEnemyFacesTheWayItWalksWhateverPushesIt()
    {
        var mob = SpawnEnemy(Field + new Vector2(7, 0), hp: Sturdy);
        // Waits for a real walk to the left, so that each push works against a unit already
        // moving.
        RunUntil(() => mob.FacesLeft && mob.agent!.Velocity.X < -1, 1);
        for (var push = 0; push < 5; push++)
        {
            // A push from the hero throws the unit to the right, against its walk. Its facing is
            // checked on every frame, since a turn of a single frame would show as a flicker.
            mob.PushFrom(Hero.Position, force: 2);
            for (var frame = 0; frame < 30; frame++)
            {
                RunFrames();
                Assert.True(mob.FacesLeft);
            }
        }
        mob.enemyHealth.AutoKill(null);
        var late = SpawnEnemy(Field - new Vector2(7, 0), hp: Sturdy);
        RunFor(0.1f);
        Assert.False(late.FacesLeft);
    }

    [Fact]
    public void AShieldedBuildingIsStruckInVain()
    {
        var house = BuildPlot<BuildingHouse>();
        Hero.Position = house.Position + new Vector2(0, 20);
        house.Node.Require<BuildingCollider>().SetInvincible(true);
        var brute = SpawnEnemy(house.Position + new Vector2(3, 4), Brute, Sturdy, Damage);
        // The elite must be seen striking first; otherwise an unharmed house might only mean that
        // nobody got there.
        RunUntil(() => brute.animator.State == ANIM_FIELD.collision, 10);
        RunFor(2);
        Assert.Equal(house.health.maxHP, house.health.HP);
    }

    /// <summary>
    /// Six hits land within one frame on a boss, the hero and a building in turn. The sum told to
    /// onHurt must match the hit points lost, so no hit may be swallowed or reported at another
    /// size.
    /// </summary>
    [Fact]
    public void EachOfManyHitsAtOnceCostsWhatItShows()
    {
        var boss = Rooted(King, distance: 12);
        foreach (var victim in new[] { boss.enemyHealth, Hero.playerHealth, Level.mainBuilding.health })
        {
            var shown = 0f;
            // The listener gets losses as negative numbers, so subtracting them adds up a positive
            // total.
            victim.onHurt.Add(change => shown -= change);
            for (var i = 0; i < 6; i++)
                victim.Hurt(-0.1f * victim.maxHP, _sender: victim == boss.enemyHealth ? Hero : boss);
            // Six tenths are dealt, and the band leaves room for hits that come out weaker or
            // stronger. Its top stays below the full bar, so the victim lives and the comparison
            // below is not blurred by a stop at zero.
            Assert.InRange(shown, 0.3f * victim.maxHP, 0.9f * victim.maxHP);
            Assert.Equal(victim.maxHP - shown, victim.HP, 1f);
        }
    }

    [Fact]
    public void AUnitComesBackFromItsPoolWithNothingOfItsLastLife()
    {
        const int hiveBeetle = 1210035;
        // Pools go by asset name. Giving both kinds one asset makes the Gloomling come out of the
        // beetle's pool.
        Catalogue.MobDict[Gloomling].asset = Catalogue.MobDict[hiveBeetle].asset;
        Battle.addSkillBomb = true;
        var first = Rooted(hiveBeetle, distance: 12);
        first.maxLimitSkill = 1;
        // Lasts 30 seconds and so is still running when the unit dies; only a reset can end it
        // before the second life.
        first.ApplyIncreaseReciveDamage(0.5f, timer: 30, stack: false);
        first.enemyHealth.AutoKill(null);
        // Long enough for the fallen unit to be back in its pool and free to be handed out.
        RunFor(4);
        Battle.addSkillBomb = false;

        var second = Rooted(Gloomling, distance: 12);
        // Guards the test itself: with two different objects, the checks below would say nothing
        // about what is left over.
        Assert.Same(first, second);
        Assert.False(EnemyEffects.ReachOf(second)!.IsActive);
        Assert.Equal(
            (false, 0, -10f),
            (second.hasLifeCircleSkill, second.maxLimitSkill, second.ModifyReciveDamage(-10))
        );
        Assert.Equal(1, Spawner.CountAllActiveMob());
        // A second death shows whether the skill of the first life still hangs on the unit and
        // leaves its ground behind.
        second.enemyHealth.AutoKill(null);
        RunFrames(3);
        Assert.DoesNotContain(EnemyEffects.FrozenGround, Litter);
    }

    [Fact]
    public void NothingThatAnyEnemyDoesLastsIntoTheNextTry()
    {
        // Nobody may fall early, or the night would end before the enemies have shown what they
        // do.
        Hero.playerHealth.maxHP = Level.mainBuilding.health.maxHP = 1e9f;
        var kinds = Catalogue.listMob.Concat<EnemyKind>(Catalogue.listElite).Concat(Catalogue.listBoss);
        // Spreads the kinds over rings 4 to 12 away, each turned by a further 47, so that they do
        // not all stand in one heap.
        foreach (var (i, kind) in kinds.Index())
            SpawnEnemy(Field + (4 + i % 9) * Maths.Direction(47 * i), kind.id, Sturdy, 1);
        RunFor(3);
        // Every third one dies, so that death skills leave their traces as well. The copy is
        // needed because the deaths change what is being walked through.
        foreach (var enemy in Enemies.Where((_, i) => i % 3 == 0).ToList())
            enemy.enemyHealth.AutoKill();
        RunFor(2);
        // Proves that there is something to clean up; on an empty field the check after the retry
        // would pass for nothing.
        Assert.True(Litter.Count > 100);

        LoseNight();
        Tap("Try again");
        RunFor(3);
        Assert.DoesNotContain(Litter, thing => thing != "WoodPile");
        Assert.Equal((1, false, false), (Hero.percentSlow, Hero.disableMove.value, Hero.disableAction.value));
    }

    /// <summary>
    /// One enemy stays alive while twenty more come and go. If the pool looked only at its oldest
    /// unit and found it busy, it would add a new one each time.
    /// </summary>
    [Fact]
    public void ASurvivorDoesNotMakeItsPoolGrowWithEverySpawn()
    {
        SpawnEnemy(new Vector2(0, 24));
        var pool = AIPooling.SharedInstance.GetAllPooledAIs(AIUtilities.GetAIAssetName(Gloomling))!;
        for (var i = 0; i < 20; i++)
        {
            SpawnEnemy(new Vector2(0, 24)).Node.Hide();
            // For longer than a fallen unit rests.
            RunFor(1.1f);
        }
        // The pattern, the survivor and one unit that serves all twenty spawns.
        Assert.Equal(3, pool.Count);
    }

    /// <summary>
    /// When a row carries both ids, the elite's wins, for the pool as well as for the icon that
    /// announces the row.
    /// </summary>
    [Fact]
    public void ARowThatNamesAMobAndAnElitePoolsTheElite()
    {
        var row = Row(1, count: 3, delay: 12);
        row.eliteID = Brute;
        var shortestNight = 0f;
        AIPooling.SharedInstance.AddAIsToPoolByWave([row], seconds => shortestNight = seconds);
        // Three units for the row's count and the pattern they are copied from. The 12 is the
        // row's delay, handed to the callback.
        Assert.Equal((4, 12f), (AIPooling.SharedInstance.GetAllPooledAIs("GloomBrute")?.Count, shortestNight));
        // An id that the catalogue does not know yields no unit and no exception.
        Assert.Null(Spawner.Spawn(999, 10, 10, Field));

        Level.levelData.listDataSpawn = [row];
        Level.RetryWave();
        Assert.Same(
            ShowIndicatorEnemy.iconEnemy(Brute),
            Level.ZoneOf(row).Node.Find("Indicator/Icon")!.Require<SpriteRenderer>().Sprite
        );
    }

    [Fact]
    public void TheDeadDropTheirRowsWoodOnceAndElitesDropExperience()
    {
        Level.levelData.listDataSpawn[0].drop =
        [
            new()
            {
                item_id = ItemIds.Wood,
                value = 3,
                rate = 100,
            },
            new()
            {
                item_id = ItemIds.Gold,
                value = 5,
                rate = 100,
            },
            new()
            {
                item_id = ItemIds.Gem,
                value = 1,
                rate = 0,
            },
        ];
        foreach (var id in new[] { Gloomling, Gloomling, Brute })
        {
            Rooted(id, distance: 15).enemyHealth.TakeDamage(Sturdy);
            RunFrames(2);
        }
        // Three deaths give three gold pickups at a rate of 100 and no gem at a rate of 0. Wood
        // also has a rate of 100 but stops at two pickups, and only the elite leaves experience.
        Assert.Equal(
            (2, 3, 0, 1),
            (
                Scene.FindAll<WoodPickup>().Count,
                Scene.FindAll<GoldPickup>().Count,
                Scene.FindAll<DiamondPickup>().Count,
                Scene.FindAll<XPPickup>().Count
            )
        );
        Assert.Equal(
            (0, 2, 1),
            (Spawner.CountAllActiveMob(), MapInitializer.instance.mobKilled, MapInitializer.instance.eliteKilled)
        );
    }

    [Fact]
    public void AHitFlashesShowsItsNumberAndForTwoSecondsItsBar()
    {
        var mob = Rooted(Gloomling, distance: 12, hp: 1000);
        var bar = mob.Node.GetInChildren<EnemySlideBar>()!;
        RunFrames();
        Assert.False(bar.IsShown);

        mob.is_mark = true;
        // The mark, the critical damage and the mark bonus together turn the hit of 100 into 200,
        // so the bar falls from 1000 to 800, which is 0.8 of its width.
        Hero.stats[StatType.CritDamage].UpdateBaseValue(300);
        Battle.battle_bonus_modifier.silverMarkBonus.modify_silver_blast_damage = 0.5f;
        mob.enemyHealth.TakeDamage(100, Hero);
        var popup = Assert.Single(Scene.FindAll<DamagePopup>());
        Assert.Equal(("200", true, true), (popup.tmp.Text, popup.go_crit.IsActive, mob.sprite.Flash.A > 0));
        Assert.Equal(0.8f, bar.fillBar.Size.X / bar.maxWidth, 0.001f);

        // Just before two seconds the popup and the flash are gone but the bar still stands; 0.2
        // seconds later it must be hidden too.
        RunFor(1.9f);
        Assert.Equal((true, false, 0f), (bar.IsShown, popup.Node.IsActive, mob.sprite.Flash.A));
        RunFor(0.2f);
        Assert.False(bar.IsShown);
    }

    [Fact]
    public void ABurstOfHitsNeverShowsOneNumberOnAnother()
    {
        for (var hit = 0; hit < 20; hit++)
            DamagePopupFactory.SharedInstance.SpawnDamagePopup(DamagePopupFactory.Damage, Field, $"{100 + hit}");
        var popups = Scene.FindAll<DamagePopup>().ToList();
        // The newest number has to be there even when older ones must give way to it.
        Assert.Contains(popups, popup => popup.tmp.Text == "119");
        Assert.True(popups.Count > 3);
        // Each popup finds itself at distance 0, so exactly one match means that no other lies
        // within 1 of it.
        Assert.All(popups, popup => Assert.Single(popups, other => other.Position.DistanceTo(popup.Position) < 1));
    }

    [Fact]
    public void InACrowdANumberStaysLongEnoughToBeRead()
    {
        var mob = Rooted(Gloomling, distance: 12, hp: 1e6f);
        // The starts of 100, 300 and 500 keep the texts of the three bursts apart, so a text tells
        // which burst it came from. All 300 hits add up to about 105,000, far below the mob's
        // million.
        List<string> HitFrom(int first)
        {
            for (var hit = 0; hit < 100; hit++)
                mob.enemyHealth.TakeDamage(first + hit);
            return [.. Scene.FindAll<DamagePopup>().Select(popup => popup.tmp.Text).Order()];
        }
        var shown = HitFrom(100);
        // A hundred hits at once must share a limited number of popups.
        Assert.InRange(shown.Count, 4, 30);
        RunFrames();
        // One frame later a new burst may not sweep away more than half of the first numbers, or
        // nobody could read them.
        Assert.True(HitFrom(300).Intersect(shown).Count() > shown.Count / 2);
        // After a short while the new numbers must get their turn, so the old ones may not block
        // them for good either.
        RunFor(0.3f);
        Assert.Contains(HitFrom(500), text => text[0] == '5');
    }

    [Fact]
    public void QueriesTellSquaresFromCirclesAndTheLivingFromTheDead()
    {
        var register = AIController.SharedInstance;
        var (near, far) = (Rooted(Gloomling, 3, hp: 50), Rooted(Gloomling, -6, hp: 80));
        RunFrames();
        // The mob stands 3 away, so only its own extent lets 2.85 reach it, and 2.8 falls just
        // short. GetClosestAI finds the same mob from 2.1, as it measures by squares.
        Assert.Same(near, register.GetClosestEnemyInCircle(Field, 2.85f));
        Assert.Null(register.GetClosestEnemyInCircle(Field, 2.8f));
        Assert.Same(near, register.GetClosestAI(Field, 2.1f));
        AIComponent? healthiest = null;
        register.ActionOnHightestHP(Field, 10, (_, found) => healthiest = found);
        Assert.Same(far, healthiest);

        // No frame runs after the death, so the dead unit is still registered: GetClosestAI
        // returns it, while the circle query has to skip it and name the farther one.
        near.enemyHealth.AutoKill(null);
        Assert.Same(near, register.GetClosestAI(Field, 10));
        Assert.Same(far, register.GetClosestEnemyInCircle(Field, 10));
    }

    [Fact]
    public void ABossOpensWithItsFirstSkillAndNeverRepeatsOne()
    {
        var boss = Rooted(King, distance: 25);
        List<int> used = [];
        // Each skill fires as many bullets as its place in the list, counted from 1, so the number
        // of shots in the air tells which one was used. The loop runs over a copy because
        // assigning to a list ends its enumeration with an exception.
        foreach (var (index, skill) in boss.enemySkills.ToList().Index())
            boss.enemySkills[index] = new EnemySkill
            {
                id = 1320095,
                pool_str = "bullet_000",
                amount = index + 1,
                duration = 0.2f,
                size = 1,
                cooldown = 1,
            };
        // Its first skill waits for somebody to come within its reach.
        RunFor(2);
        boss.Position = Field + new Vector2(12, 0);
        while (used.Count < 20)
        {
            RunUntil(() => HostileShots.Any());
            used.Add(HostileShots.Count());
            // The air must be empty before the next count, or two volleys would add up to a wrong
            // skill.
            RunUntil(() => !HostileShots.Any());
        }
        Assert.Equal(1, used[0]);
        Assert.Equal([1, 2, 3], used.Distinct().Order());
        // Pairs each use with the one after it; twenty uses give nineteen pairs.
        Assert.DoesNotContain(used.Zip(used.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void ATransformationHoldsUpNoOtherSkill()
    {
        var moonfang = Rooted(1220003);
        moonfang.skill_range = 10;
        // Added behind the unit's own skill, so it fires in time only if the one before it does
        // not block the list.
        moonfang.enemySkills.Add(
            new EnemySkill
            {
                id = 1320095,
                pool_str = "bullet_000",
                amount = 1,
                duration = 1,
                size = 1,
            }
        );
        RunUntil(() => HostileShots.Any(), 3);
    }

    [Fact]
    public void ARagersFirstContactEndsItsRage()
    {
        var rager = SpawnEnemy(Field + new Vector2(7, 0), EnemyIds.Rager, Sturdy, Damage);
        RunUntil(() => HeroDamage > 0);
        // After the contact, damage and speed must be back at their plain values.
        Assert.Equal((Damage, 3f), (rager.damageToPlayer, rager.agent!.Speed));

        // The slow has to work on the calmed speed: half of 3 is 1.5, and its end restores 3, not
        // the speed of the rage.
        SlowSystem.SharedInstance.ApplyImpact(rager, 0.5f, 1);
        Assert.Equal(1.5f, rager.agent.Speed);
        RunFor(1.1f);
        Assert.Equal(3, rager.agent.Speed);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public void TheBarOfABossAtTheEdgeStaysInThePictureAndClearOfTheHud(int width, int height)
    {
        const int GloomKing = 1230000;
        Viewport.Pixels = new(width, height);
        Hero.Position = Level.startBioPosition.Position;
        // The dusk's banner goes.
        RunFor(6);
        var view = Camera.Main!.View;
        foreach (var corner in (Vector2[])[new(0, 1), new(-1, 0), new(1, 0)])
        {
            // One unit inside the side edges and six below the top, where a bar above a boss is
            // most likely to leave the picture or slip under the HUD.
            var boss = SpawnEnemy(view.Center + corner * (view.Size / 2 - new Vector2(1, 6)), GloomKing);
            // Keeps the boss from walking off towards the middle.
            boss.agent!.Enabled = false;
            RunFrames();
            // The bar only shows after a hit, so the smallest one will do.
            boss.enemyHealth.Hurt(-1);
            RunFrames();
            var bar = boss.Node.GetInChildren<EnemySlideBar>()!;
            var strip = Rect.Around(bar.Position, new Vector2(bar.maxWidth, UnitBar.FillHeight) * bar.Node.Scale);
            Assert.Equal((true, true), (bar.IsShown, view.Contains(strip.Min) && view.Contains(strip.Max)));
            List<Rect> covered = [];
            HudPiece.AddCovered(covered);
            // The HUD's pieces are measured on the screen, so the strip has to be converted from
            // world positions before they can be compared.
            var (min, max) = (Camera.Main.WorldToScreen(strip.Min), Camera.Main.WorldToScreen(strip.Max));
            Assert.DoesNotContain(covered, piece => piece.Overlaps(Rect.Between(min, max)));
            boss.Node.Hide();
        }
    }

    [Fact]
    public void WhatIsUnknownOrEmptyIsPassedOver()
    {
        DamagePopupFactory.SharedInstance.SpawnDamagePopup("Unknown", Field, "1");
        Assert.Empty(Scene.FindAll<DamagePopup>());

        var bar = Rooted(Gloomling, distance: 12).Node.GetInChildren<EnemySlideBar>()!;
        // A maximum of 0 would make the filled share 0 / 0, which is not a number; the bar must
        // come out empty instead.
        bar.OnMaxValueChanged(0);
        bar.OnValueChanged(0);
        Assert.Equal(0, bar.fillBar.Size.X);

        // No death effect goes by this name, and its pool begins with the pattern alone.
        Templates.Register(RESOURCE_STR.Enemys + "Stray", () => Templates.Build(RESOURCE_STR.Enemys + "Gloomling"));
        AIPooling.SharedInstance.NewAddEnemyToPool("Stray", 0);
        Catalogue.MobDict[Gloomling].asset = "Stray";
        var stray = Rooted(Gloomling, distance: 14);
        stray.enemyHealth.AutoKill(null);
        RunFrames(3);
        // Even without a death effect the dead unit has to leave the field.
        Assert.False(stray.Node.IsActive);
    }
}

/*
 * Checks which town mods are offered, when the choice between them opens, and what picks, rerolls,
 * pauses and lost nights do to it. Some tests ask the manager directly through GetRandomTownMod,
 * often after KeepOnly has narrowed the pool; others work the level-up panel through Choice and
 * let time run between steps, because its cards come and go gradually. Offers are random, so what
 * can be offered is judged from many draws merged into a set. A battle or an empty town has to be
 * started before mods are picked or the pool is changed.
 */
using static kwb.TownModManager;

namespace Duskmere.Game.Tests;

public sealed class TownModOfferTests : TownModTest
{
    private LevelUpUI Choice => Battle.levelUpUI;

    /// <summary>
    /// The two seconds let the cards come up before a test reads or selects them. Under the rewards
    /// of a won night they stay hidden even then.
    /// </summary>
    private void OpenChoice()
    {
        Choice.OnLevelUp();
        RunFor(2);
    }

    [Fact]
    public void OffersLastThroughALongChapterAndNeverRepeatAPick()
    {
        StartEmptyTown();
        // Eleven mornings, nineteen levels and a purchase on most days.
        for (var pick = 0; pick < 40; pick++)
        {
            // In the last round 39 mods are already gone from the pool, and three different ones
            // of a single rarity must still be found.
            var offer = Mods.GetRandomTownMod();
            Assert.Equal(3, offer.Distinct().Count());
            Assert.Single(offer.DistinctBy(mod => mod.rarity));
            Assert.DoesNotContain(offer, mod => Mods.pickedDict.ContainsKey(mod) || mod == Mods.Gift);
            Mods.PickTownMod(offer[0], 1);
        }
    }

    [Fact]
    public void ACardNamesATowerThatItPassesByOnceTheTownHasThat()
    {
        StartEmptyTown();
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_END;
        Assert.EndsWith("more shots.", Mod(9).CardEffect());
        // The text is worked out when it is asked for, so the same card reads differently as soon
        // as the tutorial step moves on.
        PlayerDataPrefabs.NumberTutBattle = BuildingTower.AllTaughtStep;
        Assert.EndsWith("more shots. Not plasma.", Mod(9).CardEffect());
    }

    [Fact]
    public void TheOldOakWarnsOfTowerTollsWhereTheyArePaid()
    {
        StartEmptyTown();
        Assert.EndsWith("wood now.", Mod(33).CardEffect());
        // Mod 62 brings the tolls, and only then does mod 33 warn of them. In the other order 62
        // is no longer offered, which the "Old Oak" case below checks.
        Pick(62);
        Assert.Contains("Tower Tolls", Mod(33).CardEffect());
    }

    [Fact]
    public void ACardSoldByTheTraderMeanwhileDoesNotUseUpTheChoice()
    {
        StartEmptyTown();
        OpenChoice();
        var sold = Choice.listTownModEntry[0].data;
        Mods.PickTownMod(sold, 1);

        // This card is already picked, so selecting it must leave the choice open with another
        // card in its place. The count of 2 is the sale plus the real choice; had the stale card
        // used up the choice, it would stay at 1.
        Choice.OnSelectMod(sold);
        RunFor(2);
        Choice.OnSelectMod(Choice.listTownModEntry[0].data);
        Assert.Equal(2, Mods.pickedDict.Count);
    }

    [Fact]
    public void PityRaisesTheRarityAndFamiliesWaitForTheirFirstMod()
    {
        StartEmptyTown();
        Pick(1, 2, 5);
        Assert.DoesNotContain(Offers(), mod => mod.rarity == TownModRarity.RARE);
        // Pity builds up with the picks: three of them rule out RARE, and these four more leave
        // nothing but the top rarity.
        Pick(4, 8, 17, 18);
        Assert.All(Offers(), mod => Assert.Equal(TownModRarity.SUPER_SUPER_RARE, mod.rarity));

        // Two gates in a row: without the PLAGUE tag in this map neither mod is offered, with it
        // only 38 is, and 34 follows once 38 is picked.
        KeepOnly(34, 38);
        Assert.Empty(Offers());
        Mods.poolTagInThisMap.Add(TownModTag.PLAGUE);
        Assert.Equal([Mod(38)], Offers());
        Pick(38);
        Assert.Equal([Mod(34)], Offers());

        static HashSet<TownModData> Offers() => [.. Enumerable.Range(0, 30).SelectMany(_ => Mods.GetRandomTownMod())];
    }

    [Fact]
    public void EveryModOfAnOffersRarityIsAsLikelyWhateverTheTownHas()
    {
        StartEmptyTown();
        KeepOnly(1, 2, 5, 6, 7, 11);
        const int Draws = 600;
        var drawn = Enumerable.Range(0, Draws).SelectMany(_ => Mods.GetRandomTownMod()).CountBy(mod => mod.id);
        // Three of six equally likely mods make an offer, so each should be in half of them: about
        // 300 of 600, with 240 to 360 allowed.
        Assert.All(drawn, mod => Assert.Equal(0.5, (double)mod.Value / Draws, 0.1));
    }

    /// <summary>Each of them has still something to do until the moment comes, and nothing from then on.</summary>
    [Theory]
    [InlineData("last day", 17, 18, 67)]
    [InlineData("last paid night's end", 17, 19, 24)]
    [InlineData("last nightfall", 15, 20, 22)]
    [InlineData("last nightfall", 2, 6, 10)]
    [InlineData("full town", 15, 20, 25)]
    [InlineData("last day of a town but for its houses", 15, 23, 25, 65)]
    [InlineData("top level", 67)]
    [InlineData("no revivals", 16)]
    [InlineData("no new crews", 5, 30)]
    [InlineData("Old Oak", 62)]
    public void NoModIsOfferedThatHasNothingLeftToWorkOn(string moment, params int[] idle)
    {
        StartEmptyTown();
        // Mod 14 is the control. It stays on offer throughout, so the final check sees the idle
        // mods drop out of a pool that still works.
        KeepOnly([14, .. idle]);
        // Without this, a mod that is never offered at all would pass the final check.
        Assert.All(idle, id => Assert.Contains(Mod(id), Draws()));
        switch (moment)
        {
            case "last day":
                Level.currentWave = Level.totalWave;
                break;
            case "last paid night's end":
                Level.currentWave = Level.totalWave - 1;
                // The day before the last they still have a night to be paid for. Only the end of
                // that night makes them idle.
                Assert.All(idle, id => Assert.Contains(Mod(id), Draws()));
                StartNight();
                Level.EndCurrentWave();
                RunFrames();
                break;
            case "last nightfall":
                Level.currentWave = Level.totalWave;
                Assert.All(idle, id => Assert.Contains(Mod(id), Draws()));
                // Setting the phase alone brings nightfall without starting a wave, so nothing but
                // the time of day has changed since the draws above.
                Level.Phase = RunPhase.Night;
                break;
            case "full town":
                foreach (var building in Level.listBuilding.Prepend(Level.mainBuilding))
                    building.current_buildding_level = BuildingUtils.MAX_BUILDING_LEVEL;
                break;
            case "last day of a town but for its houses":
                Level.currentWave = Level.totalWave;
                foreach (
                    var building in Level
                        .listBuilding.Where(building => building is not BuildingHouse)
                        .Prepend(Level.mainBuilding)
                )
                    building.current_buildding_level = BuildingUtils.MAX_BUILDING_LEVEL;
                break;
            case "top level":
                // The table has an entry for each step up from level 1, so 20 entries would make
                // 21 the top level.
                Hero.playerXP.SetLevel(Mods.dataConfigs.levelUpConfig.Count + 1);
                break;
            case "no revivals":
                Battle.disableRevive = true;
                break;
            case "no new crews":
                Battle.cancelSpawn = true;
                break;
            case "Old Oak":
                Pick(33);
                break;
        }
        Assert.Equal([Mod(14)], Draws());
    }

    /// <summary>The first chapter teaches towers on its second day and dojos on its third. By night nobody can build.</summary>
    [Fact]
    public void ModsForTowersAndDojosComeOnceOneCanBeHadInTime()
    {
        StartEmptyTown();
        KeepOnly(14, 2, 6, 90);
        Learn(BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_BUILD_MAIN_BASE_END, 14);
        Learn(BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_BUILD_TOWER_END, 14, 6);
        Learn(BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_BUILD_DOJO, 14, 2, 6, 90);
        StartNight();
        Assert.Equal([Mod(14), Mod(2), Mod(6)], Draws());
        // Mod 90 needs a dojo that stands or can still be built. It dropped out at nightfall and
        // comes back with this one, though it is still night.
        BuildPlot<BuildingDojo>();
        Assert.Equal([Mod(14), Mod(2), Mod(6), Mod(90)], Draws());

        static void Learn(BATTLE_TUTORIAL step, params int[] offered)
        {
            PlayerDataPrefabs.NumberTutBattle = (int)step;
            Assert.Equal([.. offered.Select(Mod)], Draws());
        }
    }

    [Fact]
    public void LossesAddUpUntilAWin()
    {
        StartEmptyTown();
        // The first loss adds 2 and the second 3, making 5. Quitting adds nothing, a third loss
        // repeats the last entry for 8, and a win clears the sum.
        Mods.dataConfigs.pityConfigs.LosePoints = [2, 3];
        foreach (
            var (end, points) in ((END_TYPE, int)[])
                [(END_TYPE.LOSE, 2), (END_TYPE.LOSE, 5), (END_TYPE.QUIT, 5), (END_TYPE.LOSE, 8), (END_TYPE.WIN, 0)]
        )
        {
            Mods.AddDDSEndPoint(end);
            Assert.Equal(points, DDSPoint);
        }
    }

    [Fact]
    public void WhoLosesThreeTimesLearnsAThirdFasterOnEveryWayBack()
    {
        StartBattle(SecondStage, Row(1, delay: 9999), Row(2));
        for (var loss = 0; loss < 3; loss++)
        {
            LoseNight();
            Tap("Try again");
            PlayUntil(() => IsDay && !Lobby.cloudPanel.active);
        }
        AssertHelped();
        StartNight();
        Retreat();
        AssertHelped();
        StartNextBattle();
        AssertHelped();

        // Starts from zero XP, so it can be called after each way back. Twenty orbs of 4 make 80,
        // and 1.35 times that is 108. The same result after the retry, the retreat and the next
        // battle also shows that the help does not pile up.
        void AssertHelped()
        {
            Hero.playerXP.SetXP(0);
            for (var orb = 0; orb < 20; orb++)
                Hero.playerXP.GainXP(4);
            Assert.Equal(1.35 * 80, Hero.playerXP.totalXP, 1.0);
            Assert.Equal((2, 4), (Mods.pity_epic_threshold, Mods.pity_legend_threshold));
        }
    }

    [Fact]
    public void EachLevelBringsATownModAndASkillAndEachMorningATownMod()
    {
        OffersDailyTownMod = true;
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        // Enough XP for two levels at once, whose choices must come one after the other.
        Hero.playerXP.SetXP(Mods.dataConfigs.levelUpConfig[1].expSum);
        for (var picks = 1; picks <= 2; picks++)
        {
            RunUntil(() => Battle.IsChoosingTownMod);
            RunFor(1);
            Assert.Equal(0, Clock.Scale);
            Tap(nameof(UITownModEntry));
            // A second selection right after the tap must not count, and the same goes for the two
            // skills below. Hence one mod and one skill level for each round.
            Choice.OnSelectMod(Choice.listTownModEntry[1].data);
            RunUntil(() => Choice.SkillsOnOffer.Count > 0);
            Assert.Equal(picks, Mods.pickedDict.Count);
            Choice.OnSelectSkill(Choice.SkillsOnOffer[0]);
            Choice.OnSelectSkill(Choice.SkillsOnOffer[1]);
            RunFor(0.5f);
        }
        RunFor(3);
        Assert.Equal((false, 1f), (Choice.isLevelUp, Clock.Scale));
        Assert.Equal(1 + 2, SkillGenerator.Instance.skillSelecteds.Sum(skill => skill.currentLevel));

        // A level gained just as the morning's choice comes up is not swallowed by it.
        WinNight();
        Choice.OnLevelUp();
        PlayUntil(() => !Choice.isLevelUp);
        // Two from the first levels, one for the morning and one for the level gained during it.
        // PlayUntil makes these choices itself, which RunUntil does not.
        Assert.Equal(4, Mods.pickedDict.Count);

        WinNight();
        PlayUntil(() => Mods.pickedDict.Count == 5 && !Choice.isLevelUp);
        // The third of three nights ends the battle, so no morning follows and no choice may open.
        WinNight();
        RunFor(3);
        Assert.False(Choice.isLevelUp);
    }

    [Fact]
    public void TheLastModIsOfferedAloneAndThenTheChoiceClosesByItself()
    {
        StartEmptyTown();
        KeepOnly(6);
        OpenChoice();
        Assert.Single(Choice.listTownModEntry, card => card.Node.IsActive);
        PlayUntil(() => !Choice.isLevelUp);
        // No mod is left, so the panel goes straight on to the three skills without a card having
        // been selected.
        OpenChoice();
        Assert.Equal((true, 3), (Choice.isLevelUp, Choice.SkillsOnOffer.Count));
    }

    [Fact]
    public void ARerollIsPaidOnceKeepsTheRarityAndVideosAreLimited()
    {
        StartEmptyTown();
        var gems = GameDataManager.LoginData.gem;
        OpenChoice();
        var first = Choice.listTownModEntry[0].data;
        Choice.OnReroll(CostType.Gem);
        // The second reroll and the selection both come before the new cards are up. Neither may
        // count, so 30 gems are paid once and nothing is picked.
        Choice.OnReroll(CostType.Gem);
        Choice.OnSelectMod(first);
        RunFor(1);
        Assert.Equal(
            (gems - 30, 0, first.rarity),
            (GameDataManager.LoginData.gem, Mods.pickedDict.Count, Choice.listTownModEntry[0].data.rarity)
        );

        GameDataManager.LoginData.skipADS = true;
        // One tap more than the three rerolls allowed, to bring up the refusal.
        for (var i = 0; i < 4; i++)
            Tap("rerollAdsBtn");
        Assert.Equal("0/3", Choice.costAdsText.Text);
        Assert.True(Shows("Your free rerolls are used up"));
        // One gem short of the price of 30. The refused reroll must leave the cards selectable.
        GameDataManager.LoginData.gem = 29;
        Choice.OnReroll(CostType.Gem);
        Assert.True(Shows("You need 1 more gems"));
        RunFor(1);
        Tap(nameof(UITownModEntry));
        Assert.Single(Mods.pickedDict);
    }

    [Fact]
    public void NobodyPaysToSeeTheSameThreeCardsAgain()
    {
        StartEmptyTown();
        var gems = GameDataManager.LoginData.gem;
        // A reroll keeps the rarity, and mod 4 is not of the same one as the other three, so there
        // is nothing new to show and nothing may be charged.
        KeepOnly(1, 2, 5, 4);
        OpenChoice();
        Tap(Choice.rerollGemBtn.Node.Box().ScreenBounds.Center);
        Assert.True(Shows("No other town mods"));
        Assert.Equal(gems, GameDataManager.LoginData.gem);

        KeepOnly(1, 2, 5, 6);
        for (var reroll = 0; reroll < 30; reroll++)
        {
            var seen = Cards();
            Choice.EnterSelectTownModRarity();
            // With 1, 2 and 5 on show, the next three must include 6. Cards returns a new list
            // each time, so the one seen before does not change with the reroll.
            Assert.NotEmpty(Cards().Except(seen));
        }

        List<TownModData> Cards() => Choice.listTownModEntry.ConvertAll(card => card.data);
    }

    [Fact]
    public void LosingRetryingPausingAndResumingLeavesOneChoiceALevel()
    {
        StartQuietNight();
        // Each round adds two picks: the count is 0 and then 2 in the first, 2 and then 4 in the
        // second.
        for (var picks = 1; picks <= 3; picks += 2)
        {
            // The first level of each round comes while the main base is falling, and its cards with those of the second.
            GainALevel();
            LoseNight();
            // The level gained during the fall is still owed. Its choice must survive the retry
            // and not be made on the way.
            Assert.Equal(picks - 1, Mods.pickedDict.Count);
            Tap("Try again");
            PlayUntil(() => Clock.Scale == 1 && !Lobby.cloudPanel.active);
            StartNight();
            PauseAndResume();

            GainALevel();
            RunUntil(() => Choice.isLevelUp);
            PauseAndResume();
            RunFor(2);
            Assert.Equal((true, 0), (Battle.IsChoosingTownMod, Clock.Scale));
            PlayUntil(() => !Choice.isLevelUp);
            RunFor(2);
            Assert.Equal((picks + 1, false, 1), (Mods.pickedDict.Count, Choice.isLevelUp, Clock.Scale));
        }

        void GainALevel() => Hero.playerXP.SetXP(Hero.playerXP.xpToLevel);

        void PauseAndResume()
        {
            Hold(Key.Escape, 0.1f);
            Assert.IsType<PauseState>(Battle.CurrentState);
            Battle.pauseResumeButton.Clicked.Invoke();
        }
    }

    [Fact]
    public void EveryNewMorningBringsACardAndAGiftWhetherItsNightWasWonOrLost()
    {
        OffersDailyTownMod = true;
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        Assert.Equal((false, true), Offers());
        // Two losses running, a win after a loss and a loss after a win. One win in all keeps the
        // three-night battle from ending.
        foreach (var isWon in (bool[])[false, false, true, false])
        {
            // Taking the gift empties its place, so the gift found the next morning must be a new
            // one.
            Mods.PickTownMod(Mods.Gift!, Level.currentWave);
            StartNight();
            if (isWon)
                Level.EndCurrentWave();
            else
                Level.RetryWave();
            PlayUntil(() => IsDay);
            Assert.Equal((true, true), Offers());
            PlayUntil(() => !Choice.IsDayChoiceComing && !Choice.isLevelUp);
        }

        (bool IsChoiceDue, bool HasGift) Offers() =>
            (Choice.IsDayChoiceComing || Choice.isLevelUp, Mods.Gift is not null);
    }

    [Fact]
    public void ADoubleClickOnCollectPicksNoCardFromUnderTheRewards()
    {
        StartEmptyTown();
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => Shows("Collect"));
        OpenChoice();
        Assert.Equal(0, Choice.curtain.Alpha);

        Tap("Collect");
        var card = Choice.listTownModEntry[2].selectButton.Box.ScreenBounds.Center;
        RunFor(0.1f);
        // Dragging from a point to itself is the second click of the pair. It lands on a card that
        // has only just been uncovered and must be ignored; a second later the same spot works.
        Drag(card, card, 0);
        Assert.Empty(Mods.pickedDict);
        RunFor(1);
        Tap(card);
        Assert.Single(Mods.pickedDict);
    }

    [Fact]
    public void TheNewcomersShortListLastsOneBattle()
    {
        StartEmptyTown();
        Mods.dataConfigs.ftueListMod = [Mod(1).id, Mod(2).id, Mod(5).id];
        PlayerDataPrefabs.NumberTutBattle = 20;
        Mods.StartTownModBattle();
        Assert.All(Mods.GetRandomTownMod(), mod => Assert.Contains(mod.id, Mods.dataConfigs.ftueListMod));

        PlayerDataPrefabs.NumberTutBattle = 999;
        // The step is changed first and the battle started anew after it, as the short list
        // belongs to the battle before. More than three different mods cannot come from a list of
        // three.
        Mods.StartTownModBattle();
        Assert.True(Enumerable.Range(0, 10).SelectMany(_ => Mods.GetRandomTownMod()).Distinct().Count() > 3);
    }

    /// <summary>
    /// Thirty offers merged into one set, where order does not count. When three of four mods are
    /// drawn at a time, one is missed with a chance of 1/4 each time, so being absent from all
    /// thirty means that it is not on offer.
    /// </summary>
    private static HashSet<TownModData> Draws() =>
        [.. Enumerable.Range(0, 30).SelectMany(_ => Mods.GetRandomTownMod())];
}

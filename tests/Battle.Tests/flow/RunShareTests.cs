/*
 * Plays a battle to a chosen point, leaves it, loads it again and compares what came back with
 * what was there. Reload does the leaving and loading, and Return also settles the cards that
 * wait. Neither saves by itself, so a test either calls a save first or relies on the game having
 * stored the state at that moment. Many tests describe the state as a tuple or string through a
 * local function, which they call before and after.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>What a battle that is loaded again takes up from its save.</summary>
public class RunShareTests : DrivenGame
{
    /// <summary>
    /// Ids of cards handed to PickTownMod. As the tests below show, the first makes the hero
    /// invincible for a minute of night, the third pays wood at dawn for a standing tower, and the
    /// last counts upgrades.
    /// </summary>
    private const int FinestHour = 14100091,
        WarDrums = 14100090,
        TowerTolls = 14100062,
        CivicPride = 14100015;

    [Fact]
    public void EachKindOfStateComesBackFromTheFile()
    {
        Assert.Equal((true, 7, 0.5f, "the \"best\""), (Back(true), Back(7), Back(0.5f), Back("the \"best\"")));

        static T Back<T>(T value)
        {
            var restored = default(T)!;
            var share = RunShare.Of(() => value, taken => restored = taken);
            // The state goes through text and back, as it would in a file, so the quotes in the
            // string value have to be escaped and read correctly.
            share.TakeUp(JToken.Parse(share.Describe().ToString()));
            return restored;
        }
    }

    [Fact]
    public void AMinuteThatACardGrantedIsAMinuteOfNight()
    {
        StartEmptyTown();
        TownModManager.Instance.PickTownMod(FinestHour, 1);
        // Seventy seconds of day are longer than the whole minute, yet must use up none of it.
        RunFor(70);
        Level.SaveBattleData();
        Reload();
        StartNight();
        // After 55 seconds of night the minute still holds; 55 + 6 = 61 is past its end.
        RunFor(55);
        Assert.True(Hero.playerHealth.isInvincible.value);
        RunFor(6);
        Assert.False(Hero.playerHealth.isInvincible.value);
        SkipToDawn();
        // A spent minute must stay spent and not start again with the loaded battle.
        Reload();
        RunFor(5);
        Assert.False(Hero.playerHealth.isInvincible.value);
    }

    [Theory]
    [InlineData(nameof(DefeatPopup.confirmBtn))]
    [InlineData(nameof(DefeatPopup.leaveBtn))]
    public void ALostNightUsesUpNothingThatWasMeantForAWonOne(string wayBack)
    {
        StartEmptyTown();
        // Trader and cards are all in force before the morning is described, so a lost night has
        // to give each of them back.
        CacheConfig.Instance.avaliable_Traders.OfType<PlayerStatsChangeTrader>().First().Apply(usegem: true);
        TownModManager.Instance.PickTownMod(FinestHour, 1);
        TownModManager.Instance.PickTownMod(WarDrums, 1);
        var morning = Describe();
        StartNight();
        // One second more than the minute, so that the night has really used something up before
        // it is lost.
        RunFor(61);
        Assert.NotEqual(morning, Describe());
        LoseNight();
        Tap(wayBack);
        RunUntil(() => IsDay && IsTownOpen, 20);
        // Waits until the whole morning is back: invincibility, respawn factor, maximum health and
        // feast.
        PlayUntil(() => Describe() == morning, 10);
        Assert.NotNull(Level.OpenWoodChest);

        // What the won night leaves of the minute waits for the next one.
        Level.on_start_daily_mode_action.Remove(Battle.levelUpUI.DayMode);
        StartNight();
        // 45 of the 60 seconds pass at night, and the 60 seconds of day that follow take nothing.
        // The won night does end the respawn bonus and the feast.
        RunFor(45);
        SkipToDawn();
        RunFor(60);
        Assert.Equal((true, 1f, false), (Hero.playerHealth.isInvincible.value, Battle.respawnFaster, IsFeasting()));
        StartNight();
        // 45 + 16 = 61, so the remaining 15 seconds have run out.
        RunFor(16);
        Assert.False(Hero.playerHealth.isInvincible.value);
        // Two nights were played to their end, but only the won one may consume the trader's
        // offer.
        Assert.Equal(1, RequestsTo("consume"));

        (bool, float, float, bool) Describe() =>
            (Hero.playerHealth.isInvincible.value, Battle.respawnFaster, Hero.playerHealth.maxHP, IsFeasting());

        static bool IsFeasting() => CacheConfig.Instance.avaliable_Traders.Exists(trader => trader.active);
    }

    [Fact]
    public void ASaveOfAnEarlierVersionOpensOnItsDayWithItsStockAndFreeBuild()
    {
        OffersDailyTownMod = true;
        StartEmptyTown();
        StartNight();
        SkipToDawn();
        RunUntil(() => Battle.IsChoosingTownMod);
        PlayUntil(() => !Battle.levelUpUI.isLevelUp);
        TownModManager.Instance.PickTownMod(TownModId.FreeBuild, 2);
        var day = Describe();
        // Empties the shares to imitate an older save. Day, free build and stock must then come
        // back without them.
        SaveSystem.data.battleSaveData.shares.Clear();
        SaveSystem.Save();
        Reload();
        // Leaves time for a card choice to open, which the description would show.
        RunFor(3);
        Assert.Equal(day, Describe());

        string Describe() =>
            $"day {Level.currentWave}, free build {Town.IsNextBuildFree}, choosing {Battle.IsChoosingTownMod}, stock "
            + string.Join(' ', TownModManager.Instance.listTownModThisWave.Keys.Select(mod => mod.id));
    }

    /// <summary>Also one that a retreat takes back with the night that brought it.</summary>
    [Fact]
    public void AFreeBuildIsNeitherLostNorRenewedByComingBack()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        StartNight();
        // Picked after nightfall, so the retreat to the morning before has to take it away again.
        TownModManager.Instance.PickTownMod(TownModId.FreeBuild, 1);
        Retreat();
        Assert.False(Town.IsNextBuildFree);

        TownModManager.Instance.PickTownMod(TownModId.FreeBuild, 1);
        Level.SaveBattleData();
        ComeBackBothWays(isFree: true);
        // The upgrade must use up the free build and leave the wood alone. No save is called after
        // the tap, so the game itself has to store that the build is spent.
        var wood = Hero.playerWood.totalWood;
        OpenMenuOf(Level.listBuilding.OfType<BuildingTower>().First(tower => tower.CheckUpgrade()));
        Tap("btn_price");
        Assert.Equal((false, wood), (Town.IsNextBuildFree, Hero.playerWood.totalWood));
        ComeBackBothWays(isFree: false);
        Assert.Equal(wood, Hero.playerWood.totalWood);

        // Tries both ways back to a morning: loading the battle again, and retreating from a night
        // that has just begun.
        void ComeBackBothWays(bool isFree)
        {
            Reload();
            Assert.Equal(isFree, Town.IsNextBuildFree);
            StartNight();
            Retreat();
            Assert.Equal(isFree, Town.IsNextBuildFree);
        }
    }

    [Fact]
    public void WhoLeavesBeforeCollectingAWonNightComesBackToTheNextMorning()
    {
        OffersDailyTownMod = true;
        // Must come before StartBattle, since it changes players that are yet to be created.
        Server.EditNewPlayers(player => Wear(player, GearId.AcornLocket, Rarity.Excellent));
        StartBattle(SecondStage, Row(1, mob: -1), Row(2), Row(3));
        BuildPlot<BuildingTower>();
        TownModManager.Instance.PickTownMod(TowerTolls, 1);
        Hero.playerWood.SetWood(1000 - Hero.playerWood.totalWood);
        StartNight();
        // Nine units away, the chest stays uncollected through the night and must still lie there
        // the next morning.
        ChestDropController.Instance.AddSkillChest(Hero.Position + new Vector2(9, 0));
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        RunFor(1);
        // Read while the win popup is open, before the tower's pay is added. That pay must be
        // there after the reload, although nobody closed the popup.
        var wood = Hero.playerWood.totalWood;
        Reload();
        RunUntil(() => Battle.IsChoosingTownMod, 10);
        RunFor(1);
        Assert.Equal(
            (2, wood + Battle.gainWoodForAliveTower + 100, true, true),
            (Level.currentWave, Hero.playerWood.totalWood, Level.IsWaveNew, Scene.Find<SkillChest>() is not null)
        );
    }

    [Fact]
    public void WhatAMorningPaysIsStoredWithIt()
    {
        StartEmptyTown();
        BuildPlot<BuildingTower>();
        TownModManager.Instance.PickTownMod(TowerTolls, 1);
        var wood = Hero.playerWood.totalWood;
        StartNight();
        SkipToDawn();
        Assert.Equal(wood + 100 + Battle.gainWoodForAliveTower, Hero.playerWood.totalWood);
        Reload();
        // The same sum as before the reload: the pay was stored, and loading the morning does not
        // pay it a second time.
        Assert.Equal(wood + 100 + Battle.gainWoodForAliveTower, Hero.playerWood.totalWood);
    }

    [Fact]
    public void ATowerThatFellInTheWonNightPaysNoTollToWhoLeavesBeforeTheMorning()
    {
        StartEmptyTown();
        BuildPlot<BuildingTower>();
        var fallen = BuildPlot<BuildingTower>();
        TownModManager.Instance.PickTownMod(TowerTolls, 1);
        var wood = Hero.playerWood.totalWood;
        StartNight();
        // Two towers were built and one falls, so the sum below holds the pay of a single tower,
        // the same as in the test above.
        fallen.health.AutoKill();
        Level.EndCurrentWave();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>(), 20);
        Reload();
        Assert.Equal(wood + 100 + Battle.gainWoodForAliveTower, Hero.playerWood.totalWood);
    }

    [Fact]
    public void WhoLeavesTheLastWonNightBeforeItsRewardsComesBackToThem()
    {
        // A single row makes the first night also the last, so winning it wins the stage.
        StartBattle(SecondStage, Row(1));
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => Level.IsNightDecided);
        RunFor(0.1f);
        // Makes sure that the battle is left in the gap between the decision and the rewards.
        Assert.Null(Scene.Find<VictoryPopup>());

        // Reload would not do here, because it waits for a first day and this battle comes back to
        // its victory popup instead.
        ControlMoveScene.LoadMorning();

        RunUntil(() => Scene.Find<VictoryPopup>()?.confirmBtn.IsUsable == true, 20);
        Assert.Equal(SecondStage + 1, Server.ReadPlayer().Campaign.Current);
    }

    /// <param name="hasPlaces">As the saves of earlier versions have not.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHouseThatHasLostItsPlotIsPaidBackAndTheRestStandsAsItStood(bool hasPlaces)
    {
        StartEmptyTown();
        BuildPlot<BuildingTower>(level: 2);
        BuildPlot<BuildingDojo>();
        var (town, wood) = (DescribeTown(), Hero.playerWood.totalWood);
        var saved = SaveSystem.data.battleSaveData.listBuildingData;
        // No plot lies at x 90. Standing first in the list, the house also shifts the other
        // entries by one, so a load that went by index alone would put them on the wrong plots.
        saved.Insert(
            0,
            new()
            {
                level = 2,
                skillID = BuildingSkillId.House,
                x = 90,
                y = 0,
            }
        );
        // Without places, the load has only the order, level and skill of the entries to go by.
        if (!hasPlaces)
            saved.ForEach(entry => entry.x = entry.y = null);
        SaveSystem.Save();
        Reload();
        // The level 2 house comes back as 30 + 85 = 115 wood, while the tower and the dojo stay as
        // they were.
        Assert.Equal((town, wood + 30 + 85), (DescribeTown(), Hero.playerWood.totalWood));

        string DescribeTown() =>
            string.Join(
                ' ',
                Level.listBuilding.Select(plot => $"{plot.current_buildding_level}:{plot.currentSkill?.id}")
            );
    }

    /// <param name="save">Of a game whose map had some of the plots elsewhere.</param>
    [Theory]
    [InlineData(
        6,
        """
            {"exp": 97, "wave": 6, "mainBuilding": {"level": 3}, "listBuildingData": [
                {"level":2,"skillID":1120062,"x":-9,"y":18}, {"level":2,"skillID":1120009,"x":6,"y":20},
                {"level":2,"skillID":1110009,"x":-21.5,"y":4}, {"level":1,"skillID":1130008,"x":-9,"y":-12},
                {"level":2,"skillID":1120060,"x":19,"y":4}, {"level":2,"skillID":1120060,"x":-14,"y":-3},
                {"level":2,"skillID":1110009,"x":14,"y":-5}, {"level":1,"skillID":1130008,"x":0,"y":-15},
                {"level":3,"skillID":1120060,"x":27,"y":11}, {"level":2,"skillID":1120062,"x":-28,"y":11},
                {"level":2,"skillID":1130010,"x":0,"y":26}
            ]}
            """
    )]
    [InlineData(
        8,
        """
            {"exp": 22, "wave": 7, "mainBuilding": {"level": 3}, "listBuildingData": [
                {"level":2,"skillID":1120062,"x":-24,"y":15}, {"level":2,"skillID":1120009,"x":-6,"y":15},
                {"level":2,"skillID":1110009,"x":11,"y":9}, {"level":1,"skillID":1130008,"x":19,"y":0},
                {"level":2,"skillID":1120060,"x":-14,"y":0}, {"level":2,"skillID":1120060,"x":-21,"y":31},
                {"level":2,"skillID":1120062,"x":-6,"y":-17}, {"level":2,"skillID":1110004,"x":13,"y":-12},
                {"level":1,"skillID":1130008,"x":-20,"y":-9}, {"level":2,"skillID":1130005,"x":-15,"y":-20},
                {"level":2,"skillID":1120009,"x":22,"y":10}, {"level":3,"skillID":1130010,"x":-14,"y":21}
            ]}
            """
    )]
    public void ATownWhosePlotsHaveMovedStandsOnTheNewOnesAndOwesNoWood(int chapter, string save)
    {
        SkipToChapter(chapter);
        var saved = LocalJson.Read<BattleSaveData>(save)!;
        // Writes the save directly instead of playing up to it, then boots the game on it.
        SaveSystem.data = new() { stageID = StageIds.OfChapter(chapter), battleSaveData = saved };
        SaveSystem.Save();
        Boot();
        AwaitFirstDay();
        // In the first case this gives 97 2,2,2,1,2,2,2,1,3,2,2. The stored exp is the wood the
        // hero must own, so a refund or a charge would show.
        var town = $"{saved.exp} {string.Join(',', saved.listBuildingData.Select(entry => entry.level))}";
        Assert.Equal(town, DescribeTown());
        StartNight();
        Retreat();
        Assert.Equal(town, DescribeTown());
        Reload();
        Assert.Equal(town, DescribeTown());

        // Lists the levels in plot order and counts an inactive plot as 0, so a building put on a
        // hidden plot does not pass as standing.
        string DescribeTown() =>
            $"{Hero.playerWood.totalWood} "
            + string.Join(',', Level.listBuilding.Select(plot => plot.IsActive ? plot.current_buildding_level : 0));
    }

    [Fact]
    public void AChoiceThatWasOpenWhenTheGameEndedIsOfferedAgain()
    {
        OffersDailyTownMod = true;
        StartEmptyTown();
        StartNight();
        SkipToDawn();
        RunUntil(() => Battle.IsChoosingTownMod);
        var cards = Cards();
        Reload();
        RunUntil(() => Battle.IsChoosingTownMod, 10);
        // The same names in the same order: coming back must not draw new cards.
        Assert.Equal(cards, Cards());
        // Once a card is picked the choice is settled, and another reload must not offer it again.
        PlayUntil(() => !Battle.levelUpUI.isLevelUp);
        Reload();
        RunFor(5);
        Assert.False(Battle.IsChoosingTownMod);

        List<string> Cards() => Battle.levelUpUI.listTownModEntry.ConvertAll(card => card.nameModTxt.Text);
    }

    [Fact]
    public void AHeroWhoLeavesADefeatKeepsWhatHeLearnedInIt()
    {
        StartEmptyTown();
        StartNight();
        // Enough for a level-up in the night, so that there is both experience and a picked card
        // to keep.
        Hero.playerXP.GainXP(300);
        PlayUntil(() => Battle.levelUpUI.isLevelUp);
        PlayUntil(() => !Battle.levelUpUI.isLevelUp);
        LoseNight();
        // Taken after the defeat. The 1 is the wave expected afterwards, since a lost first night
        // leads back to the first day.
        var learned = (1, Hero.playerXP.totalXP, TownModManager.Instance.pickedDict.Count);
        var left = Battle;
        Tap(Scene.Find<ResultPopup>()!.leaveBtn.Node.Box().ScreenBounds.Center);
        // The same waits as in Reload, but here the popup's button starts the change of scene.
        RunUntil(() => left.IsDestroyed, 20);
        AwaitFirstDay();
        Assert.Equal(learned, (Level.currentWave, Hero.playerXP.totalXP, TownModManager.Instance.pickedDict.Count));
        // As after a retry.
        RunUntil(() => Battle.IsChoosingTownMod, 10);
    }

    [Fact]
    public void ASkillChestThatTheHeroLeftLyingIsStillThere()
    {
        StartEmptyTown();
        StartNight();
        ChestDropController.Instance.AddSkillChest(new Vector2(20, 5));
        SkipToDawn();
        Reload();
        // The second reload shows that a chest put back from a save is stored again, and Single
        // that it is not doubled.
        Reload();
        Assert.Equal(new Vector2(20, 5), Assert.Single(Scene.FindAll<SkillChest>()).Position);
    }

    [Fact]
    public void AChestLiesThereAgainForWhoeverLeavesBeforeItsRollHasPaid()
    {
        StartBattle(StageIds.OfChapter(12), Row(1, mob: -1), Row(2));
        StartNight();
        Level.EndCurrentWave();
        Hero.Position += new Vector2(12, 0);
        // Lies where the hero stands, so he opens it at once and the roll is running when the
        // battle is first left.
        ChestDropController.Instance.AddSkillChest(Hero.Position);
        RunUntil(() => LuckyTrainUI.IsAnyOpen && Level.FinishedWave == 1, 10);
        LeaveAndRoll<SkillChest>();
        LeaveAndRoll<GoldChest>();

        void LeaveAndRoll<T>()
            where T : Component
        {
            var before = Belongings();
            // Leaves twice without finishing the roll. Each time the belongings must be unchanged
            // and the chest back, ready to be opened again.
            for (var i = 0; i < 2; i++)
            {
                Return();
                Assert.Equal(before, Belongings());
                Hero.Position = Assert.Single(Scene.FindAll<T>()).Position;
                RunUntil(() => LuckyTrainUI.IsAnyOpen, 5);
            }
            // Only now is the roll played to its end. It must pay, and after one more return the
            // pay is kept and the chest is gone.
            new Bot(this).PlayUntil(() => !LuckyTrainUI.IsAnyOpen);
            var after = Belongings();
            Assert.NotEqual(before, after);
            Return();
            Assert.Equal(after, Belongings());
            Assert.Empty(Scene.FindAll<T>());
        }

        // Adds pending gold to gold on the account, so that moving it from one to the other does
        // not look like a gain.
        static (int, int) Belongings() =>
            (
                BattlePickups.Pending(ItemIds.Gold) + GameDataManager.LoginData.gold,
                SkillGenerator.Instance.skillSelecteds.Sum(skill => skill.currentLevel)
            );
    }

    [Fact]
    public void OnlyANightThatIsDecidedPaysWhatWasFoundInIt()
    {
        StartEmptyTown();
        var gold = GameDataManager.LoginData.gold;
        Hero.playerGold.GainGold(7);
        Fight();
        Return();
        // The 7 found by day are kept, while the 30 from the night that was left undecided are
        // dropped.
        Assert.Equal((7, 0), (BattlePickups.Pending(ItemIds.Gold), Hero.playerGold.Gold - 7));
        Fight();
        LoseNight();
        // A lost night is decided too: 7 + 30 = 37 go to the account and nothing stays pending.
        Assert.Equal((gold + 37, 0), (GameDataManager.LoginData.gold, BattlePickups.Pending(ItemIds.Gold)));
        Return();
        Assert.Equal(0, BattlePickups.Pending(ItemIds.Gold));
        Fight();
        Level.EndCurrentWave();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>(), 20);
        // Each of the three fights dropped a log worth 5, but the popup may count only that of the
        // won night.
        Assert.Equal(5, UIUtils.SharedInstance.GetPopup<WinWavePopup>().enemyDrops.Lines[0].value);

        void Fight()
        {
            StartNight();
            Hero.playerGold.GainGold(30);
            // Spawned on the hero's position, so that he collects it within the second that
            // follows.
            var log = ObjectPooler.SharedInstance.Spawn(PickupTags.Wood, Hero.Position)!.Require<WoodPickup>();
            log.SetValueRewardWood(5);
            RunFor(1);
        }
    }

    [Fact]
    public void TheLastLevelBeforeTheGameEndsCountsForItsCard()
    {
        StartEmptyTown();
        Level.mainBuilding.LoadData(1, BuildingSkillId.MainBase);
        var tower = BuildPlot<BuildingTower>();
        // Picked once the tower stands, so the upgrade tapped below is the one that counts.
        TownModManager.Instance.PickTownMod(CivicPride, 1);
        Hero.playerWood.GainWood(1000);
        OpenMenuOf(tower);
        Tap("btn_price");
        // Two frames are all the game gets before it is left, and no save is called, so the
        // upgrade has to be stored right away.
        RunFrames(2);
        Assert.Equal((2, 1), (tower.current_buildding_level, TownModGlobalDmgPerUpgradeRune.upgradeCount));
        Reload();
        Assert.Equal(1, TownModGlobalDmgPerUpgradeRune.upgradeCount);
    }

    [Fact]
    public void TheEndsReportCountsAllThatStands()
    {
        StartEmptyTown();
        BuildPlot<BuildingTower>();
        BuildPlot<BuildingDojo>(level: 2);
        Level.mainBuilding.OnConfirm(Level.mainBuilding.currentSkill!);
        // Comes back before losing, so the report must also count what was built before the
        // reload.
        Return();
        LoseNight();
        var report = Requests.Last(call => call.Url.ToString().EndsWith("end_main_stage_v2")).BodyText;
        // One upgrade of the main building, and 1 + 2 = 3 levels of tower and dojo.
        Assert.Contains("\"upgrade_main_building\":1,\"build_barrack_or_town\":3", report);
    }

    /// <summary>It lies near where he stood at dawn, but a restart puts him back before the keep.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    [InlineData(13)]
    public void TheFreeWoodIsNotOfferedUnaskedAfterARestart(int chapter)
    {
        StartBattle(StageIds.OfChapter(chapter));
        for (var day = 0; day < 3; day++)
        {
            // Clears away the chest of the round before, so that the place read below is that of
            // the new one.
            Level.OpenWoodChest?.Hide();
            // Each round stands the hero at another plot, which gives the chest another place to
            // appear near.
            Hero.Position = Level.listBuilding[day].upgradeZone.Position;
            Level.loseAutoSpawnRvSilver = true;
            Level.SpawnRewardVideoWood();
            var place = Level.OpenWoodChest!.Position;
            Level.SaveBattleData();
            Reload();
            RunFor(1);
            Assert.Equal(place, Level.OpenWoodChest!.Position);
            Assert.False(UIUtils.SharedInstance.isPopupActive<IGRVRewardPanel>());
        }

        // An older save may have it there.
        Level.OpenWoodChest!.Position = Hero.Position;
        Level.SaveBattleData();
        Reload();
        RunFor(1);
        Assert.NotNull(Level.OpenWoodChest);
        Assert.False(UIUtils.SharedInstance.isPopupActive<IGRVRewardPanel>());
    }

    /// <summary>Leaves the battle, comes back, and picks the cards that wait.</summary>
    private void Return()
    {
        Reload();
        // The cards need a moment to open. Without it the condition below would already hold and
        // the cards would stay unpicked.
        RunFor(1);
        PlayUntil(() => !Battle.levelUpUI.isLevelUp);
    }

    private void Reload()
    {
        // Kept because Battle refers to the new battle after the change. Waiting for the old one
        // to be destroyed keeps later reads from reaching it.
        var left = Battle;
        ControlMoveScene.LoadMorning();
        RunUntil(() => left.IsDestroyed);
        AwaitFirstDay();
    }
}

/*
 * Follows skills from gear, level-ups and chests through their levels to their evolutions, partly
 * with a bot that plays whole chapters and partly by direct calls. What the hero holds is the list
 * in SkillGenerator.Instance, with the gun in first place, and the tests read it through Held.
 * StartWearing puts the gear on the server's new players before it starts the night. Roll opens a
 * chest and lets a bot play until its window has closed.
 */
namespace Duskmere.Game.Tests;

/// <summary>The way from worn gear through chests to evolutions.</summary>
public sealed class SkillGrowthTests : DrivenGame
{
    private static List<SkillData> Held => SkillGenerator.Instance.skillSelecteds;

    [Fact]
    public void TheGiftCoatBringsASkillAndAChaptersChestsHoldEnoughToEvolveTheGun()
    {
        SkipToChapter(3);
        Start();
        var bot = new Bot(this);
        bot.PlayUntil(() => bot.ChapterWon == 3 && Bot.IsInBattle && Level is { nightMode: true, currentWave: 1 });
        // Skipping the first entry passes over the gun, so this is a skill that came with the
        // gear.
        var skill = Held.Skip(1).OfType<ActiveSkill>().First();
        Assert.Equal(1, skill.currentLevel);
        var before = Levels();

        bot.PlayUntil(() => Bot.IsInBattle && Level.nightMode && Level.currentWave == Level.totalWave);

        // Damage is booked by id, and the skill may have evolved on the way, so either of its two
        // ids will do.
        Assert.Contains(
            SkillGenerator.Instance.totalSkillDamages,
            dealt => (dealt.Key == skill.id || dealt.Key == skill.evoId) && dealt.Value > 0
        );
        // Which skills the chests raise is chance. How often they do is not.
        Assert.InRange(Levels() - before, SkillDraw.TopLevel, int.MaxValue);

        // An evolution counts one more than a finished skill. Evolving is thus a rise of one and
        // never lowers the sum, whatever level the evolved skill itself shows.
        static int Levels() => Held.Sum(held => held is EvoSkill ? SkillDraw.TopLevel + 1 : held.currentLevel);
    }

    [Theory]
    [InlineData(GunId.Revolver)]
    [InlineData(GunId.Shotgun)]
    [InlineData(GunId.Whip)]
    [InlineData(GunId.LightSavior)]
    [InlineData(GunId.Machete)]
    [InlineData(GunId.Crossbow)]
    [InlineData(GunId.BlackHoleCannon)]
    public void AGunThatChestsMasteredEvolvesThoughTheKeepRisesAfterwards(int gun)
    {
        StartWearing(Rarity.Normal, gun);
        Roll(5);
        // The keep rises between the five picks and the last one. That single pick must still
        // evolve the gun, so the rise may not undo what the chests have given.
        Level.mainBuilding.LevelUpWithSkill(Level.mainBuilding.currentSkill!);
        Roll(1);
        Assert.Equal(Loadout.GunSelection!.evoId, Hero.gun.gunData.id);
    }

    [Fact]
    public void GearCanDrawEverySkillAndChestsEvolveEachAttack()
    {
        StartWearing(Rarity.Normal);
        // Twelve draws of each kind are more than the ten attacks and eleven passives to be had,
        // so the last draws find nothing and must add nothing.
        for (var draw = 0; draw < 12; draw++)
        {
            SkillGenerator.Instance.ApplyRandomSkill(PowerupType.Active);
            SkillGenerator.Instance.ApplyRandomSkill(PowerupType.Passive);
        }
        // The two birds grow into one phoenix, so a hero draws only one of them, and Lodestones are of no use to anybody.
        Assert.Equal((1 + 10, 11), (Held.OfType<ActiveSkill>().Count(), Held.OfType<PassiveEffects>().Count()));

        // Thirty chests of five picks allow up to 150 raises for eleven attacks. Rewards are left
        // out, and ToList settles the picks before the first raise changes what is held.
        for (var chest = 0; chest < 30; chest++)
            new SkillDraw(5)
                .skillLuckyRoll.Where(skill => skill is not RewardSkill)
                .ToList()
                .ForEach(SkillGenerator.Instance.Raise);

        // An evolution replaces its attack in the list, so the gun and the ten others have all
        // changed kind and none is left over.
        Assert.Equal((0, 1 + 10), (Held.OfType<ActiveSkill>().Count(), Held.OfType<EvoSkill>().Count()));
    }

    [Fact]
    public void AChosenSkillFightsInTheSameNight()
    {
        StartQuietNight();
        // Experience is set to just what the next level costs, which brings up the offer.
        Hero.playerXP.SetXP(Hero.playerXP.xpToLevel);
        PlayUntil(() => Battle.levelUpUI.SkillsOnOffer.Count > 0);
        // Drill alone replaces the random offer, so the choice cannot fall on anything else.
        Battle.levelUpUI.OfferSkills([SkillGenerator.Instance.GetSkillById(SkillId.Drill)!]);
        PlayUntil(() => !Battle.levelUpUI.isLevelUp);
        SpawnDummy(Hero.Position + new Vector2(5, 0));
        RunFor(4);
        Assert.InRange(SkillGenerator.Instance.totalSkillDamages[SkillId.Drill], 1, float.MaxValue);
    }

    [Fact]
    public void ChestsRaiseTheGunFirstAndNoneFallsOnceNothingCanRise()
    {
        StartQuietNight();
        GiveSkill(SkillId.Drill);
        Roll(3);
        // The gun gets all three picks, 1 + 3 = 4, and Drill stays at 1.
        Assert.Equal((4, 1), (Held[0].currentLevel, Held[1].currentLevel));
        Assert.True(SkillDraw.HasWork);
        // Ten more picks must finish and evolve both skills. With nothing but evolutions held,
        // HasWork turns false.
        Roll(5);
        Roll(5);
        Assert.All(Held, skill => Assert.IsType<EvoSkill>(skill));
        Assert.False(SkillDraw.HasWork);
    }

    [Fact]
    public void NoLevelAndNoChestBringsWoodAfterTheLastNightThatPays()
    {
        StartQuietNight();
        GiveSkill(BuildingSkillId.House);
        // The generator's first offers hold only active skills. Setting the count to 3 goes past
        // them, so that the passive House can turn up.
        SkillGenerator.Instance.numActiveSelect = 3;
        Assert.True(IsToBeHad());
        Level.currentWave = Level.totalWave;
        Assert.False(IsToBeHad());

        // What comes up is chance, so 200 offers of three and 200 chests of five are searched. One
        // find makes it true, and false means that none of them held it.
        static bool IsToBeHad() =>
            Enumerable
                .Range(0, 200)
                .SelectMany(_ => SkillGenerator.Instance.GetRandom(3).Concat(new SkillDraw(5).skillLuckyRoll))
                .Any(skill => skill.id == BuildingSkillId.House);
    }

    [Fact]
    public void AnEvolvedGunsUltimateCountsForTheGun()
    {
        StartQuietNight();
        // The evolution is raised directly, without the levels before it, and then stands first in
        // Held. The ultimate's damage must be booked under its id.
        SkillGenerator.Instance.Raise(SkillGenerator.Instance.GetSkillById(Loadout.GunSelection!.evoId)!);
        SpawnDummy(Hero.Position + new Vector2(12, 0));
        UltimateSkillController.Instance.ActiveUltimateSkill();
        RunFor(3);
        Assert.InRange(SkillGenerator.Instance.totalSkillDamages[Held[0].id], 1, float.MaxValue);
    }

    [Fact]
    public void ARaisedSkillHitsHarder()
    {
        StartWearing(Rarity.Normal);
        Hero.Position = new Vector2(0, 22);
        // The hero's own actions and critical hits would blur the measurement, so the first are
        // switched off and the second get a chance of zero.
        Hero.disableAction.Flip();
        Hero.stats[StatType.CritRate].UpdateBaseValue(0);
        var enemy = SpawnDummy(Hero.Position + new Vector2(5, 0));
        var drill = SkillGenerator.Instance.GetSkillById(SkillId.Drill)!;
        List<float> hits = [];
        for (var level = 1; level <= 2; level++)
        {
            // The loss is read before the raise, so each entry holds the damage of one level over
            // 1.5 seconds. If level 1 did 40, level 2 would have to do about 50, a ratio of 1.25.
            var before = Lost(enemy);
            SkillGenerator.Instance.Raise(drill);
            RunFor(1.5f);
            hits.Add(Lost(enemy) - before);
        }
        Assert.Equal(1.25, hits[1] / hits[0], 0.06);
    }

    [Fact]
    public void AReloadKeepsTheDrawnSkillsAndOnlyNewGearDrawsMore()
    {
        Server.EditNewPlayers(player => Wear(player, GearId.BuilderBelt, Rarity.Legend));
        StartBattle(StageIds.OfChapter(5));
        Level.mainBuilding.LevelUpWithSkill(BuildingHelper.FindActive(BuildingSkillId.MainBase)!);
        Roll(3);
        SkillGenerator.Instance.Take(SkillGenerator.Instance.GetSkillById(SkillId.GoldPassive)!);
        Level.SaveBattleData();
        // Taken right after saving, so it describes the state that the reload has to bring back.
        var before = Held.ConvertAll(skill => (skill.id, skill.currentLevel));

        Server.EditPlayer(player => Wear(player, GearId.PatrolBoots, Rarity.Good));
        // The old object is kept only to tell when the answer has come: LoginData is then another
        // one.
        var profile = GameDataManager.LoginData;
        Protocol_Set.Protocol_GetProfile_Request(profile.token, GameDataManager.ReloadLoginData);
        RunUntil(() => GameDataManager.LoginData != profile);
        var old = Battle;
        // The flag has to be set before the move, so that the new battle picks up the saved
        // progress.
        GameDataManager.Instance.isLoadStageProgress = true;
        ControlMoveScene.MoveToBattle();
        RunUntil(() => old.IsDestroyed);
        AwaitFirstDay();

        // Id and level are compared together, so an old skill that came back at another level
        // would count as new. The one newcomer is the passive of the boots.
        Assert.IsType<PassiveEffects>(Assert.Single(Held, skill => !before.Contains((skill.id, skill.currentLevel))));
        // The line above would not notice a skill that was lost. The count does.
        Assert.Equal(before.Count + 1, Held.Count);
    }

    [Theory, InlineData(SkillId.Drill), InlineData(SkillId.SpiralBlade)]
    public void WhatHurriesASkillStillDoesAfterARestart(int id)
    {
        StartBattle(SecondStage, Row(1, delay: 9999), Row(2));
        SkillGenerator.Instance.Take(SkillGenerator.Instance.GetSkillById(id)!);
        RunFrames();
        var manuals = SkillGenerator.Instance.GetSkillById(SkillPassiveSummon.ReloadRate)!;
        // The loop relies on Take raising a skill that is held already by a level each time.
        while (manuals.currentLevel < SkillDraw.TopLevel)
            SkillGenerator.Instance.Take(manuals);
        Level.SaveBattleData();
        var before = Pause();
        var left = Battle;
        ControlMoveScene.LoadMorning();
        RunUntil(() => left.IsDestroyed);
        AwaitFirstDay();
        Assert.Equal(before, Pause(), 0.05f);

        // Measures from the first shot to the first one more than a second later, which skips the
        // shots of the same volley. Shots at 0, 0.2, 0.4 and 1.4 give 1.4. The condition reads
        // shots[0] only once there is a shot, as Exists does not call it for an empty list.
        float Pause()
        {
            StartNight();
            SpawnDummy(Hero.Position + new Vector2(5, 0));
            List<float> shots = [];
            Hero.Node.GetInChildren<Summon>()!.Node.GetInChildren<Shooter>()!.onShoot.Add(() => shots.Add(Clock.Time));
            RunUntil(() => shots.Exists(shot => shot > shots[0] + 1), 10);
            return shots[^1] - shots[0];
        }
    }

    /// <summary>
    /// Without any gear named, nobody is dressed and the rarity has no effect.
    /// </summary>
    private void StartWearing(Rarity rarity, params int[] gear)
    {
        Server.EditNewPlayers(player => Array.ForEach(gear, item => Wear(player, item, rarity)));
        StartQuietNight(StageIds.OfChapter(5));
    }

    private void Roll(int picks)
    {
        OpenSkillChest(picks);
        new Bot(this).PlayUntil(() => !LuckyTrainUI.IsAnyOpen);
    }
}

/*
 * Follows chests from pickup to payout and checks that what the roll shows is what the player
 * gets. Opening a skill or gold chest pauses the battle and starts a roll, which PlayThrough takes
 * from its first button to its closing; afterwards the tests compare skills, gold and the pause.
 * Further tests cover the wood pile's offer, the chests gathered for the yard and the platinum
 * result panel.
 */
namespace Duskmere.Game.Tests;

public class ChestTests : FieldTest
{
    private static List<SkillData> Held => SkillGenerator.Instance.skillSelecteds;

    [Theory]
    [InlineData(1, false)]
    [InlineData(3, false)]
    [InlineData(5, false)]
    [InlineData(3, true)]
    [InlineData(2, true)]
    public void A_skill_roll_grants_what_its_ring_shows_once(int picks, bool skipped)
    {
        // A second skill beside the gun gives the roll more to raise. The sum of levels is used
        // because a pick may raise a held skill or add a new one, and either counts as one.
        GiveSkill(SkillId.Drill);
        var levels = Held.Sum(skill => skill.currentLevel);
        var roll = OpenSkillChest(picks);
        Assert.True(PauseController.isPaused);
        Assert.All(
            roll.PickedSlots.Zip(roll.skillLuckyRoll),
            pick => Assert.Same(pick.Second.GetSprite(), roll.content[pick.First].Sprite)
        );

        PlayThrough(skipped);

        Assert.Equal(levels + picks, Held.Sum(skill => skill.currentLevel));
        Assert.Equal(
            roll.skillLuckyRoll.Select(skill => skill.name),
            roll.cards.Take(picks).Select(card => card.name.Text)
        );
        // Each pick also brings 140 to 219 gold, so three give between 420 and 657.
        Assert.InRange(Hero.playerGold.Gold, 140 * picks, 219 * picks);
        Assert.Equal($"{Hero.playerGold.Gold}", roll.goldText.Text);
        Assert.False(PauseController.isPaused || Battle.checkPanel);
    }

    [Fact]
    public void A_chest_picked_up_during_a_dialog_rolls_after_its_last_line()
    {
        var dialog = Battle.npcTutorialPanel;
        dialog.ShowDialogs([17, 18], null);
        var roll = OpenSkillChest(1);
        // The dialog has two lines. The roll has to wait through both, and the game must not pause
        // before it opens.
        for (var line = 0; line < 2; line++)
        {
            Assert.False(roll.active || PauseController.isPaused);
            dialog.HideDialog();
            RunFor(1.5f);
        }
        Assert.True(roll.active);
        PlayThrough(skipped: true);
        Assert.False(PauseController.isPaused || Battle.checkPanel);
    }

    [Fact]
    public void Two_mastered_birds_become_one_phoenix_and_spare_picks_are_consolations()
    {
        // The gun and both birds are at level 5, ready to evolve, while the boots at 3 have two
        // levels left. Of five picks, two go to evolutions and two to the boots, so the last has
        // nothing to raise and becomes a reward.
        GiveSkill(Held[0].id, level: 5);
        GiveSkill(SkillId.BlackHawk, level: 5);
        GiveSkill(SkillId.WhiteEagle, level: 5);
        var boots = GiveSkill(SkillId.LastPoolPassive, level: 3);
        SkillGenerator.Instance.AddSkillDamage(SkillId.BlackHawk, 30);
        SkillGenerator.Instance.AddSkillDamage(SkillId.WhiteEagle, 12);

        var roll = OpenSkillChest(5);
        PlayThrough(skipped: true);

        Assert.Equal(
            [GunId.DoubleUzi, SkillId.MechaPhoenix, boots.id, boots.id],
            roll.skillLuckyRoll.Take(4).Select(skill => skill.id)
        );
        Assert.All(roll.skillLuckyRoll.Skip(4), skill => Assert.IsType<RewardSkill>(skill));
        Assert.Equal([GunId.DoubleUzi, SkillId.MechaPhoenix, boots.id], Held.Select(skill => skill.id));
        // The phoenix takes over the damage record of both birds: 30 + 12.
        Assert.Equal(42, SkillGenerator.Instance.totalSkillDamages[SkillId.MechaPhoenix]);
        // Both birds must be gone from the field, leaving the phoenix as the one active summon.
        Assert.IsType<MechaPhoenixEvoSummon>(
            Assert.Single(Hero.Node.GetAllInChildren<Summon>(), summon => summon.Node.IsActive)
        );
    }

    [Fact]
    public void Chests_collected_together_each_get_their_roll_even_with_nothing_to_draw()
    {
        GiveSkill(Held[0].id, level: 5);
        // Without rewards to fall back on, a roll can run dry, and it must still open and close.
        GameDataManager.skill.rewardSkills.Clear();
        for (var i = 0; i < 2; i++)
            ObjectPooler.SharedInstance.Spawn(nameof(SkillChest), Hero.Position);
        OpenSkillChest(3);

        // Two chests lay under the hero and a third was opened, so three rolls follow one another,
        // each with its own pause.
        for (var i = 0; i < 3; i++)
        {
            Assert.True(PauseController.isPaused);
            PlayThrough(skipped: true);
        }

        Assert.False(PauseController.isPaused || Battle.checkPanel);
    }

    [Fact]
    public void Gold_rolls_pay_the_packs_that_they_stop_on()
    {
        const int SecondChapterGold = 810;
        HashSet<int> sizes = [];
        // The number of packs is random, so the loop runs until two different numbers have come
        // up, and for at least three rounds so that both the skipped and the full roll are played.
        for (var i = 0; sizes.Count < 2 || i < 3; i++)
        {
            var before = Hero.playerGold.Gold;
            var roll = OpenGoldChest();
            sizes.Add(roll.Golds.Count);
            // Slots may repeat among the picks, so they are reduced to distinct ones before being
            // matched with the packs.
            Assert.Equal(
                roll.Golds.Select(GoldRollUI.PackSprite),
                roll.PickedSlots.Distinct().Select(slot => roll.content[slot].Sprite)
            );

            PlayThrough(skipped: i == 1);

            // A pack of kind 0 pays 810, kind 1 three times that (2430) and kind 2 five times
            // (4050).
            Assert.Equal(roll.Golds.Sum(kind => (1 + 2 * kind) * SecondChapterGold), Hero.playerGold.Gold - before);
            Assert.Equal(Hero.playerGold.Gold, BattlePickups.Pending(ItemIds.Gold));
            Assert.False(PauseController.isPaused);
        }
    }

    [Fact]
    public void The_video_doubles_only_the_present_gold_roll()
    {
        GameDataManager.LoginData.skipADS = true;
        // An earlier roll comes first, so that a doubling which also counted its gold would give
        // too much.
        OpenGoldChest();
        PlayThrough(skipped: true);
        var before = Hero.playerGold.Gold;
        var roll = OpenGoldChest();
        PlayThrough(skipped: true);
        var won = Hero.playerGold.Gold - before;
        roll.AdsX2Btn.Clicked.Invoke();
        Assert.Equal(before + 2 * won, Hero.playerGold.Gold);
    }

    [Fact]
    public void A_roll_just_after_dawn_keeps_its_own_tune()
    {
        // Dawn brings its own change of music, which must not replace the roll's tune even after 3
        // seconds.
        Level.EndCurrentWave();
        PlayUntil(() => IsDay);
        OpenGoldChest();
        RunFor(3);
        Assert.Equal(SoundName.Lucky_Train_BGM, AudioManager.Instance.MusicSound);
    }

    [Fact]
    public void The_wood_pile_leaves_the_game_running_when_there_is_no_video()
    {
        var pile = StandOnWoodPile(100);
        // The only video is in use.
        AdsManager.Instance.ShowRewardAds(null);
        UIUtils.SharedInstance.GetPopup<IGRVRewardPanel>().ADSRewardWood();
        // A refused video must leave the pile in place to be tried again, and the battle must not
        // stay paused.
        Assert.True(pile.Node.IsActive && !PauseController.isPaused);
    }

    [Fact]
    public void The_wood_pile_offers_while_stood_on_and_scatters_ten_logs()
    {
        var pile = StandOnWoodPile(1255);
        Assert.True(Shows("1255 free wood"));
        Hero.Position += new Vector2(8, 0);
        RunFor(0.2f);
        Assert.False(Shows("free wood"));

        Hero.Position = pile.Position;
        RunFor(0.5f);
        GameDataManager.LoginData.skipADS = true;
        Tap("adsRewardWoodBtn");
        RunFor(0.2f);

        var logs = Scene.FindAll<WoodPickup>();
        // 1255 does not divide evenly by ten, so the sum checks that no wood is lost in the split.
        Assert.Equal((10, 1255), (logs.Count, logs.Sum(log => log.amount)));
        Assert.False(pile.Node.IsActive || PauseController.isPaused || Shows("free wood"));

        var (wood, log) = (Hero.playerWood.totalWood, logs.MaxBy(log => log.Position.DistanceTo(Hero.Position))!);
        Hero.Position = log.Position;
        RunFor(1.2f);
        // Logs cannot be gathered at once: after 1.2 seconds on the farthest one the wood is
        // unchanged, and a second later it has come in. The upper bound of 1254 shows that not all
        // logs were drawn in together.
        Assert.Equal(wood, Hero.playerWood.totalWood);
        RunFor(1);
        Assert.InRange(Hero.playerWood.totalWood, wood + log.amount, wood + 1254);

        // The pile vanishes under the hero, so the offer has to close without his stepping off.
        StandOnWoodPile(50).Node.Hide();
        Assert.False(Shows("free wood"));
    }

    [Fact]
    public void A_collected_chest_joins_the_yard()
    {
        // The silver chest lies at the hero's feet and is collected into the yard. The gold one is
        // 20 units away and has to stay on the field.
        ChestDropController.Instance.AddSilverChest(Hero.Position);
        ChestDropController.Instance.AddGoldChest(Hero.Position + new Vector2(20, 0));
        RunFor(1);

        Assert.Single(Level.mainBuilding.silverChest, chest => chest.Node.ActiveSelf);
        Assert.Equal(ChestDropType.Gold, Assert.Single(Level.mainBuilding.chestDropPickupsAvaliable).chestType);
    }

    [Fact]
    public void The_platinum_panel_replays_a_tap_at_a_time_and_starts_afresh()
    {
        var panel = UIUtils
            .SharedInstance.above_header_transform.AddChild(ChestPowerUpResultUI.Build())
            .Require<ChestPowerUpResultUI>();
        // The second pass uses the same panel, so a title or close button left from the first
        // would be noticed.
        for (var replay = 0; replay < 2; replay++)
        {
            panel.Setup(null, [1, 2], []);
            RunFor(0.2f);
            // Three taps hurry the title to its end but not the close button, which appears only
            // after a further wait.
            for (var tap = 0; tap < 3; tap++)
                Tap(panel.Node.Box().ScreenBounds.Center);
            Assert.Equal("Super Platinum Chest", panel.txt_rarity.Text);
            Assert.False(panel.btn_close.Node.IsActive);
            RunFor(1.6f);
            Assert.True(panel.btn_close.Node.IsActive);
        }

        // With nothing to show, the panel must still reach the point where it can be closed.
        panel.Setup(null, [], []);
        RunFor(2);
        Assert.True(panel.btn_close.Node.IsActive);
        Hold(Key.Enter, 0);
        RunFor(0.1f);
        Assert.False(panel.Node.IsActive);
    }

    /// <summary>
    /// Plays an open roll to its end. The wait after "nextBtn" lets the roll get going before a tap
    /// can skip it; a skipped one then needs 3 seconds instead of 20 to offer its last button. The
    /// final 1.5 seconds let the roll close and a waiting chest open its own, which the test with
    /// three chests relies on.
    /// </summary>
    private void PlayThrough(bool skipped)
    {
        Tap("nextBtn");
        RunFor(3.2f);
        if (skipped)
            Tap("TapAnywhere");
        RunFor(skipped ? 3 : 20);
        Tap("remuseBtn");
        RunFor(1.5f);
    }
}

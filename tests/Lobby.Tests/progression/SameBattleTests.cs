/*
 * Plays a battle with seeded dice, writes its state down as lines of text, leaves it, comes back
 * and compares the two sets of lines. Start must run first in a test, because it creates the game
 * that the helpers drive. Reopening gives another game object, which is put into the same field
 * for the helpers and for Dispose. The ways out and back are methods without parameters, so the
 * main test can run them as a list. Describe decides what counts as the same day.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>A battle that is left and taken up again is the same battle, whatever was done in it and whichever way leads back.</summary>
public sealed class SameBattleTests : IDisposable
{
    private const int WarDrums = 14100090,
        EmptyTheQuivers = 14100093;

    /// <summary>The last of those for one slot is worn.</summary>
    private static readonly int[] Gear =
    [
        GearId.BrawlerWraps,
        GearId.PowderMitts,
        GearId.HunterSash,
        GearId.AcornLocket,
        GearId.WatchmanCoat,
    ];

    private readonly TemporaryFolder folder = new();
    /// <summary>
    /// Null until Start has run. Whoever calls Reopen has to store the result here, or the helpers
    /// would go on driving the game that was left.
    /// </summary>
    private DrivenGame game = null!;
    /// <summary>
    /// Describe takes this off the stored count of battle starts, because a trial is expected to
    /// raise that count while a return to the battle is not.
    /// </summary>
    private int trialsPlayed;

    private static TownModManager Mods => TownModManager.Instance;

    /// <summary>
    /// Two days are played for each case, and each is left and taken up in four ways, one after the
    /// other. The day is described once and not anew between the ways, so small changes cannot add
    /// up unnoticed.
    /// </summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(14, 2)]
    public void EveryWayBackLeadsToTheSameDay(int chapter, int seed)
    {
        Start(chapter, seed);
        var dice = new Random(seed);
        foreach (var oneNightMod in (int[])[WarDrums, EmptyTheQuivers])
        {
            Build(dice);
            Mods.PickTownMod(oneNightMod, game.Level.currentWave);
            // Timed mods are thrown out after the draw, so four at most are picked. One that ran
            // out between two descriptions would look like a change made by the way back.
            foreach (
                var mod in dice.GetItems(Mods.dataConfigs.townModConfig.ToArray(), 4).Where(mod => !IsTimed(mod.id))
            )
                Mods.PickTownMod(mod.id, game.Level.currentWave);
            VisitTrader(dice);

            var day = Describe();
            foreach (var leaveAndReturn in (Action[])[ChangeGearAndBack, PlayTrial, Restart, FightAndRetreat])
            {
                leaveAndReturn();
                game.CloseOffers();
                game.RunFor(3);
                var now = Describe();
                // Except works in one direction, so it is asked twice. If "powered up True" has
                // turned to False, the result holds "was powered up True" and "is powered up
                // False"; an equal day gives an empty array. The order of the lines does not
                // count.
                string[] changes = [.. Changes("was", day, now), .. Changes("is", now, day)];
                Assert.True(changes.Length == 0, $"{leaveAndReturn.Method.Name}:\n{string.Join('\n', changes)}");
            }
            Fight();
            game.WinNight();
            game.AwaitFreeDay();
            // Whatever the night's cards do for a minute is over.
            game.RunFor(60);
            game.CloseOffers();
        }

        Assert.Equal(game.Server.ReadPlayer().Wallet[Currency.Gem], GameDataManager.LoginData.gem);
        game.LoseNight();
        // Taken after the defeat and before the retry, since the new try is held to the wood and
        // the reinforcement that were there when the night was lost.
        var (wood, reinforced) = (game.Hero.playerWood.totalWood, Reinforced());
        game.Tap("Try again");
        game.RunUntil(() => game.IsDay);
        Assert.Equal((wood, reinforced), (game.Hero.playerWood.totalWood, Reinforced()));

        static IEnumerable<string> Changes(string verb, string[] lines, string[] others) =>
            lines.Except(others).Select(line => $"{verb} {line}");
    }

    /// <summary>The cards of a level that came at dawn may still be open when he leaves.</summary>
    [Fact]
    public void SkillCardsThatLieOpenLieThereAgainAndTheChosenSkillStays()
    {
        Start(chapter: 14, seed: 1);
        game.Hero.playerXP.SetXP(game.Hero.playerXP.xpToLevel);
        game.PlayUntil(() => Cards().Count > 0);
        var cards = Cards();
        Assert.False(Bot.CanTap(game.Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Modes)));
        game = game.Reopen();
        game.RunUntil(() => Cards().Count > 0, 30);
        Assert.Equal(cards, Cards());
        game.PlayUntil(() => !game.Battle.levelUpUI.isLevelUp);
        var day = Describe();
        Restart();
        Assert.Equal(day, Describe());

        // Right after a reopening there may be no battle yet. The list is then empty, so the waits
        // above can ask for it from the first frame.
        List<int> Cards() => game.Battle?.levelUpUI.SkillsOnOffer.ConvertAll(skill => skill.id) ?? [];
    }

    /// <summary>The morning brings a town mod of its own.</summary>
    [Fact]
    public void SkillCardsLeftOpenAtTheEndOfANightComeFirstInTheMorning()
    {
        Start(chapter: 14, seed: 1);
        game.StartNight();
        game.Hero.playerXP.SetXP(game.Hero.playerXP.xpToLevel);
        game.PlayUntil(() => Cards().Count > 0);
        var cards = Cards();
        // The night is ended by hand while the cards are still unanswered, and the game is left in
        // that state. Day 2 in the check below shows that the night counted as over.
        game.Level.EndCurrentWave();
        game = game.Reopen();
        game.RunUntil(() => game.Battle?.levelUpUI.townModMenuPanel.IsActive == true, 60);
        Assert.Equal((2, true), (game.Level.currentWave, game.IsDay));
        Assert.Equal(cards, Cards());

        List<int> Cards() => game.Battle?.levelUpUI.SkillsOnOffer.ConvertAll(skill => skill.id) ?? [];
    }

    public void Dispose()
    {
        // The game is closed before the folder that it was started on is removed.
        game.Dispose();
        folder.Dispose();
    }

    private void Start(int chapter, int seed)
    {
        game = new DrivenGame(seed, folder.Location);
        game.SkipToChapter(chapter);
        // Registered before Boot, so that it is in place when the player is made. Copies of the
        // gear that he already owns go first, which leaves the Legend ones as what he wears.
        game.Server.EditNewPlayers(player =>
        {
            player.Inventory.Items.RemoveAll(item => Gear.Contains(item.ItemId));
            foreach (var item in Gear)
                game.Wear(player, item, Rarity.Legend);
            player.Wallet[Currency.Gem] = 1000;
        });
        PlayerDataPrefabs.NumberTutBattle = 999;
        game.Boot();
        Mods.dataConfigs.discountAppearPercentage = 1;
        game.AwaitFreeDay();
        game.CloseOffers();
    }

    private void Build(Random dice)
    {
        game.Hero.playerWood.GainWood(3000);
        for (var i = 0; i < 5; i++)
            game.BuildSomething(dice);
    }

    /// <summary>Has the stock drawn anew if he still may, and buys a card and some services.</summary>
    private void VisitTrader(Random dice)
    {
        game.Press(game.Battle.btn_trader);
        var stall = Scene.Find<TownModTraderPanel>()!;
        if (stall.freeRerollBtn.Node.IsActive)
            game.Press(stall.freeRerollBtn);
        // A discounted card is passed over and so stays on offer, where Describe notes its
        // discount. First throws if no other card can be bought.
        game.Press(
            Scene
                .FindAll<TownModTraderEntry>()
                .First(card => card.btn_bio.Node.IsActive && !card.data.isDiscount)
                .btn_bio
        );
        game.Press(stall.servicesBtn);
        var services = Scene.Find<TradingPanel>()!;
        // Distinct drops a row that was drawn twice, so no service is bought a second time. The
        // free button is used where it shows; otherwise gems pay, from the 1000 that Start gives.
        foreach (var row in dice.GetItems([0, 1, 2], 3).Distinct())
        {
            var service = services.listUIs[row];
            game.Press(service.btn_free.Node.IsActive ? service.btn_free : service.btn_gem);
        }
        game.Press(services.closeButton!);
        game.Press(stall.closeButton!);
        // As on the day after a defeat.
        game.Level.loseAutoSpawnRvSilver = true;
        game.Level.SpawnRewardVideoWood();
        game.RunFor(3);
    }

    private void Quit()
    {
        // Each popup has to be there before its button can be found, so these steps cannot change
        // places. Find would give null if the pause popup had not opened within the second.
        game.Hold(Key.Escape, 0);
        game.RunFor(1);
        game.Press(Scene.Find<PausePopup>()!.homeBtn);
        game.Press(Scene.Find<ConfirmQuitGamePopup>()!._confirmButton);
        game.AwaitFreeDay();
    }

    private void ChangeGearAndBack()
    {
        // Both are gloves, and Start puts the mitts on last. Wraps first and mitts second
        // therefore ends with the gear the day was described in; the other order would leave a
        // real difference.
        foreach (var gloves in (int[])[GearId.BrawlerWraps, GearId.PowderMitts])
        {
            game.OpenLoadout();
            game.Press(game.Lobby.buildingPanel.equipmentBtn);
            game.Press(game.OpenItem(gloves).equipBtn);
            game.SelectTab(BottomTabGroup.Home);
            game.RunFor(3);
            game.AwaitFirstDay();
        }
    }

    private void PlayTrial()
    {
        trialsPlayed++;
        game.EnterMode(PlayMode.Trials);
        Quit();
        game.Press(Scene.Find<ModeScreen>()!.closeButton!);
        game.SelectTab(BottomTabGroup.Home);
    }

    private void Restart()
    {
        game = game.Reopen();
        game.AwaitFreeDay();
    }

    private void FightAndRetreat()
    {
        // The fight raises the kills and the experience that Describe names, so the day can match
        // again only if the retreat drops what the night brought.
        Fight();
        Quit();
    }

    /// <summary>Long enough for every piece of gear to grow, and for a level.</summary>
    private void Fight()
    {
        game.StartNight();
        game.RunFor(3);
        for (var kills = 0; kills < 60; kills++)
            game.SpawnEnemy(game.Hero.Position + new Vector2(3, 3)).GetHealth().AutoKill(game.Hero);
        game.Hero.onPickup.Invoke();
        game.Hero.playerXP.GainXP(100);
        // The choice has to be seen open first. PlayUntil alone could find isLevelUp still false
        // and stop at once, with the cards yet to come.
        game.RunUntil(() => game.Battle.IsChoosingTownMod);
        game.PlayUntil(() => !game.Battle.levelUpUI.isLevelUp);
    }

    private float Reinforced() =>
        game.Level.listBuilding.OfType<BuildingTower>().Sum(tower => tower.ModifyTimelyReinforcement);

    /// <summary>It ends by itself while the test goes on.</summary>
    private static bool IsTimed(int mod) => mod is 14100089 or 14100091 or 14100092;

    /// <summary>All that a battle reads, a line for each thing.</summary>
    private string[] Describe()
    {
        var (battle, hero, level, mods) = (game.Battle, game.Hero, game.Level, Mods);
        var map = MapInitializer.instance;
        var tracking = HalvoTracking.Instance;
        // Whatever changes by itself is left out or evened out. A timed mod is listed without its
        // memory, and the discount reads 0 for a card that has none. If the stored starts go from
        // 2 to 3 through one trial, the line reads "starts 2" both times.
        return
        [
            $"day {level.currentWave}, wood {hero.playerWood.totalWood}, experience {hero.playerXP.totalXP} {hero.playerXP.level}",
            $"gems {GameDataManager.LoginData.gem}, gold {hero.playerGold.gold}",
            $"kills {map.mobKilled} {map.eliteKilled} {map.bossKilled}",
            $"powered up {hero.go_power_up.IsActive}",
            $"counts {tracking.revive_count_game} {tracking.trade_count_game} {tracking.game_session_start_gem}",
            $"starts {Prefs.Player.GetInt("KWB_StartStageCount") - trialsPlayed}",
            $"revives {battle.playerReviveChecking.stack}, quick {QuickReviveTrader.active_quickrevive_trader}",
            $"pity {mods.countEpic} {mods.countLegend} {mods.pity_epic_threshold} {mods.player_xp_multi}",
            $"free build {Town.IsNextBuildFree}",
            .. Scene.FindAll<RVSilver>().Select(pile => $"pile {pile.silverReward} at {pile.Position}"),
            .. CacheConfig.SharedInstance.avaliable_Traders.Select(trader =>
                $"{trader.trader_name} {trader.active} {trader.using_gem} {trader.FreeUse}"
            ),
            .. mods.pickedDict.Select(pick =>
                $"card {pick.Key.id} of {pick.Value} {(IsTimed(pick.Key.id) ? null : mods.runeAdded.GetValueOrDefault(pick.Key.id)?.Memory)}"
            ),
            .. mods.listTownModThisWave.Select(offer =>
                $"offer {offer.Key.id} for {offer.Value} {(offer.Key.isDiscount ? mods.discountValueThisWave : 0)}"
            ),
            $"skill offers {SkillGenerator.Instance.numActiveSelect}",
            .. game.BattleFigures,
        ];
    }
}

/*
 * Follows a change of gear made in the lobby while a town is already under way, through to the
 * battle that takes it up. Each test equips or wins something, goes home by one of several ways,
 * and checks both that the new thing is in use and that the progress of the town survived. State
 * is read partly through statics such as LevelManager.Current, which are looked up at the moment
 * of each call and so describe whichever level is loaded then. The saved profile is checked as
 * well, by reopening a game or by reading the server's player.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed class LoadoutReloadTests
{
    private const int Coat = 2100001,
        MasterBuildersCrate = 2380001;

    [Fact]
    public void ANewGunReloadsTheMorningAsItWasAndIsFiredAlsoAfterARestart()
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location) { OffersDailyTownMod = true };
        game.StartAtGear(player =>
        {
            player.Inventory.Add(GunId.Shotgun, Rarity.Normal);
            player.Inventory.Add(Coat, Rarity.Normal);
        });
        game.SelectTab(BottomTabGroup.Home);
        game.StartNight();
        game.SkipToDawn();
        // The choice of a town mod has to open before it can be played through. Without the first
        // wait the second would end at once, and the morning would hold no picked mod to compare.
        game.RunUntil(() => game.Battle.IsChoosingTownMod);
        game.PlayUntil(() => !game.Battle.IsChoosingTownMod);
        game.RunFor(3);
        game.BuildPlot<BuildingTower>(2);
        // Extra skills are taken until the gun is at level 3, so the snapshot has some skill
        // levels that a careless reload could lose.
        while (game.Hero.gun.weaponLevel < 3)
            SkillGenerator.Instance.Take(SkillGenerator.Instance.skillSelecteds[0]);
        var morning = Describe();

        game.OpenLoadout();
        game.Press(game.Lobby.buildingPanel.equipmentBtn);
        game.Press(game.OpenItem(GunId.Shotgun).equipBtn);
        game.Press(game.OpenItem(Coat).equipBtn);
        var health = int.Parse(game.Lobby.equipmentPanel.hpTxt.Text);
        game.GoHomeWithNewLoadout();
        game.RunFor(3);
        // Three things at once: the town is as described before, the new gun is in hand, and the
        // town mod already picked is not asked for again.
        Assert.Equal(
            (morning, GunId.Shotgun, false),
            (Describe(), game.Hero.gun.gunData.id, game.Battle.IsChoosingTownMod)
        );

        // The health shown on the gear screen was noted before going home, so this also proves
        // that the coat counts after a restart and agrees with what the screen promised.
        using var next = game.Reopen();
        next.AwaitFirstDay();
        Assert.Equal((GunId.Shotgun, health), (next.Hero.gun.gunData.id, next.Hero.stats[StatType.MaxHP].Bvalue()));

        // Turns wave, wood, building levels, picked and offered mods and skill levels into one
        // JSON text, so that two mornings compare by value and a failure shows the differing part.
        static string Describe() =>
            WireJson.Write(
                new object[]
                {
                    LevelManager.Current.currentWave,
                    Town.Game.hero.playerWood.totalWood,
                    LevelManager.Current.listBuilding.Select(building => building.current_buildding_level),
                    TownModManager.Instance.pickedDict.Keys.Select(mod => mod.id),
                    TownModManager.Instance.listTownModThisWave.Keys.Select(mod => mod.id),
                    SkillGenerator.Instance.Describe().Select(skill => skill.level),
                }
            );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheMorningLoadsAsHeComesHomeThoughHeWalksOffAtOnce(bool fromPad)
    {
        using var game = new DrivenGame();
        game.StartAtGear(player => player.Inventory.Add(GunId.Shotgun, Rarity.Normal));
        // The gear screen is reached either straight from the lobby or, in this branch, from the
        // main building's menu in the town. Going home must start the load in both cases.
        if (fromPad)
        {
            game.SelectTab(BottomTabGroup.Home);
            game.Hero.playerWood.SetWood(1000);
            game.OpenMenuOf(game.Level.mainBuilding);
            game.OpenLoadout();
            game.Press(game.Lobby.buildingPanel.equipmentBtn);
        }
        game.Press(game.OpenItem(GunId.Shotgun).equipBtn);
        // The walking key is already held when the home tab is chosen, so the hero moves from the
        // first frame. Only 0.2 is run afterwards, to catch the loading screen while it is still
        // up.
        Input.Feed(Input.Latest with { Keys = Key.A });
        game.Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Home);
        game.RunFor(0.2f);
        Assert.True(game.Lobby.loadingScenePanel.active);
    }

    [Fact]
    public void WhoComesHomeToALessonHasHisNewGunByNightfall()
    {
        using var game = new DrivenGame();
        game.StartAtGear(player => player.Inventory.Add(GunId.Shotgun, Rarity.Normal));
        game.Press(game.OpenItem(GunId.Shotgun).equipBtn);
        var (wave, wood) = (game.Level.currentWave, game.Hero.playerWood.totalWood);
        // Showing the tutorial arrow puts the town in the middle of a lesson. The reload is then
        // put off: the old gun is still in hand after coming home, and the new one arrives with
        // the night.
        game.Level.arrowTut.Show();
        game.Tap(CentreOf(game.Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home)));
        game.RunFor(1);
        Assert.NotEqual(GunId.Shotgun, game.Hero.gun.gunData.id);

        game.Tap(CentreOf(game.Battle.startWaveButton));
        game.RunFor(0.5f);
        game.Press(Scene.Find<NightQuestion>()!.fightBtn);
        // The pattern also copes with Current being null, which a plain member access would not.
        // The wave and wood noted earlier must come through unchanged.
        game.RunUntil(() => LevelManager.Current is { nightMode: true }, 20);
        Assert.Equal(
            (GunId.Shotgun, wave, wood),
            (game.Hero.gun.gunData.id, game.Level.currentWave, game.Hero.playerWood.totalWood)
        );

        static Vector2 CentreOf(Component control) => control.Node.Box().ScreenBounds.Center;
    }

    [Theory]
    [InlineData(5, EquipmentType.Addon_dojo, BottomTabGroup.Shop)]
    [InlineData(2, EquipmentType.Addon_tower, BottomTabGroup.Buildings)]
    public void ABuildingWonInTheShopIsBuiltOnTheWayHome(int chapter, EquipmentType kind, int lastTab)
    {
        using var game = new DrivenGame();
        game.StartInChapter(chapter, player => WinNext(game, player, kind));
        // The chapter's own lessons are over.
        PlayerDataPrefabs.NumberTutBattle = 10 * chapter + 9;
        game.SelectTab(BottomTabGroup.Shop);
        game.Collect(game.Lobby.shopPanel.supplyCratePackNew.suppliesItem.x1Btn);
        game.SelectTab(lastTab);
        game.GoHomeWithNewLoadout();

        // Relies on the crate's building being the last item in the inventory. Its item id is
        // turned into the skill id by which the build menu's cards are known.
        var won = BuildingHelper.GetSkillIDFromEquipmentID(game.Server.ReadPlayer().Inventory.Items[^1].ItemId);
        game.Hero.playerWood.GainWood(1000);
        var type = kind == EquipmentType.Addon_tower ? BUILDING_TYPE.TOWER : BUILDING_TYPE.DOJO;
        var plot = game.Level.listBuilding.Find(plot => plot.buildingType == type && plot.upgradeZone.Node.IsActive)!;
        game.OpenMenuOf(plot);
        // Single fails the test if the won building is offered twice or not at all, so no separate
        // check is needed.
        game.Press(Scene.FindAll<PowerupIcon>().Single(card => card.data?.id == won && card.Node.IsActive).btn_price!);
        Assert.Equal((1, won), (plot.current_buildding_level, plot.currentSkill?.id));
    }

    /// <summary>The player's next crate holds a new building, which can only be of one kind: he has all of the other.</summary>
    private static void WinNext(DrivenGame game, Player player, EquipmentType kind)
    {
        player.Wallet[Currency.Gem] = 1000;
        player.Packs[MasterBuildersCrate] = new PackRecord { DrawsSinceRarest = 9 };
        foreach (var other in game.Server.Tables.Buildings.Where(row => row.Type != kind))
        {
            // A building the player starts with is skipped, so that none is added a second time.
            if (!player.Inventory.Owns(other.Id))
                player.Inventory.Add(other.Id, other.Rarity);
        }
    }
}

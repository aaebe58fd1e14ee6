/*
 * Brings the battle to the moment when its banners, menus or results are on screen, then returns
 * and leaves the game there. A sample starts an empty town, a quiet night or a short battle, sets
 * what the screen depends on, and opens it by a tap, a state change or a direct call. Quit and
 * QuitGame build on Pause, and Revival on Defeat, so a change to either shows in the later ones as
 * well.
 */
namespace Duskmere.Playtest;

/// <summary>The battle's banners, menus and results.</summary>
internal static class BattleScreenSamples
{
    [Sample("Screens/BuildMenu")]
    private static void BuildMenu(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        game.OpenMenuOf(game.AddPlot("tower", new Vector2(12, -16)));
    }

    [Sample("Screens/BuildMenu/TwoKinds")]
    private static void TwoKinds(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        // Set once the town runs and before the menu opens; apart from this line the steps are
        // those of BuildMenu.
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_TRADER;
        game.OpenMenuOf(game.AddPlot("tower", new Vector2(12, -16)));
    }

    [Sample("Screens/BuildMenu/TopLevel")]
    private static void TopLevel(DrivenGame game) => game.OpenMenuOfGrownTower(BuildingUtils.MAX_BUILDING_LEVEL);

    /// <summary>
    /// Differs from TopLevel in the number alone: 1 against MAX_BUILDING_LEVEL.
    /// </summary>
    [Sample("Screens/BuildMenu/BaseTooLow")]
    private static void BaseTooLow(DrivenGame game) => game.OpenMenuOfGrownTower(1);

    [Sample("Screens/BuildMenu/Dojo")]
    private static void DojoMenu(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        game.OpenMenuOf(game.AddPlot("dojo", new Vector2(12, -16)));
    }

    [Sample("Screens/BuildMenu/MainBase")]
    private static void MainBaseMenu(DrivenGame game)
    {
        game.StartEmptyTown();
        // The main building already stands in the town, so it is loaded in place where the other
        // menus add a plot.
        game.Level.mainBuilding.LoadData(1, BuildingSkillId.MainBase);
        // A gun must be selected by now, since its evoId names the skill to give.
        game.GiveSkill(Loadout.GunSelection!.evoId);
        game.OpenMenuOf(game.Level.mainBuilding);
    }

    [Sample("Screens/Research")]
    private static void Research(DrivenGame game)
    {
        game.StartEmptyTown();
        // Wood comes before the tap on btn_price, so that there is something to pay with.
        game.Hero.playerWood.GainWood(1000);
        game.OpenMenuOf(game.AddPlot("research", new Vector2(12, -16)));
        game.Tap("btn_price");
    }

    [Sample("Screens/NightQuestion")]
    private static void NightQuestion(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        game.AddPlot("tower", new Vector2(12, -16));
        game.Tap("startWaveButton");
    }

    [Sample("Screens/SkillMenu")]
    private static void SkillMenu(DrivenGame game)
    {
        game.StartQuietNight();
        game.RunFor(5);
        // Both the static reroll flag and the talent modifier are in place before the state
        // changes, so the menu opens under them.
        SkillGenerator.CanReroll = true;
        new LimitedTalentModifier().ModifyGame(game.Battle);
        game.Battle.ChangeState<PowerupMenuState>();
        game.RunFor(1);
    }

    [Sample("Screens/HouseMenu")]
    private static void HouseMenu(DrivenGame game)
    {
        game.StartEmptyTown();
        game.OpenMenuOf(game.AddPlot("house", new Vector2(12, -16)));
    }

    [Sample("Screens/Notices")]
    private static void Notices(DrivenGame game)
    {
        game.StartQuietNight();
        // The three notices are raised with no time run between them, so they can be seen
        // together.
        game.Level.CallShowStateRevive();
        game.Battle.ActiveWaveStatus(hard_wave: true, final_wave: false, isBoss: false, 0);
        MapInitializer.instance.hordeSpawner.screenFlash!.FlashEffect(16);
    }

    [Sample("Screens/Cards")]
    private static void Cards(DrivenGame game)
    {
        game.StartQuietNight();
        game.RunFor(4);
        // The panels below are built by hand and hung on the battle's HUD, so no event in play has
        // to call them up.
        var hud = game.Battle.hud.Node;
        hud.AddChild(EvernightPanel.Build()).Require<EvernightPanel>().SetRadius(8);
        var mod = GameDataManager.townModeDataConfigs.townModConfig[0];
        hud.AddChild(ItemInfoUI.Build())
            .Require<ItemInfoUI>()
            .Show(mod.GetIconSprite(), mod.CardName, mod.CardEffect());
        var hearts = hud.AddChild(HealthUI.Build().At(Spot.Bottom, 0, 500)).Require<HealthUI>();
        // Maximum first, then current: three of five hearts are left.
        hearts.OnMaxHPChanged(5);
        hearts.OnHpChanged(3);
        hud.AddChild(CheckPointProgress.Build(out var progress).At(Spot.Bottom, 0, 300));
        progress.Show(200);
        game.RunFor(1);
    }

    [Sample("Screens/NewEnemies")]
    private static void NewEnemies(DrivenGame game)
    {
        game.StartQuietNight();
        game.RunFor(4);
        game.Battle.enemyInfoUI.AddEnemyToQueuShow(DrivenGame.Gloomling);
        game.Battle.enemyInfoUI.AddEnemyToQueuShow(GameDataManager.enemy.listElite[0].id);
        game.RunFor(2);
    }

    [Sample("Screens/NewBuildings")]
    private static void NewBuildings(DrivenGame game)
    {
        game.StartBattle();
        UIUtils.SharedInstance.GetPopup<NewBuildingInfoPopup>().SetData(2, null);
    }

    [Sample("Screens/Pause")]
    private static void Pause(DrivenGame game)
    {
        game.StartQuietNight();
        // Take accepts a shorter list, so fewer than seven configured mods work too. They are
        // entered before the pause button is tapped, ready for the screen to read.
        foreach (var mod in GameDataManager.townModeDataConfigs.townModConfig.Take(7))
            TownModManager.Instance.pickedDict[mod] = 1;
        AudioManager.Instance.MusicVolume = 0;
        game.Tap("btn_pause");
        // Quit and QuitGame tap right after this, so the half second also gives the menu time to
        // open for them.
        game.RunFor(0.5f);
    }

    [Sample("Screens/Quit")]
    private static void Quit(DrivenGame game)
    {
        Pause(game);
        game.Tap("homeBtn");
    }

    [Sample("Screens/QuitGame")]
    private static void QuitGame(DrivenGame game)
    {
        Pause(game);
        game.Tap("settingsBtn");
        // Gives the settings time to open, since the next tap needs their quit button.
        game.RunFor(1);
        game.Tap("quit");
    }

    [Sample("Screens/DamageReport")]
    private static void DamageReport(DrivenGame game)
    {
        game.StartQuietNight();
        foreach (var offset in (int[])[0, 2, 4])
            game.GiveSkill(SkillId.Horseshoe + offset);
        // They stand at 0, 90, 180 and 270 degrees, nine away. High health keeps them there to be
        // hit while the skills run up figures for the report, and zero damage spares the hero.
        for (var i = 0; i < 4; i++)
            game.SpawnEnemy(game.Hero.Position + Maths.Direction(90 * i) * 9, hp: 100_000, damage: 0);
        game.RunFor(8);
        game.Tap("btn_pause");
        game.RunFor(0.5f);
        game.Tap("archivementBtn");
    }

    [Sample("Screens/WaveWon")]
    private static void WaveWon(DrivenGame game)
    {
        // A second row leaves a night to come, so the wait is for WinWavePopup; Victory has one
        // row and waits for the end screen.
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1, mob: -1), DrivenGame.Row(2));
        Prefs.Player.SetInt($"{ItemIds.Gold}", 45);
        game.StartNight();
        game.RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>);
    }

    [Sample("Screens/Victory")]
    private static void Victory(DrivenGame game)
    {
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1, mob: -1));
        Prefs.Player.SetInt($"{ItemIds.Gold}", 45);
        game.WinNight();
        game.AwaitEndScreen();
    }

    [Sample("Screens/Defeat")]
    private static void Defeat(DrivenGame game)
    {
        // Registered before the battle starts, so that the edit is in place when the player is
        // made.
        game.Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_EVOLVE] = GameFeatureStatus.UNLOCK_SHOWED
        );
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1, mob: -1), DrivenGame.Row(2), DrivenGame.Row(3));
        // One of three rows is won first, so the defeat has a finished night behind it.
        game.WinNight();
        Prefs.Player.SetInt($"{ItemIds.Gold}", 45);
        game.LoseNight();
    }

    [Sample("Screens/TrialDefeat")]
    private static void TrialDefeat(DrivenGame game)
    {
        game.StartWithModes();
        game.EnterMode(PlayMode.Trials);
        game.LoseNight();
    }

    [Sample("Screens/Cheats")]
    private static void Cheats(DrivenGame game)
    {
        game.StartQuietNight();
        UIUtils.SharedInstance.ShowPopup<CheatPanel>();
    }

    [Sample("Screens/Revival")]
    private static void Revival(DrivenGame game)
    {
        // Defeat ends with the lost night's screen, which holds the button tapped next.
        Defeat(game);
        game.Tap("moreWoodBtn");
    }
}

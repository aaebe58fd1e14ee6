namespace kwb;

/// <summary>The screens' share of the battle scene.</summary>
public static class BattleScreens
{
    public static Node Build(GameController game, MapInitializer map)
    {
        var ui = new GameUI { EndGameTransform = Canvas.Create("EndGame", CanvasOrder.EndScreen).Node };
        var hud = Canvas
            .Create("Battle", CanvasOrder.Battle)
            .Node.With(
                // Red means the main base, so the hero's own hits have another colour.
                ScreenFlash.Build(out map.hordeSpawner.screenFlash, Tone.Danger),
                ScreenFlash.Build(out game.screenFlash, Tone.Epic),
                Ui.Panel<Panel>(_ => BattleHud.Build(game, ui)).As(out game.hud).Gradual(),
                // Under the lobby, so that a tab opened from a zone covers it.
                PowerupMenu
                    .Build(out game.powerupMenu, out game.powerupRerollButton)
                    .As(out game.powerupMenuPanel)
                    .Gradual()
            );
        var menus = Canvas
            .Create("BattleMenus", CanvasOrder.BattleMenus)
            .Node.With(PausePopup.Build(game), Templates.Build("Ui/FlashScreen").As(out game.flashScreen));
        return new Node("Screens")
            .With(ui)
            .With(new BattleGemController())
            .With(LevelUpUI.Build(out game.levelUpUI))
            .With(hud, menus, ui.EndGameTransform);
    }
}

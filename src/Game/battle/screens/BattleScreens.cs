namespace kwb;

// TODO(battle/screens): the screens' share of the battle scene. This is the least that lets a stage be played.
public static class BattleScreens
{
    public static Node Build(GameController game, MapInitializer map)
    {
        var ui = new GameUI { EndGameTransform = Canvas.Create("EndGame", CanvasOrder.AboveHeader).Node };
        game.levelUpUI = new LevelUpUI { townModMenuPanel = new Node("TownModMenu").Hidden() };
        var hud = Canvas
            .Create("Battle", CanvasOrder.Battle)
            .Node.With(Ui.Panel<Panel>(_ => Hud(game)).As(out game.hud));
        var menus = Canvas
            .Create("BattleMenus", CanvasOrder.BattleMenus)
            .Node.With(
                Ui.Overlay<Panel>(_ =>
                        Ui.Window(
                                InfoMC.Build().As(out game.infoMC),
                                Ui.IconButton(out game.pauseResumeButton, "Icons/Play")
                            )
                            .Width(960)
                            .At(Spot.Centre)
                    )
                    .As(out game.pauseMenu),
                Templates.Build("Ui/FlashScreen").As(out game.flashScreen)
            );
        game.meteorFallController = new MeteorFallController { infoBar = new Node(), gemUI = new Node() };
        return new Node("Screens")
            .With(ui)
            .With(game.levelUpUI)
            .With(game.meteorFallController)
            .With(new IAPInGameOffer(), out game.iapInGameOffer)
            .With(hud, menus, ui.EndGameTransform, game.levelUpUI.townModMenuPanel);
    }

    private static Node Hud(GameController game) =>
        Ui.Layer(
            Ui.Piece(
                out game.topUI,
                top =>
                    Ui.Layer(
                        Ui.Pill(out top.txt_wood, "Icons/Wood").At(Spot.TopLeft, 48, -40),
                        Ui.Title(out top.txt_current_wave).At(Spot.Top, 0, -140),
                        Ui.IconButton(out top.btn_pause, "Icons/Pause").At(Spot.TopRight, -24, -24)
                    )
            ),
            Ui.Piece(
                    out game.WaveNotiUI,
                    banner =>
                        Ui.Column(
                            Ui.Title(out banner.txt_title),
                            Ui.Row(Ui.Title(out banner.txt_content)),
                            Ui.Title(out banner.txt_TIMEout)
                        )
                )
                .At(Spot.Top, 0, -320)
                .Hidden(),
            Ui.RoundButton(out game.startWaveButton, "Icons/Moon").At(Spot.Bottom, 0, 200).Hidden(),
            Ui.IconButton(out game.btn_trader, "Icons/Gift").At(Spot.BottomLeft, 40, 240).Hidden(),
            Ui.Icon("Icons/ArrowDown").At(Spot.Bottom, 0, 420).As(out game.arrowTut).Hidden(),
            Ui.Icon("Icons/ArrowDown").At(Spot.BottomLeft, 40, 380).As(out game.arrowTutTrader).Hidden(),
            Ui.Button(
                    out game.revivePlayerButton,
                    Tone.Confirm,
                    Ui.Row(
                        Ui.Amount(out _, "Currency/5").As(out game.revivePlayerIcon),
                        Ui.Icon("Icons/Video").As(out game.revivePlayerAds)
                    )
                )
                .At(Spot.Bottom, 0, 420)
                .Hidden(),
            Ui.Button(
                    out game.reviveBuildingButton,
                    Tone.Confirm,
                    Ui.Row(
                        Ui.Icon(out game.img_building_revive),
                        Ui.Amount(out _, "Currency/5").As(out game.reviveBuildingIcon),
                        Ui.Icon("Icons/Video").As(out game.reviveBuildingAds)
                    )
                )
                .At(Spot.Bottom, 0, 600)
                .Hidden()
        );
}

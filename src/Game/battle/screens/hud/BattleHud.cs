using System.Runtime.CompilerServices;

namespace kwb.UI;

/// <summary>What lies over the town while it is played: the top bar, the banners and the battle's buttons.</summary>
public static class BattleHud
{
    public static Node Build(GameController game, GameUI ui) =>
        Ui.Layer(
            TopUI.Build(out game.topUI),
            MeteorFallController.Build(out game.meteorFallController, game.topUI),
            EnemyInfoUI.Build(out game.enemyInfoUI),
            IG_NotiUI.Build(out game.WaveNotiUI),
            IG_NotiEndGame.Build(out game.EndGameNoti),
            Ui.RoundButton(out ui.btn_zoom, "Icons/Plus", Tone.Neutral, 180).At(Spot.Right, -24),
            Ui.Layer(
                    Ui.Button(out game.startWaveButton, "INGAME_START_NIGHT", "Icons/Moon", Tone.Accent)
                        .Size(440, 150)
                        .At(Spot.Bottom, 0, 240)
                        .Hidden(),
                    Ui.RoundButton(out game.btn_trader, "Battle/Trader", Tone.Teal, 160)
                        .With(
                            Ui.Number("INGAME_TRADER_BUTTON").TextScale(0.8f).On(Spot.Bottom),
                            Ui.Badge(out _).Named("noti")
                        )
                        .At(Spot.BottomLeft, 90, 240)
                        .Hidden(),
                    IAPInGameOffer.Build(out game.iapInGameOffer).At(Spot.BottomRight, 0, 430),
                    Ui.Icon("Icons/ArrowDown", 120).At(Spot.Bottom, 0, 400).As(out game.arrowTut).Hidden(),
                    Ui.Icon("Icons/ArrowDown", 120)
                        .At(Spot.BottomLeft, 110, 420)
                        .Bobbing()
                        .As(out game.arrowTutTrader)
                        .Hidden()
                )
                .Grouped(out ui.dayButtons),
            ReviveButton(
                    Ui.Icon("Icons/Heart"),
                    out game.revivePlayerIcon,
                    out game.revivePlayerAds,
                    out game.revivePlayerButton
                )
                .At(Spot.Bottom, 0, 260),
            ReviveButton(
                    Ui.Icon(out game.img_building_revive),
                    out game.reviveBuildingIcon,
                    out game.reviveBuildingAds,
                    out game.reviveBuildingButton
                )
                .At(Spot.Bottom, 0, 420)
        );

    private static Node ReviveButton(
        Node picture,
        out Node tokenFace,
        out Node videoFace,
        out Button button,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) =>
        Ui.Button(
                out button,
                Tone.Confirm,
                Ui.Row(
                        picture,
                        Ui.Number("INGAME_FREE_REVIVE_USE"),
                        tokenFace = Ui.Amount(out _, Theme.IconOf(ResourceType.ReviveToken)),
                        videoFace = Ui.Icon("Icons/Video", 72)
                    )
                    .Gap(12),
                field
            )
            .Width(500)
            .Hidden();
}

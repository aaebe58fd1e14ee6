/*
 * Puts the battle's HUD together as one tree of nodes and hands its working parts to their owners:
 * out arguments and assignments fill fields of the GameController and the GameUI while the tree is
 * being built. GameUI then listens to btn_zoom, and in each late frame fades the groups dayButtons
 * and waveNotice that are wrapped here. Pieces that carry a HudPiece count as covered in FreeView
 * while they are seen, so the town's signs keep clear of them. ReviveButton makes the two revive
 * buttons, which differ in picture, name and place.
 */
using System.Runtime.CompilerServices;

namespace kwb.UI;

/// <summary>What lies over the town while it is played: the top bar, the banners and the battle's buttons.</summary>
public static class BattleHud
{
    /// <summary>
    /// Arguments are evaluated from first to last, so TopUI has to come before MeteorFallController
    /// and IG_NotiEndGame, which are given game.topUI. GameUI uses btn_zoom in OnCreate and both
    /// groups in OnLateFrame, so they must be filled before those run. Several pieces have two
    /// places, At and, for a wide window, InWideWindow. The revive buttons trade order between
    /// them: in a tall window the hero's stands at 560, 130 units above the building's at 430, and
    /// in a wide one at 24, 140 units below the building's at 164.
    /// </summary>
    public static Node Build(GameController game, GameUI ui) =>
        Ui.Layer(
            TopUI.Build(out game.topUI),
            MeteorFallController.Build(out game.meteorFallController, game.topUI),
            Ui.WindowLayer(
                EnemyInfoUI.Build(out game.enemyInfoUI),
                // Under the wave's plate, where the home screen's hang by day.
                PowerupListUI
                    .Build(out game.heldSkills, size: 50)
                    .At(Spot.TopLeft, 16, -154)
                    .InWideWindow(Spot.TopLeft, 16, -124, scale: 1.5f)
                    .With(new Group { BlocksPointer = false })
                    .With(new HudPiece())
                    .Hidden()
            ),
            IG_NotiUI.Build(out game.WaveNotiUI).Grouped(out ui.waveNotice),
            IG_NotiEndGame.Build(out game.EndGameNoti, game.topUI),
            Ui.RoundButton(out ui.btn_zoom, "Icons/Plus", Tone.Neutral, 180).At(Spot.Right, -24),
            Ui.WindowLayer(
                    Ui.Button(out game.startWaveButton, "INGAME_START_NIGHT", "Icons/Moon", Tone.Accent)
                        .Takes(Payment.Day)
                        .Size(410, 150)
                        .At(Spot.Bottom, 0, 240)
                        .InWideWindow(Spot.BottomRight, -20, 40)
                        .With(game.arrowTut = Ui.Icon("Icons/ArrowDown", 120).On(Spot.Top, 0, 80).Hidden())
                        .With(new HudPiece())
                        .Hidden(),
                    MorningGifts
                        .HangOn(
                            Ui.RoundButton(out game.btn_trader, "Battle/Trader", Tone.Teal, 160)
                                .With(
                                    Ui.Number("INGAME_TRADER_BUTTON").TextScale(0.8f).On(Spot.Bottom),
                                    Ui.Badge(out _, News.Choice).Named("noti")
                                )
                        )
                        .At(Spot.BottomLeft, 90, 240)
                        .InWideWindow(Spot.BottomLeft, 40, 60)
                        .With(
                            game.arrowTutTrader = Ui.Icon("Icons/ArrowDown", 120).On(Spot.Top, 0, 80).Bobbing().Hidden()
                        )
                        .With(new HudPiece())
                        .Hidden(),
                    IAPInGameOffer
                        .Build(out game.iapInGameOffer)
                        .At(Spot.BottomRight, -12, 430)
                        .InWideWindow(Spot.BottomRight, -12, 226)
                        .With(new HudPiece())
                )
                .Grouped(out ui.dayButtons),
            // On the left edge, since the skills' buttons hang on the right one. A tall window's enemy cards lie below.
            Ui.WindowLayer(
                ReviveButton(
                        Ui.Icon("Icons/Heart"),
                        Ui.Number("INGAME_REVIVE_HERO"),
                        out game.revivePlayerIcon,
                        out game.revivePlayerAds,
                        out game.revivePlayerButton
                    )
                    .At(Spot.BottomLeft, 24, 560)
                    .InWideWindow(Spot.BottomLeft, 24, 24),
                ReviveButton(
                        Ui.Icon(out game.img_building_revive)
                            .With(
                                Ui.Icon("Icons/ArrowUp", 60)
                                    .With(new Compass(), out game.ruinCompass)
                                    .On(Spot.BottomLeft, 8, 8)
                            ),
                        Ui.Number(out game.txt_building_revive).Wrapped(),
                        out game.reviveBuildingIcon,
                        out game.reviveBuildingAds,
                        out game.reviveBuildingButton
                    )
                    .At(Spot.BottomLeft, 24, 430)
                    .InWideWindow(Spot.BottomLeft, 24, 164)
            )
        );

    /// <summary>
    /// Puts a token face and a video face side by side in the row and hands both back, so that each
    /// can be shown or hidden on its own. The button itself starts hidden. Callers leave out the
    /// last argument: the compiler fills field with the text of their button argument, so Ui.Button
    /// receives a text that names game.revivePlayerButton for one and game.reviveBuildingButton for
    /// the other, and not this method's own parameter for both.
    /// </summary>
    private static Node ReviveButton(
        Node picture,
        Node name,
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
                        name.TextScale(0.8f),
                        tokenFace = Ui.Amount(out _, Theme.IconOf(ResourceType.ReviveToken)),
                        videoFace = Ui.Icon("Icons/Video", 72)
                    )
                    .Gap(12),
                field
            )
            .Width(560)
            .With(new HudPiece())
            .With(new UntilDawn())
            .Hidden();
}

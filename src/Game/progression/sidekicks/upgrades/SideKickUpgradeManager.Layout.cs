/*
 * Builds the nodes of the upgrade screen and fills the fields that ReloadData and its helpers
 * later redraw. Build groups the stage, the stat sheet and the strip of side-kicks together, with
 * the details as a second group beside them. The details start hidden, and InitilizerDataSideKick
 * shows them when Camp is wide.
 */
using sideKick.UI;

namespace kwb;

public sealed partial class SideKickUpgradeManager
{
    /// <summary>
    /// The element built for the strip is kept in no field, because ReloadData reaches the rows
    /// through listHolder.
    /// </summary>
    public static Node Build(out SideKickUpgradeManager built) =>
        Ui.Piece(
            out built,
            screen =>
                Ui.Column(
                        Ui.Column(
                                screen.Stage(),
                                screen.Sheet(),
                                Ui.Strip(out screen.listHolder, 236, SideKickElement.Build(out _, isButton: true))
                            )
                            .Gap(12)
                            .Tall(),
                        screen.Details()
                    )
                    .InLanes()
                    .Tall()
        );

    /// <summary>
    /// The stand starts with the picture of rank 0 and the figure with none; InitilizerDataSideKick
    /// sets both for the selected side-kick. The arrows are shown or hidden by ReloadData, and the
    /// downgrade button only shows above level 1.
    /// </summary>
    private Node Stage() =>
        Ui.Stack(
            1040,
            660,
            Ui.Surface("Yard", "SideKick/Yard", Color.White).Size(1040, 600).At(Spot.Bottom),
            Ui.Glow(520),
            Ui.Icon(out stand, "SideKick/Stand/0", 400).Height(190).At(Spot.Bottom, 0, 24),
            Ui.Icon(out figure, size: 340).At(Spot.Bottom, 0, 116).Bobbing(5),
            Ui.Ribbon(out nameTxt).At(Spot.Top),
            Ui.IconButton(out leftBtn, "Icons/Left").At(Spot.Left, 32),
            Ui.IconButton(out rightBtn, "Icons/Right").At(Spot.Right, -32),
            Ui.Button(out openSkillInfor, "SIDEKICK_SKILL", "Icons/Info").Compact().At(Spot.BottomLeft, 28, 28),
            Ui.Button(out downGradeBtn, "SIDEKICK_DOWNGRADE", Tone.Neutral).Compact().At(Spot.BottomRight, -28, 28)
        );

    /// <summary>What a tall window tells in popups.</summary>
    private Node Details() =>
        details = Ui.Card(
                Ui.Heading("SIDEKICK_SKILL"),
                Ui.Body(out skillTxt),
                Ui.Divider(),
                Ui.Heading("SIDEKICK_PASSIVES"),
                SideKickPassives.Build(out passives)
            )
            .Gap(Theme.Gap)
            .Hidden();

    /// <summary>
    /// prices and maxPanel take turns before the upgrade button, as InitDataUpgradeBtn shows one
    /// and hides the other. tokenPrice has to be built ahead of the button, which is given its
    /// priceText; the arguments are evaluated from left to right, so their order here matters.
    /// </summary>
    private Node Sheet() =>
        Ui.Card(
                Ui.Row(
                    Stat("UI_LEVEL", "Icons/Star", out levelTxt, out levelBonusTxt),
                    Stat("SIDEKICK_STAT_HP", "Icons/Heart", out HpTxt, out hpBonusTxt),
                    Stat("SIDEKICK_STAT_ATK", "Icons/Sword", out AtkTxt, out atkBonusTxt)
                ),
                SideKickLoadBarLevel.Build(out loadBar),
                Ui.Row(
                    prices = Ui.Row(
                            SideKickPriceUpgrade.Build(out duplicatePrice),
                            SideKickPriceUpgrade.Build(out tokenPrice)
                        )
                        .Hug(),
                    maxPanel = Ui.Body("SIDEKICK_MAX"),
                    Ui.Button(out upgradeBtn, "SIDEKICK_UPGRADE", Tone.Confirm)
                        .Width(330)
                        .Takes(Theme.IconOf(ResourceType.Sidekick_Currency), tokenPrice.priceText)
                )
            )
            .Gap(36)
            .Tall();

    /// <summary>
    /// The gain starts hidden over the value, and PopGains shows it briefly after an upgrade. Both
    /// labels are handed out, so that one helper serves level, hit points and attack.
    /// </summary>
    private static Node Stat(string key, string icon, out Label value, out Label gain) =>
        Ui.Well(
                Ui.Small(key),
                Ui.Row(Ui.Icon(icon, 60), Ui.Heading(out value)).Gap(10),
                Ui.Number(out gain).Tinted(Tone.Confirm).On(Spot.Top, 0, 8).Hidden()
            )
            .Gap(0)
            .Pad(12);
}

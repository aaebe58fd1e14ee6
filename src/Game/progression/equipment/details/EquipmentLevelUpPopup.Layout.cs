/*
 * Builds the popup's node tree and hands its labels, buttons and icons to the fields that the rest
 * of the class fills later. Build puts Portrait and Figures side by side above the description,
 * the effects, the price and the buttons. Fields are assigned while the tree is being made, so the
 * order of the pieces matters as well as their place. The finished tree starts hidden.
 */
namespace kwb.UI;

public sealed partial class EquipmentLevelUpPopup
{
    /// <summary>
    /// Arguments are evaluated from first to last, so the price row must stay above the level-up
    /// buttons: both pass goldRequireTxt to Takes, and it is null until the gold pill has been
    /// built.
    /// </summary>
    [Template("Popups/EquipmentLevelUpPopup")]
    private static Node Build() =>
        Ui.Popup<EquipmentLevelUpPopup>(
                null,
                popup =>
                    Ui.Column(
                        Ui.Row(Portrait(popup), Figures(popup)),
                        Ui.Small(out popup.itemDescriptionTxt),
                        EquipmentSkillDescription.BuildList(out popup._skillDescriptions),
                        popup.designObject = Ui.Row(
                            Ui.Pill(out popup.goldRequireTxt, Theme.IconOf(ResourceType.Gold), 340),
                            Ui.Pill(out popup.designRequireTxt, out popup.designTypeImg, width: 300)
                        ),
                        popup.textLevelMax = Ui.Chip("MENU_EQUIP_AT_MAX_LEVEL", Tone.Gold),
                        Ui.Row(
                            Ui.Button(out popup.levelUpBtn, "MENU_EQUIP_LEVEL_UP", Tone.Confirm)
                                .Takes(Theme.IconOf(ResourceType.Gold), popup.goldRequireTxt),
                            Ui.Button(out popup.maxLevelBtn, "MENU_EQUIP_LEVEL_UP_MAX", Tone.Teal)
                                .Takes(Theme.IconOf(ResourceType.Gold), popup.goldRequireTxt)
                        ),
                        Ui.Row(
                            Ui.Button(out popup.equipBtn, out popup.equipTxt, Tone.Accent),
                            Ui.Button(out popup.downBtn, "MENU_EQUIP_REFUND", Tone.Neutral).Means(Role.Loss)
                        )
                    ),
                heading: (popup, label) => popup.itemNameTxt = label
            )
            .Hidden();

    /// <summary>
    /// The 1.15 scale sits on a wrapper because SetData's pulse scales the tile's own node. The two
    /// multiply: the pulse peaks at 1.15 × 1.25 = 1.4375 and settles at 1.15 × 1.1 = 1.265.
    /// </summary>
    private static Node Portrait(EquipmentLevelUpPopup popup) =>
        Ui.Stack(
            280,
            280,
            Ui.Rays(330),
            Flare(Ui.Glow(420), "Big", out popup.big),
            Ui.Stack(
                    EquipmentItem.Size,
                    EquipmentItem.Size,
                    EquipmentItem.Build(takesTaps: false).As(out popup._equipmentItem)
                )
                .Scaled(1.15f),
            Flare(Ui.Glow(260).Tinted(Color.White), "Small", out popup.small)
        );

    /// <summary>
    /// The state becomes the clip's name, and Flash restarts the animator by that same name, so
    /// "Big" and "Small" must match in both places.
    /// </summary>
    private static Node Flare(Node glow, string state, out Animator animator) =>
        glow.With(
                new Animator { Clips = new(new Clip(state, 0.45f).Scale("", 0, 1.3f, 1, 0)), RealTime = true },
                out animator
            )
            .Hidden();

    /// <summary>
    /// Both stat icons share one row, since ShowMainStat switches on at most one of them. The
    /// rarity chip is kept as an image too, so that Describe can colour it by rarity.
    /// </summary>
    private static Node Figures(EquipmentLevelUpPopup popup) =>
        Ui.Column(
                Ui.Row(
                        Ui.Chip(out popup.rarityTxt).As(out popup.rarityImg),
                        Ui.Heading(out popup.levelTxt).TextScale(0.8f)
                    )
                    .Align(Spot.Left),
                Ui.Row(
                        popup.atkImg = Ui.Icon("Icons/Sword", 72),
                        popup.hpImg = Ui.Icon("Icons/Heart", 72),
                        Ui.Heading(out popup.typeText),
                        Ui.Heading(out popup.mainStatTxt).Tinted(Theme.Good)
                    )
                    .Gap(16)
                    .Align(Spot.Left),
                Ui.Row(Ui.Icon("Loadout/Power", 72), Ui.Heading("COMBAT_POWER_TITLE"), Ui.Heading(out popup.powerTxt))
                    .Gap(16)
                    .Align(Spot.Left)
            )
            .Gap(14);
}

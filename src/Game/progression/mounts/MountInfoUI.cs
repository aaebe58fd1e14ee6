/*
 * Draws the upper part of the stable: a mount's picture, figures, stars and skill.
 * MountPanel.RefreshInfo calls SetupInfoUI with the mount on show, and that overwrites the labels
 * and pictures from the mount's present state, so nothing is remembered between two draws. Build
 * has to come first, as it fills the fields that SetupInfoUI writes to.
 */
namespace kwb;

/// <summary>A mount on show, with its figures, its stars and its skill.</summary>
public sealed class MountInfoUI : Component
{
    /// <summary>
    /// One more than the six evolution steps, since a mount that is unlocked but not yet evolved
    /// already shows a star.
    /// </summary>
    private const int Stars = 7;

    public Label txt_name = null!,
        txt_level = null!,
        txt_atk = null!,
        txt_hp = null!,
        txt_skill_name = null!,
        txt_skill_description = null!;
    public Image figure = null!,
        img_skill_preview = null!;
    /// <summary>
    /// The skill card is filled here but switched on and off by MountPanel.Arrange, which hides it
    /// in a narrow window while the upgrades are open.
    /// </summary>
    public Node attack = null!,
        rarities = null!,
        skillCard = null!;

    /// <summary>
    /// Works for a locked mount too: its picture turns grey and its figures are still written. A
    /// mount whose skill isn't found gets empty skill texts, so those of the mount shown before
    /// don't linger.
    /// </summary>
    public void SetupInfoUI(MountConfig mount)
    {
        LOCHelper.SetLOCTextAndFontByKey(txt_name, mount.name);
        txt_level.Text = LOCHelper.Format("MOUNT_LEVEL", mount.GetLevel());
        (txt_atk.Text, txt_hp.Text) = ($"{mount.GetAtkValue()}", $"{mount.GetHPValue()}");
        // Hides the whole pill, icon included, for a mount whose skill has no area, though the
        // text has been set all the same.
        attack.SetActive(mount.Strikes);
        (figure.Sprite, figure.Grey, img_skill_preview.Sprite) = (mount.preview, mount.IsLocked, mount.skill_preview);
        (txt_skill_name.Text, txt_skill_description.Text) = mount.skill is { } skill
            ? (LOCHelper.GetLOCText(skill.name), LOCHelper.GetLOCText(skill.description))
            : ("", "");
        // Stars count from 0 and the comparison includes the level: -1 (locked) shows none, 0
        // shows one, 3 shows four and 6 shows all seven.
        foreach (var (step, star) in rarities.Children.Index())
            star.SetActive(step <= mount.GetEvolveLevel());
    }

    public static Node Build(out MountInfoUI built) =>
        Ui.Piece(
            out built,
            info =>
                Ui.Column(
                        Ui.Stack(
                            1040,
                            700,
                            Ui.Surface("Stable", "Mount/Stable", Color.White).Size(1040, 640).At(Spot.Bottom),
                            Ui.Icon(out info.figure, size: 440).At(Spot.Bottom, 0, 70).Bobbing(4),
                            Ui.Ribbon(out info.txt_name).At(Spot.Top),
                            info.rarities = Ui.Row([
                                    .. Enumerable.Range(0, Stars).Select(_ => Ui.Icon("Icons/Star", 60)),
                                ])
                                .Gap(4)
                                .At(Spot.Top, 0, -144),
                            Ui.Row(
                                    Ui.Pill(out info.txt_level, "Icons/ArrowUp", 250),
                                    Ui.Pill(out info.txt_atk, "Icons/Sword").As(out info.attack),
                                    Ui.Pill(out info.txt_hp, "Icons/Heart")
                                )
                                .Gap(40)
                                .At(Spot.Bottom, 0, 24)
                        ),
                        info.skillCard = Ui.Card(
                            Ui.Row(
                                Ui.Icon(out info.img_skill_preview, size: 168),
                                Ui.Column(
                                        Ui.Heading(out info.txt_skill_name).Left(),
                                        Ui.Body(out info.txt_skill_description).Left()
                                    )
                                    .Gap(4)
                            )
                        )
                    )
                    .Gap(16)
        );
}

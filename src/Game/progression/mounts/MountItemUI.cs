/*
 * Draws one mount as a clickable tile with its frame, lock, level and marks. MountScollViewUI
 * calls SetupUI for each mount whenever the stable is redrawn, and a click passes the tile's mount
 * to MountPanel.SetupSelectInfoUI, which in turn redraws the tiles.
 */
namespace kwb;

/// <summary>A mount's tile, framed in the colour of its evolution step.</summary>
public sealed class MountItemUI : Component
{
    /// <summary>
    /// Indexed by evolution level, so the order matters. SetupUI clamps the index: a locked mount
    /// at -1 shares Muted with level 0, and a level above 6 would keep Danger.
    /// </summary>
    private static readonly Tone[] rarities =
    [
        Tone.Muted,
        Tone.Confirm,
        Tone.Teal,
        Tone.Primary,
        Tone.Epic,
        Tone.Gold,
        Tone.Danger,
    ];

    public Button btn_item = null!;
    public Image img_preview = null!,
        img_rarity = null!;
    public Label txt_level = null!;
    public Node img_lock = null!,
        go_equip = null!,
        select_img = null!,
        badge = null!;

    public MountConfig data { get; private set; } = null!;

    public void SetupUI(MountConfig mount)
    {
        data = mount;
        img_preview.Sprite = mount.preview;
        img_rarity.Sprite = Theme.Frame(rarities[Math.Clamp(mount.GetEvolveLevel(), 0, rarities.Length - 1)]);
        img_lock.SetActive(mount.IsLocked);
        txt_level.Node.SetActive(!mount.IsLocked);
        txt_level.Text = LOCHelper.Format("MOUNT_TILE_LEVEL", mount.GetLevel());
        go_equip.SetActive(mount.IsRidden);
        // Reads the panel's selection, which therefore has to be set before the tiles are drawn.
        select_img.SetActive(mount == MountPanel.Instance.mount_current_select);
        // Also true for a locked mount with enough shards to unlock it.
        badge.SetActive(mount.CanEvolve);
    }

    /// <summary>
    /// The mount is read at the click and not when the listener is added, since data is still unset
    /// at that point.
    /// </summary>
    protected override void OnCreate() => btn_item.AddListener(() => MountPanel.Instance.SetupSelectInfoUI(data));

    public static Node Build() =>
        Ui.Piece<MountItemUI>(tile =>
            Ui.Stack(
                    320,
                    350,
                    Ui.IconFrame(out tile.img_rarity, out tile.img_preview, size: 290)
                        .With(
                            tile.img_lock = Ui.Veil(iconSize: 110),
                            tile.select_img = Ui.Highlight(),
                            Ui.Number(out tile.txt_level).At(Spot.Bottom, 0, 16),
                            tile.go_equip = Ui.Chip("MOUNT_RIDDEN", Tone.Confirm).On(Spot.Top),
                            Ui.Badge(out tile.badge, News.Choice)
                        )
                )
                .Clickable(out tile.btn_item)
        );
}

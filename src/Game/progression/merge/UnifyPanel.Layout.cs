/*
 * Builds the node tree of the merge screen and hands its parts to the panel's fields, which the
 * rest of the class works with. Build puts title, forge, tools, filters and grid into one column,
 * and adds the flying tiles and the confirm popup beside it. The forge has an idle and a busy
 * half, and ShowForge decides which one is seen. The slots, the filter buttons and the first tiles
 * of the grid are collected here in an order that other methods rely on.
 */
namespace kwb.UI;

public sealed partial class UnifyPanel
{
    /// <summary>
    /// Canvas units. Few items are left to choose from once one lies on the anvil, and a wide window makes room for many.
    /// </summary>
    private const float IdleHeight = 760,
        BusyHeight = 940,
        LowHeight = 600;

    /// <summary>Canvas units between what stands at the forge's walls.</summary>
    private static readonly float BenchWidth = TabScreen.Width - 2 * Theme.Gap;

    /// <summary>As many as a wide window has room for below the idle forge.</summary>
    private const int FewItems = 30;

    /// <summary>
    /// Names of the two halves of the forge. The animator's clips find the half they scale by them.
    /// </summary>
    private const string Idle = "Idle",
        Busy = "Busy";

    /// <summary>
    /// The two flying tiles stand outside the page's column, so they can travel from the grid to
    /// the forge without shifting the layout, and they take no taps.
    /// </summary>
    [Template("Popups/UnifyPanel")]
    private static Node Build() =>
        Ui.Panel<UnifyPanel>(panel =>
                Ui.Layer(
                    TabScreen.Ground(),
                    Ui.Column(
                            Ui.Row(Ui.Ribbon("MENU_EQUIP_MERGE"), Ui.BackButton(out panel.backBtn).At(Spot.Left)),
                            Forge(panel),
                            Tools(panel),
                            panel.sortPanel = FilterRow(panel),
                            Ui.Plate(Grid(panel)).Pad(0, 10).Tall()
                        )
                        .Gap(12)
                        .Fill(new Padding(TabScreen.Margin, 40))
                        .Broad(2, TabScreen.Width)
                        .As(out panel.page),
                    UnifyItem.Build(takesTaps: false).At(Spot.Centre).As(out panel.unifyItemPref),
                    UnifyMaterial.Build(takesTaps: false).At(Spot.Centre).As(out panel.unifyMaterialPref),
                    ConfirmMergePopup.Build().As(out panel._confirmMergePopup)
                )
            )
            .Hidden();

    /// <summary>
    /// Each clip scales the half that is coming in: hiding the merge items pops the idle half up
    /// from 0.7 past its full size to 1, and showing them does the same for the busy half. The
    /// image behind both gets its sprite and height from FitForge.
    /// </summary>
    private static Node Forge(UnifyPanel panel) =>
        Ui.Column(
                panel.idleForge = IdleForge().Width(BenchWidth).Named(Idle),
                panel.busyForge = BusyForge(panel).Width(BenchWidth).Named(Busy)
            )
            .Align(Spot.Centre)
            .Pad(Theme.Gap, Theme.Gap)
            .With(new Image(), out panel.forge)
            .With(
                new Animator
                {
                    RealTime = true,
                    Clips = new(
                        new Clip(PREFIX_ANIMATION_HIDE_MERGE_ITEMS, 0.3f).Scale(Idle, 0.7f, 1.06f, 1),
                        new Clip(PREFIX_ANIMATION_SHOW_MERGE_ITEMS, 0.3f).Scale(Busy, 0.7f, 1.04f, 1)
                    ),
                },
                out panel.animator
            );

    private static Node IdleForge() =>
        Ui.Column(
            Ui.Stack(
                980,
                460,
                Ui.Glow(640, Tone.Accent),
                Ui.Icon("Loadout/Hearth", 360).On(Spot.Left, 120, 40),
                Ui.Icon("Loadout/Tools", 230).On(Spot.Right, -130, 100),
                Ui.Icon("Loadout/Anvil", 460)
            ),
            Ui.Body("MERGE_HINT").Light()
        );

    private static Node BusyForge(UnifyPanel panel)
    {
        // The order here becomes the order of the slots: the first is the target's, the others are
        // for ingredients. LoadTargetMerges limits the ingredient count by the length of this
        // list.
        Node[] sockets = [Socket(), Socket(), Socket()];
        // UnifyItem.Build returns a hidden tile, so the search has to include inactive nodes.
        panel.slots = [.. sockets.Select(socket => socket.GetInChildren<UnifyItem>(includeInactive: true)!)];
        return Ui.Column(
                Ui.Row(
                    Ui.Stack(
                        340,
                        290,
                        Ui.Rays(360),
                        UnifyItem.Build(takesTaps: false).As(out panel.levelUpItem).Scaled(1.25f)
                    ),
                    Ui.Column(MergeGains.Build(out panel.descriptionGroup)).Pad(new Padding(0, 0, 56, 0))
                ),
                Ui.Row(sockets[0], Ui.Icon("Icons/Plus", 72), sockets[1], sockets[2]),
                Ui.Number(out panel.requireTxt)
            )
            .Gap(64)
            .Scaled(1.05f);

        // The frame is the parent of the slot's tile. LoadTargetMerges switches the frame on and
        // off, and Fly aims at it, since the tile inside may be hidden.
        static Node Socket() => Ui.IconFrame(out _, Tone.Dark, EquipmentItem.Size).With(UnifyItem.Build(isSlot: true));
    }

    /// <summary>
    /// Not all of these show at once: sorting and merging all belong to the idle forge, while
    /// mergeBtn and unreadyBtn carry the same label and take turns once there is a target. The
    /// row's height is fixed and does not depend on which are shown.
    /// </summary>
    private static Node Tools(UnifyPanel panel) =>
        Ui.Row(
                Ui.Button(
                        out panel.sortBtn,
                        Tone.Neutral,
                        Ui.Row(Ui.Icon(out panel.sortImg, size: 76), Ui.Icon("Loadout/Filter", 60)).Gap(8)
                    )
                    .Size(220, 112)
                    .At(Spot.Left, 10),
                Ui.Button(out panel.mergeAllBtn, "MERGE_ALL", Tone.Accent),
                Ui.Button(out panel.mergeBtn, "MENU_EQUIP_MERGE", Tone.Confirm).Pulsing(),
                Ui.Button(out panel.unreadyBtn, "MENU_EQUIP_MERGE", Tone.Confirm)
            )
            .Height(Theme.ButtonSize.Y);

    private static Node FilterRow(UnifyPanel panel)
    {
        var row = Ui.Row().Gap(16);
        // Buttons are added in the order of Filters, because Show, OnFirstFrame and LoadUnifyItems
        // match the two by position.
        foreach (var filter in Filters)
        {
            // The icon's Id is read right away, so each entry of Filters needs an icon that IconOf
            // can find.
            row.With(Ui.IconButton(out var button, IconOf(filter)!.Id, size: 120, field: $"{filter}"));
            panel.filterBtns.Add(button);
        }
        return row.Hidden();
    }

    private static Node Grid(UnifyPanel panel)
    {
        // These single tiles are the models that Grown copies, so neither list may ever become
        // empty.
        var (item, material) = (UnifyItem.Build().On(Spot.Top), UnifyMaterial.Build().On(Spot.Top));
        (panel.unifyItems, panel.unifyMaterials) = ([item.Require<UnifyItem>()], [material.Require<UnifyMaterial>()]);
        // Items and materials share one stack, as PlaceTiles arranges them as a single grid.
        return Ui.List(
                out _,
                0,
                Ui.Spacer(8),
                Ui.Stack(0, EquipmentItem.Size, item, material).Wide().As(out panel.mergeGroup),
                panel.nothingFits = Ui.Body("MERGE_NOTHING_FITS").Light()
            )
            .As(out panel.scrollView);
    }
}

/*
 * Builds the node tree of the gear screen and stores its parts in the panel's fields, which the
 * load methods then fill and the listeners use. Build stacks the heading, the equipped slots, the
 * row of buttons, the scrolling stock and the slot choice. Slots fixes the order of the equipped
 * tiles, and Stock supplies the first tile of the item pool. Socket and HintFor are small helpers
 * that need no panel.
 */
using kwb.UI.Materials;
using static kwb.Data.EquipmentType;

namespace kwb.UI;

public sealed partial class EquipmentPanel
{
    /// <summary>An empty slot, with the sign of what goes into it.</summary>
    public static Node Socket(EquipmentType kind, float size) =>
        Ui.IconFrame($"Equipments/DesignIcon/NewDesignIcon/{kind:D}", Tone.Dark, size)
            .Set<Image>(frame => frame.Node.Children[0].Tinted(Color.White.WithAlpha(0.25f)));

    /// <summary>What to ask before a building goes into one of these slots.</summary>
    public static string HintFor(EquipmentData building, IEnumerable<EquipmentData?> slots) =>
        slots.Any(equipped => equipped.IsBetterCopyOf(building))
            ? "BUILDING_TAB_BETTER_COPY"
            : "BUILDING_TAB_CHOOSE_SLOT";

    /// <summary>
    /// Comes out hidden, so the screen stays out of sight until it is shown. The page is taken from
    /// the panel's own node; ShowSlots, PlaceItems and ShowDelay read its column count.
    /// </summary>
    [Template("Popups/EquipmentPanel")]
    private static Node Build() =>
        TabScreen
            .Build<EquipmentPanel>(
                columns: 2,
                body: panel =>
                    Ui.Column(
                            Heading(panel),
                            Slots(panel).InLanes(),
                            Tools(panel),
                            panel.equipmentGroupPanel = Stock(panel),
                            SlotChoice.Build(
                                out panel.choicePanel,
                                EquipmentItem.Build(takesTaps: false).As(out panel.tempEquipmentItemChoosing),
                                out panel.choiceHint,
                                out panel.cancelChoiceBtn
                            ),
                            EquipmentItem.Build(takesTaps: false).At(Spot.Centre).As(out panel._equipmentItemPref)
                        )
                        .Gap(12)
                        .Fill()
            )
            .Set<EquipmentPanel>(panel => panel.Node.As(out panel.page))
            .Hidden();

    /// <summary>
    /// The tech part door has a stack of its own, so that ShowSlots can switch it on and off with
    /// the hero's slots while the title and the back button stay.
    /// </summary>
    private static Node Heading(EquipmentPanel panel) =>
        Ui.Row(
            Ui.Ribbon(out panel.titleTxt),
            Ui.BackButton(out panel.backButton).At(Spot.Left),
            panel.techPartRoom = Ui.Stack(220, 130, TechPartDoor.Build(out panel.techPartDoor)).At(Spot.Right)
        );

    private static Node Slots(EquipmentPanel panel)
    {
        // The order must match EquipmentEquipSlot, because equipedItems is made from it and
        // indexed by that enum, and the equipped data is paired with it by position. Gear takes 0
        // to 5, towers 6 to 8 and dojos 9 to 11, which the spans below rely on. Weapon needs its
        // type's name here, since the bare word would mean the panel's own Weapon property.
        EquipmentType[] kinds =
        [
            EquipmentType.Weapon,
            Armor,
            Necklace,
            Belt,
            Gloves,
            Shoes,
            Addon_tower,
            Addon_tower,
            Addon_tower,
            Addon_dojo,
            Addon_dojo,
            Addon_dojo,
        ];
        var tiles = Array.ConvertAll(kinds, kind => EquipmentItem.Build(kind));
        panel.equipedItems = [.. tiles.Select(tile => tile.Require<EquipmentItem>())];
        // The layouts below place the sockets, each with its tile inside, while equipedItems keeps
        // hold of the tiles themselves. Both arrays share the indices of kinds.
        var slots = kinds.Zip(tiles, (kind, tile) => Socket(kind, EquipmentItem.Size).With(tile)).ToArray();

        // The clip carries the trigger name that LoadAnimation fires, so the hero swells from 0.9
        // past full size and settles at 1 within 0.3 seconds whenever the gear is reloaded.
        var hero = Ui.Icon("Equipments/HeroPreview", 400)
            .With(Ui.Icon(out panel.characterGun, size: 170).At(Spot.Centre, 120, -60))
            .With(
                new Animator { Clips = new(new Clip(ANIM_SHOW_TRIGGER, 0.3f).Scale("", 0.9f, 1.06f, 1)) },
                out panel.characterAnimator
            );
        // Both panels have the same size, so a narrow window can swap one for the other without
        // moving what lies below. Even gear indices (weapon, necklace, gloves) stand on the left
        // and odd ones (armor, belt, shoes) on the right.
        return Ui.Column(
            panel.myEquipmentPanel = Ui.Stack(
                1040,
                630,
                Ui.Surface("Armoury", "Loadout/Armoury", Color.White).Fill(),
                hero.At(Spot.Centre, 0, -12),
                Ui.Column(slots[0], slots[2], slots[4]).Gap(14).At(Spot.Left, 28),
                Ui.Column(slots[1], slots[3], slots[5]).Gap(14).At(Spot.Right, -28),
                Ui.Row(Ui.Pill(out panel.atkTxt, "Icons/Sword", 220), Ui.Pill(out panel.hpTxt, "Icons/Heart", 220))
                    .Gap(40)
                    .At(Spot.Bottom, 0, 24)
            ),
            panel.myBuildingPanel = Ui.Stack(
                1040,
                630,
                Ui.Surface("Ramparts", "Loadout/Ramparts", Color.White).Fill(),
                Ui.Row(slots.AsSpan(6, 3)).Gap(64).At(Spot.Centre, 0, 128),
                Ui.Row(slots.AsSpan(9, 3)).Gap(64).At(Spot.Centre, 0, -152)
            )
        );
    }

    /// <summary>
    /// OnLoadData makes the button of the current mode not interactable, and that marks a choice
    /// rather than something unavailable, hence TurnsGrey is off for both tabs. The three badges
    /// are switched there too.
    /// </summary>
    private static Node Tools(EquipmentPanel panel) =>
        Ui.Row(
                Ui.Tab(out panel.EquipmentButton, out panel.gearChosen, "MENU_EQUIP_GEAR")
                    .Width(250)
                    .Set<Button>(tab => tab.TurnsGrey = false)
                    .With(Ui.Badge(out panel.notiE, News.Choice)),
                Ui.Tab(out panel.BuildingButton, out panel.buildingsChosen, "MENU_EQUIP_BUILDINGS")
                    .Width(250)
                    .Set<Button>(tab => tab.TurnsGrey = false)
                    .With(Ui.Badge(out panel.notiB, News.Choice)),
                Ui.Spacer().Height(0),
                Ui.Button(out panel.unifyBtn, "MENU_EQUIP_MERGE", Tone.Confirm)
                    .Compact()
                    .With(Ui.Badge(out panel.notiIcon, News.Choice)),
                Ui.Button(out panel.sortBtn, out panel.sortTxt).Compact()
            )
            .Gap(12);

    private static Node Stock(EquipmentPanel panel)
    {
        var firstTile = EquipmentItem.Build().On(Spot.Top);
        // LoadEquipmentItems copies this tile whenever it needs more, so it has to be in the list
        // before the first load.
        panel._equipmentItems = [firstTile.Require<EquipmentItem>()];
        panel.emptyHint = Ui.Small("MENU_EQUIP_NO_SPARES").Light().At(Spot.Centre);
        return Ui.List(
                out _,
                0,
                Ui.Stack(0, EquipmentItem.Size, firstTile, panel.emptyHint).Wide().As(out panel.equipmentGroup),
                Ui.Column(
                        Ui.Column(
                                panel.designHeading = Heading("MENU_EQUIP_DESIGNS"),
                                panel.designItems = Stacks(DesignItem.Build()),
                                panel.noDesigns = NoneYet()
                            )
                            .Gap(16),
                        Ui.Column(
                                Heading("MENU_EQUIP_MATERIALS"),
                                panel.materialItems = Stacks(MaterialItem.Build()),
                                panel.noMaterials = NoneYet()
                            )
                            .Gap(16)
                    )
                    .Gap(16)
                    .InLanes()
                    .As(out panel.stacks)
            )
            .As(out panel.scrollRectEquipment);

        // Inside this method the local function hides the panel's own Heading, so these calls make
        // a divided caption and not the screen's title row.
        static Node Heading(string key) => Ui.Row(Ui.Divider(), Ui.Number(key), Ui.Divider());
        static Node NoneYet() => Ui.Small("MENU_EQUIP_NONE_YET").Tinted(Tone.Muted).Height(96);
        // The tile handed in starts hidden, so the grid shows nothing before its first load.
        static Node Stacks(Node tile) => Ui.Grid(0, EquipmentItem.Size, EquipmentItem.Size, tile.Hidden()).Gap(25);
    }
}

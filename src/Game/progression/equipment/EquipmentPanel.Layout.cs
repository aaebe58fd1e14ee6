using static kwb.Data.EquipmentType;

namespace kwb.UI;

public sealed partial class EquipmentPanel
{
    private const int StackTiles = 10;

    [Template("Popups/EquipmentPanel")]
    private static Node Build() =>
        TabScreen
            .Build<EquipmentPanel>(panel =>
                Ui.Column(
                        Ui.Row(
                            Ui.Ribbon(out panel.titleTxt),
                            Ui.IconButton(out panel.backButton, "Icons/Back").At(Spot.Left)
                        ),
                        Slots(panel),
                        Ui.Row(
                                Ui.Button(out panel.EquipmentButton, "MENU_EQUIP_GEAR")
                                    .Compact()
                                    .With(Ui.Badge(out panel.notiE)),
                                Ui.Button(out panel.BuildingButton, "MENU_EQUIP_BUILDINGS")
                                    .Compact()
                                    .With(Ui.Badge(out panel.notiB)),
                                Ui.Spacer().Height(0),
                                Ui.Button(out panel.unifyBtn, "MENU_EQUIP_MERGE", Tone.Accent)
                                    .Compact()
                                    .With(Ui.Badge(out panel.notiIcon))
                                    .Hidden(),
                                Ui.Button(out panel.sortBtn, out panel.sortTxt, Tone.Neutral).Compact()
                            )
                            .Gap(12),
                        Stock(panel)
                    )
                    .Gap(12)
                    .Fill()
            )
            .Hidden();

    private static Node Slots(EquipmentPanel panel)
    {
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
        var slots = kinds.Zip(tiles, Socket).ToArray();

        var hero = Ui.Icon("Equipments/HeroPreview", 400)
            .With(Ui.Icon(out panel.characterGun, size: 170).At(Spot.Centre, 120, -60))
            .With(
                new Animator { Clips = new(new Clip(ANIM_SHOW_TRIGGER, 0.3f).Scale("", 0.9f, 1.06f, 1)) },
                out panel.characterAnimator
            );
        return Ui.Plate(
            panel.myEquipmentPanel = Ui.Row(
                Ui.Column(slots[0], slots[2], slots[4]).Gap(12).Hug(),
                Ui.Column(
                    hero,
                    Ui.Row(Ui.Amount(out panel.atkTxt, "Icons/Sword"), Ui.Amount(out panel.hpTxt, "Icons/Heart"))
                ),
                Ui.Column(slots[1], slots[3], slots[5]).Gap(12).Hug()
            ),
            panel.myBuildingPanel = Ui.Column(Ui.Row(slots.AsSpan(6, 3)), Ui.Row(slots.AsSpan(9, 3)))
        );

        static Node Socket(EquipmentType kind, Node tile) =>
            Ui.IconFrame($"Equipments/DesignIcon/NewDesignIcon/{kind:D}", Tone.Dark, EquipmentItem.Size)
                .Set<Image>(frame => frame.Node.Children[0].Tinted(Color.White.WithAlpha(0.25f)))
                .With(tile);
    }

    private static Node Stock(EquipmentPanel panel)
    {
        var firstTile = EquipmentItem.Build().On(Spot.Top);
        var (designs, materials) = (Stacks(DesignItem.Build), Stacks(() => BasicItem.Build(EquipmentItem.Size)));
        panel._equipmentItems = [firstTile.Require<EquipmentItem>()];
        panel.designItems = designs.GetAllInChildren<DesignItem>(includeInactive: true);
        panel.materialItems = materials.GetAllInChildren<BasicItem>(includeInactive: true);
        return Ui.List(
                out _,
                0,
                Ui.Stack(0, EquipmentItem.Size, firstTile).Wide().As(out panel.equipmentGroup),
                panel.designsHeading = Ui.Number("MENU_EQUIP_DESIGNS"),
                designs,
                panel.materialsHeading = Ui.Number("MENU_EQUIP_MATERIALS"),
                materials
            )
            .As(out panel.scrollRectEquipment);

        static Node Stacks(Func<Node> build) =>
            Ui.Grid(
                elementInRow,
                EquipmentItem.Size,
                EquipmentItem.Size,
                [.. Enumerable.Range(0, StackTiles).Select(_ => build().Hidden())]
            );
    }
}

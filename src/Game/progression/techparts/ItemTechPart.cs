/*
 * Shows a tech part as a picture with corner icons and optional marks. Build lays the tile out
 * once, at any size, and SetDataTechPart can then fill it again and again with other parts. Until
 * the first filling thisGadget is null, and a tap passes on the tile itself, from which the
 * receiver can read the part.
 */
namespace kwb;

/// <summary>A tech part's tile: its picture on the frame of its rarity, with its type and its skill in two corners.</summary>
public sealed class ItemTechPart : Component
{
    public const float Size = 160;

    public Image bgTechPart = null!,
        BGType = null!,
        iconType = null!,
        iconSkill = null!,
        iconTechPart = null!;
    public Node equippedOb = null!,
        lockOb = null!,
        selectedOb = null!,
        notiOb = null!;

    /// <summary>Null on a tile that is only looked at.</summary>
    public Button? button;

    private Action<ItemTechPart>? onTap;

    public Gadget thisGadget { get; private set; } = null!;

    /// <summary>Shows a part, with none of the marks.</summary>
    public void SetDataTechPart(Gadget part, Action<ItemTechPart>? onTap = null)
    {
        (thisGadget, this.onTap) = (part, onTap);
        // The rarity picks both backgrounds and the part's picture, and leaves the skill icon grey
        // below TechPartRules.Finest.
        var (icons, rarity) = (LoadResourcesController.Instance, part.current_rarity);
        bgTechPart.Sprite = icons.LoadIconBackgroundTechPart(rarity);
        BGType.Sprite = EquipmentRarityHelper.LoadIconBackgroundType(rarity);
        iconType.Sprite = TypeIconOf(part);
        (iconSkill.Sprite, iconSkill.Grey) = (icons.LoadIconSkill(part.SkillId), rarity < TechPartRules.Finest);
        iconTechPart.Sprite = TechParts.PictureOf(part.itemID, rarity);
        // A tile may be filled again, so marks of the previous part must go. Whoever wants a mark
        // shows it after this call.
        Array.ForEach([equippedOb, lockOb, selectedOb, notiOb], mark => mark.Hide());
    }

    public static Sprite TypeIconOf(Gadget part) => TypeIconOf(part.itemType);

    public static Sprite TypeIconOf(int type) => Art.Get($"{ResourcesFolderPath.FOLDER_TECHPART_ICON_TYPE}{type}");

    /// <summary>
    /// Attached once, and onTap is looked up at the tap, so filling the tile again swaps the action
    /// without adding a second listener. With no action given, a tap does nothing.
    /// </summary>
    protected override void OnCreate() => button?.AddListener(() => onTap?.Invoke(this));

    public static Node Build(out ItemTechPart built, float size = Size, bool isButton = false) =>
        Ui.Piece(
            out built,
            tile =>
            {
                // Both scale with the tile: at 160 a corner mark is 54.4 wide and inset by 20.8.
                var (mark, inset) = (size * 0.34f, size * 0.13f);
                var frame = Ui.IconFrame(out tile.bgTechPart, out tile.iconTechPart, size: size)
                    .With(
                        Ui.Icon(out tile.BGType, size: mark)
                            .With(Ui.Icon(out tile.iconType, size: mark * 0.62f))
                            .On(Spot.TopLeft, inset, -inset),
                        Ui.Icon("Ui/Disc", mark)
                            .Tinted(Theme.Ink)
                            .With(Ui.Icon(out tile.iconSkill, size: mark * 0.8f))
                            .On(Spot.BottomRight, -inset, inset),
                        tile.equippedOb = Ui.Icon("Icons/Tick", mark).On(Spot.BottomLeft, inset, inset).Hidden(),
                        tile.lockOb = Ui.Veil(iconSize: size * 0.4f).Hidden(),
                        tile.selectedOb = Ui.Highlight().Hidden(),
                        Ui.Badge(out tile.notiOb, News.Choice).Nudged(-8, -8)
                    );
                // A tile built without isButton keeps button null, so OnCreate attaches nothing
                // and an onTap given to it is not run by a tap.
                return isButton ? frame.Clickable(out tile.button) : frame;
            }
        );
}

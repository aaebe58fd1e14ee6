/*
 * Pairs a socket with a separately placed card, and shows in both what one slot holds. Build
 * returns the socket and hands the card out, while the fields of the one component reach into
 * both. TechPartPanel calls Set with the worn part, or null, after each change; a tap on an empty
 * socket opens the equip popup, and a tap on a part opens its info popup.
 */
namespace kwb;

/// <summary>One of the hero's six sockets, with the card that tells of what it holds.</summary>
public sealed class TechPartSlot : Component
{
    private const float TileSize = 170;

    /// <summary>
    /// The place in TechPartRules.SlotKeys and TechParts.Worn, which also decides the type of part
    /// that fits.
    /// </summary>
    public int index;
    public Button emptyBtn = null!;
    public ItemTechPart tile = null!;
    public Node emptyLabel = null!,
        description = null!,
        badge = null!;
    public Label nameText = null!,
        effectText = null!;

    private static TechPartPanel Workshop => TechPartPanel.Instance;

    public void Set(Gadget? part)
    {
        Array.ForEach([emptyBtn.Node, emptyLabel], piece => piece.SetActive(part is null));
        Array.ForEach([tile.Node, description], piece => piece.SetActive(part is not null));
        // True if a spare part of the slot's type has a higher rarity than the worn one; an equal
        // rarity does not count. For an empty slot, one spare part of the type is enough.
        var hasBetter = TechParts.HasBetterFor(index);
        badge.SetActive(hasBetter);
        if (part is null)
            return;
        // The tap handler keeps the part given here, so Set must run again when the slot's content
        // changes, or the popup would show the former part.
        tile.SetDataTechPart(part, _ => Workshop.techPartInfoPopup.Show(part, isEquip: true, index));
        tile.notiOb.SetActive(hasBetter);
        (nameText.Text, effectText.Text) = (part.Name, part.EffectText());
    }

    /// <summary>
    /// The index is read at the tap and not here, so Build may assign it after the piece has been
    /// made.
    /// </summary>
    protected override void OnCreate() => emptyBtn.AddListener(() => Workshop.equipGadgetPopup.Show(index));

    /// <summary>The socket; its <paramref name="card"/> is placed apart.</summary>
    public static Node Build(int index, out Node card)
    {
        var socket = Ui.Piece<TechPartSlot>(
            out var built,
            slot =>
                Ui.Stack(
                    TileSize,
                    TileSize,
                    Ui.Icon("TechParts/Socket", TileSize)
                        .With(Ui.Icon("Icons/Plus", 72), Ui.Badge(out slot.badge, News.Choice))
                        .Clickable(out slot.emptyBtn),
                    ItemTechPart.Build(out slot.tile, TileSize, isButton: true)
                )
        );
        built.index = index;
        var icon = Ui.Icon(out var type, size: 52);
        // Set once, since a slot's type does not depend on the part in it; Set leaves this icon
        // alone.
        type.Sprite = ItemTechPart.TypeIconOf(TechPartRules.TypeOfSlot(index));
        card = Ui.Card(
                Ui.Row(
                        icon,
                        built.emptyLabel = Ui.Small("PART_EMPTY").Left(),
                        built.description = Ui.Column(
                                Ui.Heading(out built.nameText).TextScale(0.7f).Left(),
                                Ui.Small(out built.effectText).TextScale(0.85f).Left()
                            )
                            .Gap(0)
                    )
                    .Gap(12)
            )
            .Pad(20, 8);
        return socket.Named(TechPartRules.SlotKeys[index]);
    }
}

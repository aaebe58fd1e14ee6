/*
 * Builds a side-kick's tile, alone or as a row with a description, and fills it. Both builders go
 * through Face, which creates the parts that InitilizerData later writes to. The caller supplies
 * id and level, while rarity, texts and the tick for an equipped one are looked up in
 * OwnedSideKicks. A tile can be filled again for somebody else, since a click reads the id and
 * callback held at that moment.
 */
namespace kwb;

/// <summary>A side-kick's tile: its picture and level on the colour of its rarity.</summary>
public sealed class SideKickElement : Component
{
    public const float Size = 200;

    /// <summary>Beside a description.</summary>
    private const float RowSize = 156;

    public Label levelTxt = null!;
    public Image ImageRarity = null!,
        Icon = null!;
    public Node blockEquiped = null!,
        selected = null!,
        badge = null!;

    /// <summary>Null on a tile that is only looked at.</summary>
    public Button? selecBtn;

    /// <summary>Who it is and what it does in battle. Null on a tile without a description.</summary>
    public Label? nameTxt,
        skillTxt;

    private Action<int>? onChosen;

    public int id { get; private set; }

    public static Sprite? PortraitOf(int id) => Art.Find($"SideKick/Portrait/{id}");

    /// <summary>
    /// Leaving out onChosen clears an earlier callback, so a refill must pass it again. The
    /// highlight and the badge are not touched here; whoever shows them must also hide them.
    /// </summary>
    public void InitilizerData(int id, int level, Action<int>? onChosen = null)
    {
        (this.id, this.onChosen) = (id, onChosen);
        var icons = LoadResourcesController.Instance;
        // The rank is added to the Normal rarity to pick the background: an Epic, rank 3, takes
        // the one three steps above Normal.
        ImageRarity.Sprite = icons.LoadIconBackgroundEquipment(Rarity.Normal + OwnedSideKicks.RankOf(id));
        Icon.Sprite = icons.LoadIdSideKickImage(id);
        levelTxt.Text = LOCHelper.Format("SIDEKICK_LEVEL", level);
        blockEquiped.SetActive(OwnedSideKicks.Slots.Contains(id));
        // A tile without a description is finished here. For an unknown id the texts stay as they
        // were.
        if (nameTxt is null || skillTxt is null || OwnedSideKicks.KindOf(id) is not { } kind)
            return;
        LOCHelper.SetLOCTextByKey(nameTxt, kind.sideKickName);
        LOCHelper.SetLOCTextByKey(skillTxt, kind.sideKickDescripSkill);
    }

    /// <summary>
    /// The listener is added once and reads the fields on each click, so refilling needs no new
    /// listener. A tile built without a button gets none.
    /// </summary>
    protected override void OnCreate() => selecBtn?.AddListener(() => onChosen?.Invoke(id));

    /// <summary>
    /// Without isButton, selecBtn stays null.
    /// </summary>
    public static Node Build(out SideKickElement built, bool isButton = false) =>
        Ui.Piece(out built, tile => isButton ? tile.Face().Clickable(out tile.selecBtn) : tile.Face());

    /// <summary>The tile with its description beside it, all of which is the button.</summary>
    public static Node BuildRow() =>
        Ui.Piece<SideKickElement>(row =>
            Ui.Well(
                    Ui.Row(
                            row.Face(RowSize),
                            Ui.Column(
                                    Ui.Heading(out row.nameTxt).TextScale(0.8f).Left(),
                                    Ui.Small(out row.skillTxt).Left()
                                )
                                .Gap(4)
                        )
                        .Gap(24)
                )
                .Pad(10)
                .Clickable(out row.selecBtn)
        );

    private Node Face(float size = Size) =>
        Ui.IconFrame(out ImageRarity, out Icon, size: size)
            .With(
                selected = Ui.Highlight().Hidden(),
                Ui.Number(out levelTxt).TextScale(0.85f).At(Spot.Bottom, 0, 8),
                blockEquiped = Ui.Icon("Icons/Tick", 64).At(Spot.TopLeft, 6, -6),
                Ui.Badge(out badge, News.Choice).Nudged(-12, -12)
            );
}

namespace kwb;

/// <summary>A side-kick's tile: its picture and level on the colour of its rarity.</summary>
public sealed class SideKickElement : Component
{
    public const float Size = 200;

    public Label levelTxt = null!;
    public Image ImageRarity = null!,
        Icon = null!;
    public Node blockEquiped = null!,
        selected = null!,
        badge = null!;

    /// <summary>Null on a tile that is only looked at.</summary>
    public Button? selecBtn;

    private Action<int>? onChosen;

    public int id { get; private set; }

    public static Sprite? PortraitOf(int id) => Art.Find($"SideKick/Portrait/{id}");

    public void InitilizerData(int id, int level, Action<int>? onChosen = null)
    {
        (this.id, this.onChosen) = (id, onChosen);
        var icons = LoadResourcesController.Instance;
        ImageRarity.Sprite = icons.LoadIconBackgroundEquipment(Rarity.Normal + OwnedSideKicks.RankOf(id));
        Icon.Sprite = icons.LoadIdSideKickImage(id);
        levelTxt.Text = LOCHelper.Format("SIDEKICK_LEVEL", level);
        blockEquiped.SetActive(OwnedSideKicks.Slots.Contains(id));
    }

    protected override void OnCreate() => selecBtn?.AddListener(() => onChosen?.Invoke(id));

    public static Node Build(out SideKickElement built, bool isButton = false) =>
        Ui.Piece(
            out built,
            tile =>
            {
                var frame = Ui.IconFrame(out tile.ImageRarity, out tile.Icon, size: Size)
                    .With(
                        tile.selected = Ui.Highlight().Hidden(),
                        Ui.Number(out tile.levelTxt).TextScale(0.85f).At(Spot.Bottom, 0, 8),
                        tile.blockEquiped = Ui.Icon("Icons/Tick", 64).At(Spot.TopLeft, 6, -6),
                        Ui.Badge(out tile.badge).Nudged(-12, -12)
                    );
                return isButton ? frame.Clickable(out tile.selecBtn) : frame;
            }
        );
}

namespace kwb;

/// <summary>The meadow on which the side-kicks that have no slot walk about.</summary>
public sealed class SideKickUiPreviewController : Component
{
    public List<SideKickControllerUiPreview> listSideKickPreview { get; private set; } = [];

    public void CheckSideKick()
    {
        // One for each of the catalogue, so that a walker never turns into somebody else.
        if (listSideKickPreview is [])
            listSideKickPreview = Node.ShowEach(
                GameDataManager.sideKickDatas.listSideKick,
                (SideKickControllerUiPreview walker, SideKickData kind) => walker.Become(kind.sideKickId)
            );
        foreach (var walker in listSideKickPreview)
            walker.Node.SetActive(OwnedSideKicks.LevelOf(walker.id) > 0 && !OwnedSideKicks.Slots.Contains(walker.id));
    }

    /// <summary>Whoever stands lower is drawn in front.</summary>
    public void SortChildren()
    {
        foreach (var (index, walker) in listSideKickPreview.OrderByDescending(each => each.Place.Y).Index())
        {
            if (walker.Node.SiblingIndex != index)
                walker.Node.SiblingIndex = index;
        }
    }

    protected override void OnFrame() => SortChildren();

    public static Node Build(out SideKickUiPreviewController built) =>
        Ui.Piece(out built, _ => Ui.Stack(820, 110, SideKickControllerUiPreview.Build()));
}

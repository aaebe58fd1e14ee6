/*
 * Keeps the grid of mounts current: SetupUI hands the configured mounts to ShowEach, which fills a
 * tile for each through MountItemUI.SetupUI, and keeps the resulting tiles in listUI.
 */
namespace kwb;

/// <summary>A tile for every mount.</summary>
public sealed class MountScollViewUI : Component
{
    public Node content = null!;

    public List<MountItemUI> listUI { get; private set; } = [];

    public void SetupUI() =>
        listUI = content.ShowEach(
            MountsManager.ShareInstance.congfig.mounts,
            (MountItemUI tile, MountConfig mount) => tile.SetupUI(mount)
        );

    public static Node Build(out MountScollViewUI built) =>
        Ui.Piece(out built, view => Ui.GridList(out view.content, 3, 320, 350, 0, MountItemUI.Build()));
}

/*
 * Fills a grid of reusable tiles from a list of rewards and plays a diagonal wave over them when
 * the popup opens. SetData decides which tiles and which note are visible, and Show animates only
 * the tiles that are active by then, so the data has to be set first for the wave to cover it.
 * ShowFailure reads the state that SetData left behind.
 */
namespace kwb.UI;

/// <summary>The player's stored items, the rarest first.</summary>
public sealed class MyBagPopup : Panel, IBrowsingPopup
{
    private const int ElementInRow = 5;

    /// <summary>Seconds between two diagonals of the grid as it appears.</summary>
    private const float WaveStep = 0.1f;

    public Node emptyNote = null!,
        failureNote = null!;

    /// <summary>The first is what the others are copied from.</summary>
    public List<BasicItem> items = [];

    public Button closeBtn => closeButton!;

    public void SetData(List<BaseRewardData> datas)
    {
        // Lines with no amount are dropped. The sort is stable, so equal rarities keep the order
        // they came in.
        var lines = datas.Where(line => line.value > 0).OrderByDescending(line => line.currentRarity).ToList();
        // The pool only grows. It needs the tile that Build adds, since items[0] is the source of
        // each copy.
        while (items.Count < lines.Count)
            items.Add(GameDataManager.InitObject(items[0]));
        // Hiding comes after the growth and before the filling, so tiles beyond the new list don't
        // keep showing old rewards.
        items.ForEach(item => item.Hide());
        foreach (var (item, line) in items.Zip(lines))
            item.SetData(line, true, () => OnShowInfo(line, item.Position));
        emptyNote.SetActive(lines.Count == 0);
        failureNote.Hide();
    }

    /// <summary>Says why the bag is blank, unless it still shows what an earlier answer held.</summary>
    public void ShowFailure() => failureNote.SetActive(!emptyNote.ActiveSelf && !items[0].Node.ActiveSelf);

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        // The delay is row plus column: place 7 is row 1, column 2, so it waits 3 × 0.1 = 0.3
        // seconds.
        foreach (var (place, item) in items.Where(item => item.Node.IsActive).Index())
            item.SetEffectShowItem(WaveStep * (place / ElementInRow + place % ElementInRow));
    }

    public void OnShowInfo(BaseRewardData data, Vector2 pos)
    {
        if (data.itemType == EquipmentType.Choice)
            Lobby.choiceChestPopup.ShowInfo(data, false);
        else
            Lobby.blockInfo.OnShow(data, pos);
    }

    [Template("Popups/MyBagPopup")]
    private static Node Build() =>
        Ui.Popup<MyBagPopup>(
            "LOBBY_BAG",
            bag =>
            {
                var first = BasicItem.Build(148).As(out BasicItem item).Hidden();
                bag.items.Add(item);
                return Ui.Well(
                        Ui.GridList(out _, ElementInRow, 148, 148, 680, first).Gap(8),
                        Ui.Body("LOBBY_BAG_EMPTY").At(Spot.Centre).As(out bag.emptyNote).Hidden(),
                        Ui.Body("LOBBY_LOAD_FAILED").At(Spot.Centre).As(out bag.failureNote).Hidden()
                    )
                    .Pad(12);
            }
        );
}

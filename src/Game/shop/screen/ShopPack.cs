namespace kwb.UI;

/// <summary>One section of the shop, which shows one group of the server's shop data.</summary>
public class ShopPack : Component
{
    public Node? ribbon;

    protected GroupData? groupData;

    public virtual void SetData(GroupData? data) => groupData = data;

    /// <summary>Gives widget i the group's pack i and hides those left over. A section with nothing to show is hidden.</summary>
    protected void Fill(GroupData? group, params IEnumerable<ShopItem> widgets)
    {
        groupData = group;
        SetShown(ShowPacks(group, widgets));
    }

    protected static bool ShowPacks(GroupData? group, params IEnumerable<ShopItem> widgets)
    {
        var showsAny = false;
        foreach (var (index, widget) in widgets.Index())
        {
            var pack = group?.packItems?.ElementAtOrDefault(index);
            var isSold = pack is { price.Count: > 0 };
            widget.Node.SetActive(isSold);
            if (isSold)
                widget.SetData(pack!, group!);
            showsAny |= isSold;
        }
        return showsAny;
    }

    protected void SetShown(bool isShown)
    {
        ribbon?.SetActive(isShown);
        Node.SetActive(isShown);
    }

    protected static Node Section<T>(string title, Tone tone, Func<T, Node> body)
        where T : ShopPack, new() =>
        Ui.Piece<T>(section => Ui.Column(section.ribbon = Ui.Ribbon(title, tone), body(section)).Gap(8));
}

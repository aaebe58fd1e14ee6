namespace kwb.UI;

/// <summary>A line of reward icons that grows as needed and shows the lines that are worth something.</summary>
public sealed class RewardRow : Component
{
    public BasicItem sample = null!;

    private readonly List<BasicItem> icons = [];

    public List<BaseRewardData> Lines { get; private set; } = [];

    /// <summary>The row under its caption, hidden while it has nothing to show.</summary>
    public static Node Build(out RewardRow built, string captionKey) =>
        Ui.Piece(
            out built,
            row => Ui.Well(Ui.Small(captionKey), Ui.Row(BasicItem.Build(144).As(out row.sample).Hidden())).Hidden()
        );

    /// <summary>Reports a line of gold or gems as the battle's income.</summary>
    public static void ReportIncome(BaseRewardData line)
    {
        if (line.type is ResourceType.Gold or ResourceType.Gem)
            HalvoTracking.Instance.TrackCurrencyIncome($"{line.type}", line.value, "InGame");
    }

    public void Show(List<BaseRewardData>? lines)
    {
        Lines = lines?.FindAll(line => line.value > 0) ?? [];
        Node.SetActive(Lines.Count > 0);
        while (icons.Count < Lines.Count)
            icons.Add(sample.Copy(sample.Node.Parent));
        foreach (var (index, icon) in icons.Index())
        {
            if (index < Lines.Count)
                icon.SetData(Lines[index]);
            icon.Node.SetActive(index < Lines.Count);
        }
    }

    /// <summary>Flies each reward to its counter, once. The icons stay, since their window may still be in view.</summary>
    public void Claim(Node? layer = null)
    {
        foreach (var icon in icons.Take(Lines.Count))
            icon.SetClaimEffect(layer);
        Lines = [];
    }
}

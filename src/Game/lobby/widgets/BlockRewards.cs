namespace kwb.UI;

/// <summary>A bubble of reward icons at a chest. A tap on anything but its icons closes it.</summary>
public sealed class BlockRewards : Component, IPassing
{
    private const int MostIcons = 5;

    /// <summary>Canvas units from the chest: clear of the number below it.</summary>
    private const float Lift = 124;

    public List<BasicItem> _items = [];
    public Callout callout = null!;

    /// <summary>The last tap opened the bubble, or was on one of its icons.</summary>
    private bool checkClick;

    public void OnShow(TaskData milestone, Vector2 targetPos) => OnShow(milestone.rewards, targetPos);

    public void OnShow(List<BaseRewardData> listBaseReward, Vector2 targetPos, Node? chest = null)
    {
        checkClick = true;
        // Over the rows that follow the chest, and not behind them.
        if (Node.GetInParents<Panel>() is { } screen && Node.Parent != screen.Node)
            screen.Node.AddChild(Node);
        _items.ForEach(item => item.Hide());
        foreach (var (item, line) in _items.Zip(listBaseReward))
            item.SetData(line, true, () => OnShowInfo(line, item.Position));
        callout.PointAt(targetPos, Lift, hangs: callout.FitsBelow(targetPos, Lift), chest);
    }

    public void OnShowInfo(BaseRewardData data, Vector2 pos)
    {
        checkClick = true;
        Lobby.blockInfo.OnShowNew(data, pos);
    }

    public void Close() => this.Hide();

    protected override void OnCreate() => Input.Click.Pressed.Add(OnPress, this);

    /// <summary>Its screen may be closed before the tap has closed it.</summary>
    protected override void OnDisable() => Close();

    private void OnPress()
    {
        if (!Node.IsActive)
            return;
        checkClick = false;
        Run(CloseAfterTap());
    }

    private IEnumerator<Wait> CloseAfterTap()
    {
        yield return Wait.Until(() => !Input.IsPointerDown);
        yield return Wait.RealSeconds(0.05f);
        if (!checkClick)
            Close();
    }

    /// <summary>The bubble, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<BlockRewards>(bubble =>
        {
            var row = Ui.Row().Gap(12).Hug();
            for (var i = 0; i < MostIcons; i++)
            {
                row.With(BasicItem.Build(140).As(out BasicItem item));
                bubble._items.Add(item);
            }
            return Callout.Build(out bubble.callout, Ui.Card(row).Hug());
        });
}

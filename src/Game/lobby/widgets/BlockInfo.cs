namespace kwb.UI;

/// <summary>A tooltip with a name and a description, beside whatever was tapped. The next touch takes it away.</summary>
public sealed class BlockInfo : Component
{
    /// <summary>Canvas units: the box's least width, and how far from an icon and a town mod it stands.</summary>
    private const float LeastWidth = 560,
        IconLift = 90,
        ModLift = 76;

    public Label itemName = null!,
        itemDescription = null!;
    public Box group = null!;
    public Image tail = null!;

    public void OnShow(BaseRewardData data, Vector2 targetPos, bool isOnBattleScene = false)
    {
        var (name, description) = data is { type: ResourceType.Gadget, name: not null }
            ? ($"GLOBAL_ITEM_{data.name}".Replace(' ', '_'), $"GLOBAL_{data.description}".Replace(' ', '_'))
            : KeysOf(data);
        OnShowInfo(LOCHelper.GetLOCText(name), LOCHelper.GetLOCText(description), targetPos);
    }

    public void OnShowNew(BaseRewardData data, Vector2 targetPos) => OnShow(data, targetPos);

    public void OnShowInfo(string title, string txtDescription, Vector2 targetPos) =>
        Open(title, txtDescription, targetPos, IconLift);

    public void OnShowInfo2(TownModData dt, Vector2 targetPos) =>
        Open(dt.CardName, dt.CardEffect(), targetPos, ModLift);

    public void FitContent(bool fitNameTmp = false, bool fitDescriptionTmp = false)
    {
        if (fitNameTmp)
            ToolHelper.ChangeTextWidth(itemName);
        if (fitDescriptionTmp)
            ToolHelper.ChangeTextWidth(itemDescription);
    }

    /// <summary>Moves a bubble that is centred over a point inwards until all of it is on the canvas.</summary>
    public static void KeepOnCanvas(Box bubble, Vector2 point)
    {
        var reach = Vector2.Max((Viewport.Size - new Vector2(bubble.Width + Theme.Gap, 0)) / 2, Vector2.Zero);
        bubble.Offset = new Vector2(
            Math.Clamp(point.X, -reach.X, reach.X) - point.X,
            MathF.Min(0, reach.Y - point.Y - bubble.Height)
        );
    }

    protected override void OnFrame()
    {
        if (Input.IsPointerDown)
            this.Hide();
    }

    /// <summary>A line whose item has no texts of its own is explained by its kind.</summary>
    public static (string Name, string Description) KeysOf(BaseRewardData line)
    {
        var stem = BasicItem.TextStemOf(line);
        var isDescribed = line.type != ResourceType.Fragment && LOCHelper.Has($"{stem}_description");
        return ($"{stem}_name", isDescribed ? $"{stem}_description" : $"RESOURCE_{line.type}_description");
    }

    private void Open(string title, string description, Vector2 target, float lift)
    {
        LOCHelper.SetTextAndLOCFont(itemName, title);
        LOCHelper.SetTextAndLOCFont(itemDescription, description);
        this.Show();
        // In the upper half it hangs below, where it cannot hide the title of a popup.
        var hangs = target.Y > 0;
        Position = target + new Vector2(0, hangs ? -lift : lift);
        group.Pivot = hangs ? Spot.Top : Spot.Bottom;
        tail.Node.Turned(hangs ? 180 : 0).On(Spot.Centre, 0, hangs ? 11 : -11);
        tail.Color = hangs ? Theme.Paper : Theme.PaperEdge;
        group.Width = Math.Clamp(itemName.PreferredSize.X * 1.3f, LeastWidth, 1000);
        KeepOnCanvas(group, Position);
        if (hangs)
            group.Offset = group.Offset with { Y = 0 };
    }

    /// <summary>The tooltip, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<BlockInfo>(tip =>
                Ui.Stack(
                    0,
                    0,
                    Ui.Card(Ui.Heading(out tip.itemName).TextScale(0.85f), Ui.Small(out tip.itemDescription))
                        .Set<Image>(card => card.BlocksPointer = false)
                        .Width(LeastWidth)
                        .At(Spot.Bottom)
                        .As(out tip.group),
                    Ui.Picture("Ui/Tail").As(out tip.tail)
                )
            )
            .Hidden();
}

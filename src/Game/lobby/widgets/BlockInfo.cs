namespace kwb.UI;

/// <summary>A tooltip with a name and a description, beside whatever was tapped.</summary>
public sealed class BlockInfo : Toast
{
    /// <summary>Canvas units: the box's least width, and how far from an icon and a town mod it stands.</summary>
    private const float LeastWidth = 560,
        IconLift = 90,
        ModLift = 76;

    public Label itemName = null!,
        itemDescription = null!;
    public Callout callout = null!;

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

    /// <summary>Without a name over it.</summary>
    public void OnShowReason(string reason, Vector2 targetPos) => Open("", reason, targetPos, IconLift);

    public void OnShowInfo2(TownModData dt, Vector2 targetPos) =>
        Open(dt.CardName, dt.CardEffect(), targetPos, ModLift);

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
        itemName.Node.SetActive(title is not "");
        callout.card.Width = Math.Clamp(itemName.PreferredSize.X * 1.3f, LeastWidth, 1000);
        // In the upper half it hangs below, where it cannot hide the title of a popup.
        callout.PointAt(target, lift, hangs: target.Y > 0);
    }

    /// <summary>The tooltip, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<BlockInfo>(tip =>
            Callout.Build(
                out tip.callout,
                Ui.Card(Ui.Heading(out tip.itemName).TextScale(0.85f), Ui.Small(out tip.itemDescription))
                    .Set<Image>(card => card.BlocksPointer = false)
                    .Width(LeastWidth)
            )
        );

    // Nothing in the game calls what follows.

    public void FitContent(bool fitNameTmp = false, bool fitDescriptionTmp = false)
    {
        if (fitNameTmp)
            ToolHelper.ChangeTextWidth(itemName);
        if (fitDescriptionTmp)
            ToolHelper.ChangeTextWidth(itemDescription);
    }
}

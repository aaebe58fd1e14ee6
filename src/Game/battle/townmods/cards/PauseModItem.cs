namespace kwb.UI;

/// <summary>The icon of one picked town mod in the pause menu.</summary>
public sealed class PauseModItem : Component
{
    public Image icon = null!,
        bgRarity = null!;
    public Button clickButton = null!;

    private Action<Node>? onClickCallback;

    public static Node Build() =>
        Ui.Piece<PauseModItem>(item =>
            Ui.IconFrame(out item.bgRarity, out item.icon, size: 128).Clickable(out item.clickButton)
        );

    /// <param name="dt">The mod.</param>
    /// <param name="onClick">Takes this item's node.</param>
    public void SetModData(TownModData dt, Action<Node> onClick)
    {
        icon.Sprite = dt.GetIconSprite();
        bgRarity.Sprite = Theme.Frame(TownModCard.ToneOf(dt.rarity));
        onClickCallback = onClick;
    }

    protected override void OnCreate() => clickButton.AddListener(() => onClickCallback?.Invoke(Node));
}

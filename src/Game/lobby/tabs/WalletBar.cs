namespace kwb.UI;

// TODO(lobby/later): grows into the lobby's header, with the account level and energy.
/// <summary>The player's gold and gems, over the screens that cover the battle's top bar.</summary>
public sealed class WalletBar : Component
{
    public Label gold = null!,
        gems = null!;

    private (int Gold, int Gems)? shown;

    protected override void OnLateFrame()
    {
        var held = (GameDataManager.LoginData.gold, GameDataManager.LoginData.gem);
        if (held == shown)
            return;
        shown = held;
        (gold.Text, gems.Text) = (UtilityGame.ConvertKMT(held.gold), UtilityGame.ConvertKMT(held.gem));
    }

    /// <summary>The bar, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<WalletBar>(bar =>
                Ui.Row(
                    Ui.Pill(out bar.gold, Theme.IconOf(ResourceType.Gold), 280),
                    Ui.Pill(out bar.gems, Theme.IconOf(ResourceType.Gem), 280)
                )
            )
            .Gap(48)
            .At(Spot.Top, 0, -36)
            .Hidden();
}

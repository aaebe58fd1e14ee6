namespace sideKick.UI;

/// <summary>What the player has of something, over what a level takes.</summary>
public sealed class SideKickPriceUpgrade : Component
{
    public Image iconMaterial = null!;
    public Label priceText = null!;

    public void InitilizerData(int price, int currentValue, Sprite? icon) =>
        (iconMaterial.Sprite, priceText.Text) = (icon, CompanionLooks.OwnedOfNeeded(currentValue, price));

    public static Node Build(out SideKickPriceUpgrade built) =>
        Ui.Piece(out built, price => Ui.Pill(out price.priceText, out price.iconMaterial, width: 290));
}

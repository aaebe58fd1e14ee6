/*
 * Builds a chest icon over a title, then lets successful added items enlarge the chest while
 * rarity upgrades move the title along a fixed list of names, where ranks past the end keep the
 * last name.
 */
namespace kwb.UI;

/// <summary>A platinum chest that grows and changes its name as results arrive.</summary>
public sealed class PlatinumChestVisual : Component
{
    private const int ItemsPerGrowth = 3;

    private static readonly List<string> Names = ["INGAME_CHEST_PLATINUM", "INGAME_CHEST_SUPER", "INGAME_CHEST_ULTRA"];

    public Image chestImage = null!;
    public Label chestName = null!;

    private int successCount,
        rarity;

    public static Node Build() =>
        Ui.Piece<PlatinumChestVisual>(chest =>
            Ui.Column(
                Ui.Icon(out chest.chestImage, "Chests/Platinum", 320),
                Ui.Title(out chest.chestName).Shows(NameAt(0))
            )
        );

    public void ResetState() => (successCount, rarity, chestName.Text) = (0, 0, NameAt(0));

    public void ApplyResult(PowerUpResultType result)
    {
        // Only AddItem results reach the increment, because && stops before it for other types.
        // Every third item multiplies the current scale, so six items give 1.1 * 1.1 = 1.21 times
        // the size.
        if (result == PowerUpResultType.RarityUp)
            UpgradeRarity();
        else if (result == PowerUpResultType.AddItem && ++successCount % ItemsPerGrowth == 0)
            Node.LocalScale *= 1.1f;
    }

    public void UpgradeRarity() => chestName.Text = NameAt(++rarity);

    /// <summary>Does nothing: the chest is ready as it is built.</summary>
    public void SetupUI() { }

    private static string NameAt(int rarity) => LOCHelper.GetLOCText(Names.AtOrLast(rarity));
}

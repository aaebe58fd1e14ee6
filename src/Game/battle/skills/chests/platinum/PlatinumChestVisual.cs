namespace kwb.UI;

/// <summary>A try's result as the screens get it.</summary>
public enum PowerUpResultType
{
    Fail,
    AddItem,
    RarityUp,
}

/// <summary>A platinum chest that grows and changes its name as results arrive.</summary>
public sealed class PlatinumChestVisual : Component
{
    private const string Normal = "Platinum Chest",
        Super = "Super " + Normal,
        Ultra = "Ultra " + Normal;
    private const int ItemsPerGrowth = 3;

    public Image chestImage = null!;
    public Label chestName = null!;

    private int successCount;

    public static Node Build() =>
        Ui.Piece<PlatinumChestVisual>(chest =>
            Ui.Column(
                Ui.Icon(out chest.chestImage, "Chests/Platinum", 320),
                Ui.Title(out chest.chestName).Shows(Normal)
            )
        );

    public void ResetState() => (successCount, chestName.Text) = (0, Normal);

    public void ApplyResult(PowerUpResultType result)
    {
        if (result == PowerUpResultType.RarityUp)
            UpgradeRarity();
        else if (result == PowerUpResultType.AddItem && ++successCount % ItemsPerGrowth == 0)
            Node.LocalScale *= 1.1f;
    }

    public void UpgradeRarity() =>
        chestName.Text = chestName.Text switch
        {
            Normal => Super,
            Super => Ultra,
            var other => other,
        };

    /// <summary>Does nothing: the chest is ready as it is built.</summary>
    public void SetupUI() { }
}

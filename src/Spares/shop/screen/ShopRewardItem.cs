namespace kwb.UI;

/// <summary>A reward that a pack's layout shows as it is, without data.</summary>
public sealed class ShopRewardItem : Component
{
    public Image bg = null!,
        reward = null!,
        equipmentType = null!,
        bgEquipmentType = null!;
    public Label valueTxt = null!;
}

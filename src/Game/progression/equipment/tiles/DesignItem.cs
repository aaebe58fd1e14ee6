/*
 * Shows a stack of designs with its icon and its count, and adds a role badge for building
 * designs. Build makes the tile and assigns its fields, so it must run before SetData, which can
 * fill the same tile again.
 */
namespace kwb.UI;

/// <summary>The tile of a stack of designs.</summary>
public sealed class DesignItem : Component
{
    public Image icon = null!;

    /// <summary>The badge of a building design's role, on its ground.</summary>
    public Image icon_sub = null!,
        bg_sub = null!;
    public Label quantity = null!;
    public Group canvasGroup = null!;
    public EffectShowItem effectShowItem = null!;

    public void SetData(DesignData data, float timeEffect)
    {
        // This relies on the order of the enum: Addon_tower and whatever has a higher value count
        // as buildings, so a new gear type needs a lower value.
        var isForBuildings = data.type >= EquipmentType.Addon_tower;
        quantity.Text = $"x{data.quantity}";
        icon.Sprite = LoadResourcesController.Instance.LoadIconDesign(data.type);
        // Set both ways, so that a tile that showed a building design loses the badge when it is
        // given one for gear.
        bg_sub.Node.SetActive(isForBuildings);
        if (isForBuildings)
            icon_sub.Sprite = BuildingHelper.LoadIconTypeBuilding(GameHelper.GetDesignSubType(data.id));
        effectShowItem.CallEffectShow(timeEffect, canvasGroup);
    }

    public static Node Build() =>
        Ui.Piece<DesignItem>(tile =>
            Ui.Icon("Equipments/DesignIcon/BuildingDesignIconBG/12", EquipmentItem.Size)
                .With(
                    Ui.Icon(out tile.icon),
                    EquipmentItem.RoleMark(out tile.bg_sub, out tile.icon_sub),
                    Ui.Number(out tile.quantity).At(Spot.BottomRight, -16, 16)
                )
                .Grouped(out tile.canvasGroup)
                .With(new EffectShowItem(), out tile.effectShowItem)
        );
}

/*
 * Draws one stack of merge materials: Build lays the tile out once, and SetData then repaints its
 * frame, picture, count and role badge from the stack's rarity, type and id.
 */
namespace kwb.UI.Materials;

/// <summary>The tile of a stack of merge materials.</summary>
public sealed class MaterialItem : Component
{
    public Image frame = null!,
        bg = null!,
        icon = null!;

    /// <summary>The badge of a building material's role, on its ground.</summary>
    public Image icon_sub = null!,
        bg_sub = null!;
    public Label quantity = null!;

    private static LoadResourcesController Icons => LoadResourcesController.Instance;

    /// <summary>
    /// The picture and its background depend on the grade that the rarity converts to. Only
    /// Excellent and Epic have art here; for another grade the last arm assigns both sprites to
    /// themselves, so they stay as they were.
    /// </summary>
    public void SetData(MaterialData data)
    {
        var role = GameHelper.GetMaterialSubType(data.id);
        // Role 0 is a real role, so only a negative number marks a material for gear.
        var isForBuildings = role >= 0;
        quantity.Text = $"x{data.quantity}";
        frame.Sprite = isForBuildings
            ? Icons.LoadIconBackgroundEquipmentAddon(data.rarity)
            : Icons.LoadIconBackgroundEquipment(data.rarity);
        // The role icon is a child of this ground, so switching the ground off hides both.
        bg_sub.Node.SetActive(isForBuildings);
        if (isForBuildings)
            icon_sub.Sprite = BuildingHelper.LoadIconTypeBuilding(role);
        (icon.Sprite, bg.Sprite) = GameUtilities.ConvertRarityMaterial(data.rarity) switch
        {
            Rarity.Excellent => (
                Icons.LoadIconMaterial_Excellent(data.type),
                Icons.LoadIconMaterial_Background_Excellent(isForBuildings)
            ),
            Rarity.Epic => (
                Icons.LoadIconMaterial_Epic(data.type),
                Icons.LoadIconMaterial_Background_Epic(isForBuildings)
            ),
            _ => (icon.Sprite, bg.Sprite),
        };
    }

    public static Node Build() =>
        Ui.Piece<MaterialItem>(tile =>
            Ui.Icon(out tile.frame, "Equipments/BackgroundRarity/4", EquipmentItem.Size)
                .With(
                    Ui.Icon(out tile.bg, size: 152),
                    Ui.Icon(out tile.icon, size: 92),
                    EquipmentItem.RoleMark(out tile.bg_sub, out tile.icon_sub),
                    Ui.Number(out tile.quantity).At(Spot.BottomRight, -16, 10)
                )
        );
}

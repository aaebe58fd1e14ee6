/*
 * Looks the icon up by the resource type's number; a type without a file sets a null sprite.
 */
namespace kwb;

/// <summary>Puts packaged icons on screens.</summary>
public static class LoadResourceHelper
{
    public static void SetResourceTypeIcon(Image img, ResourceType type) =>
        img.Sprite = LoadResourcesController.Instance.Load<Sprite>(
            ResourcesFolderPath.FOLDER_CURRENCY_ICON,
            $"{type:D}"
        );
}

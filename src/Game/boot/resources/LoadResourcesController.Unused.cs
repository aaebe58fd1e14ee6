/*
 * Adds further sprite lookups to the same cached Load, along with the packaged font data, which
 * does not go through that cache.
 */
using static kwb.ResourcesFolderPath;

namespace kwb;

public sealed partial class LoadResourcesController
{
    public LanguageFontData LoadLanguageFontData() => LanguageFontData.Packaged;

    public Sprite? LoadGunInGameExcellent(int id) => Load<Sprite>(FOLDER_WEAPON_EXCELLENT_SPRITE, $"{id}");

    /// <summary>
    /// Padded to at least two digits: 7 gives skinCard_07, and 123 stays skinCard_123.
    /// </summary>
    public Sprite? LoadSpriteSkin(int id) => Load<Sprite>(FOLDER_SKIN, $"skinCard_{id:D2}");

    public Sprite? LoadBGBuilding(string id) => Load<Sprite>(FOLDER_BUILDING_ICON, $"BuildingDesignIconBG/{id}");

    public Sprite? LoadIconAttribute(AttributeStatData dt) => Load<Sprite>(FOLDER_STAT_TYPE_ICON, $"{dt.type:D}");

    public Sprite? LoadBackgroundMap(string map) => Load<Sprite>("BackgroundMap/", map);

    public Sprite? LoadBackgroundMapUI(string map) => Load<Sprite>(FOLDER_SEGMENT, $"BackgroundMap/{map}");

    public Sprite? LoadSgment(string fileName) => Load<Sprite>(FOLDER_SEGMENT, fileName);

    /// <summary>
    /// A pair of item and rarity without an icon of its own shows the shared Comingsoon picture;
    /// null is left only if that is missing too.
    /// </summary>
    public Sprite? LoadIconSkillDescription(int itemID, Rarity rarity) =>
        Load<Sprite>(FOLDER_BUILDING_RARITY_SKILL_ICON, $"{itemID}_{rarity:D}")
        ?? Load<Sprite>(FOLDER_BUILDING_RARITY_SKILL_ICON, "Comingsoon");
}

/*
 * Turns a reward line or an owned item into the frame, picture and marks of the icon.
 * SetDataOnMerge handles an owned item and clears the icon itself; Draw handles a reward line and
 * counts on SetData having called Clear just before. Both pass through FrameOf, SetPicture and
 * ShowMark, which write to images that are reused from fill to fill, so a drawing step mostly
 * shows only what it needs and leaves the rest hidden. The static lookups touch no icon, and
 * tooltips build their text keys from TextStemOf too.
 */
namespace kwb.UI;

// What each kind of line looks like.
public sealed partial class BasicItem
{
    /// <summary>
    /// DrawnSize is the side at which Build lays the icon out before scaling it: an icon of 84 is
    /// drawn at 168 and scaled by 0.5. The other sizes are measured inside that square. A design is
    /// kept smaller than its sheet of 140, which therefore shows around it.
    /// </summary>
    private const float DrawnSize = 168,
        PictureSize = 120,
        BuildingSize = 136,
        DesignSize = 84;

    /// <summary>
    /// This one id has its own picture, sheet and text variety, so each lookup tests it before it
    /// goes by item type.
    /// </summary>
    private const int AllBuildingsDesign = ItemIds.FirstBuildingDesign + 6;

    /// <summary>The sheets behind designs, which are numbered like item types.</summary>
    private const EquipmentType AllBuildingsSheet = (EquipmentType)11,
        GearSheet = (EquipmentType)12;

    /// <summary>Shows an owned item, or with <paramref name="isMaterial"/> the material that can stand in for it.</summary>
    public void SetDataOnMerge(EquipmentData data, bool activeOnSetData = true, bool isMaterial = false)
    {
        var rarity = data.currentRarity;
        // Has to come first: it hides the marks and empties the picture that the steps below fill
        // in.
        Clear();
        bg.Sprite = FrameOf(rarity);
        ShowMark(bgEquipmentType, equipmentType, Icons.LoadIconDesign(data.equipmentType), rarity);
        if (isMaterial)
            SetPicture(MaterialOf(data.equipmentType, GameUtilities.ConvertRarityMaterial(rarity)));
        else
        {
            SetPicture(
                Icons.LoadIconEquipment(data.equipmentId, rarity),
                GameHelper.isEquipmentBuilding(data.equipmentId) ? BuildingSize : PictureSize
            );
            levelTxt.Text = LOCHelper.Format("UI_LEVEL_SHORT", data.currentLevel);
            levelTxt.Show();
            // Clear does not touch this mark, so it is switched both on and off here.
            sLevel.Node.SetActive(data.isSupper);
            ShowRarityStep(rarity, isBuilding: false);
        }
        // Without activation the icon is filled, but its visibility and alpha stay as the caller
        // had them.
        if (!activeOnSetData)
            return;
        this.Show();
        canvasGroup.Alpha = 1;
    }

    /// <summary>The picture of any line but equipment; null where the line has none.</summary>
    public static Sprite? PictureOf(BaseRewardData line) =>
        line.type switch
        {
            ResourceType.Equipment or ResourceType.None => null,
            ResourceType.Gadget => TechParts.PictureOf(line.itemId, line.currentRarity)
                ?? Icons.LoadRandomTechPart("random_techpart"),
            ResourceType.PatrolGold => CurrencyIcon(ResourceType.Gold),
            ResourceType.Key => Icons.LoadIconKey(line.currentRarity) ?? CurrencyIcon(line.type),
            ResourceType.BuildingKey => Icons.LoadIconBuildingKey(line.currentRarity) ?? CurrencyIcon(line.type),
            ResourceType.EventToken or ResourceType.EventTicket => LiveOpsHelper.LoadLiveOpsTokenIcon(line.itemId)
                ?? CurrencyIcon(line.type),
            ResourceType.Fragment => Icons.LoadIconEquipment((int)line.itemType, line.currentRarity)
                ?? Icons.LoadIconEquipment(line.itemId, line.currentRarity)
                ?? CurrencyIcon(line.type),
            ResourceType.MountShard => Icons.LoadIdMountImage(ShardOf((int)line.itemType)) ?? CurrencyIcon(line.type),
            ResourceType.Sidekick => Icons.LoadIdSideKickImage(line.itemId)
                ?? Icons.LoadIdSideKickImage(line.itemId - SideKickRules.DuplicateOffset)
                ?? CurrencyIcon(line.type),
            ResourceType.Material => MaterialOf(AnyAsRandom(line.itemType), line.currentRarity),
            ResourceType.Design when line.itemId == AllBuildingsDesign => Icons.LoadIconDesign(EquipmentType.All),
            ResourceType.Design when line.itemType >= EquipmentType.Addon_tower => Icons.LoadIconTypeBuildingN(
                (EquipmentType)(line.addonType == -1 ? GameHelper.GetDesignSubType(line.itemId) : line.addonType)
            ),
            ResourceType.Design => Icons.LoadIconDesign(AnyAsRandom(line.itemType)),
            _ => CurrencyIcon(line.type),
        };

    public static string NameOf(BaseRewardData line)
    {
        // For fragments this is the name of the item they belong to, which the format below then
        // wraps.
        var name = LOCHelper.GetLOCText(TextStemOf(line) + "_name");
        return line.type == ResourceType.Fragment ? LOCHelper.Format("REWARD_FRAGMENTS_OF", name) : name;
    }

    /// <summary>What a line's text keys begin with: its item's id, else its kind and variety, else its kind alone.</summary>
    public static string TextStemOf(BaseRewardData line)
    {
        // The two special cases stand first, or the general arm for their types would take them.
        // An empty variety leaves a stem such as "RESOURCE_Gold_", which counts only if a text
        // exists under it.
        var variety = line.type switch
        {
            ResourceType.Design when line.itemId == AllBuildingsDesign => "AllBuildings",
            ResourceType.Equipment when ItemIds.IsRandomBuilding(line.itemId) => "RandomBuilding",
            ResourceType.Design or ResourceType.Material or ResourceType.Equipment => $"{AnyAsRandom(line.itemType)}",
            ResourceType.MountShard => ShardOf((int)line.itemType),
            ResourceType.Key => $"{line.currentRarity}",
            _ => "",
        };
        // The order is the priority. An Epic key with item id 7 tries "7_name", then
        // "RESOURCE_Key_Epic_name", and otherwise falls back to "RESOURCE_Key" without a check.
        // Only names are looked up here, so a stem found this way may still lack a description.
        string[] stems = [$"{line.itemId}", $"RESOURCE_{line.type}_{variety}"];
        return Array.Find(stems, stem => LOCHelper.Has($"{stem}_name")) ?? $"RESOURCE_{line.type}";
    }

    /// <summary>
    /// Any type but a gadget gets the equipment chest.
    /// </summary>
    public static Sprite? ChoiceChestOf(BaseRewardData line) =>
        Icons.LoadChest(line.type == ResourceType.Gadget ? "choice_techpart" : "choice_equipment");

    /// <summary>The sheet behind a design's picture.</summary>
    public static Sprite? SheetOf(BaseRewardData design) =>
        Icons.LoadNewIconDesignBG(
            design.itemId == AllBuildingsDesign ? AllBuildingsSheet
            : design.itemType >= EquipmentType.Addon_tower ? design.itemType
            : GearSheet
        );

    /// <summary>
    /// Kinds with a meaningful rarity keep it, a side-kick drops one step, and the rest have a
    /// frame fixed by their kind. Draw does not ask this for equipment, gadgets or choice chests,
    /// which it frames by the line's own rarity.
    /// </summary>
    private static Rarity FrameRarityOf(BaseRewardData line) =>
        line.type switch
        {
            ResourceType.Key or ResourceType.BuildingKey or ResourceType.Material => line.currentRarity,
            ResourceType.Sidekick => line.currentRarity - 1,
            ResourceType.Design => Rarity.Normal,
            ResourceType.MountCurrency or ResourceType.Shovel_currency => Rarity.Good,
            ResourceType.Gold
            or ResourceType.PatrolGold
            or ResourceType.Energy
            or ResourceType.EXP
            or ResourceType.Sidekick_Currency => Rarity.Better,
            ResourceType.Dna => Rarity.Epic,
            _ => Rarity.Excellent,
        };

    /// <summary>
    /// Where the art for a rarity is missing, a theme frame in that rarity's tone takes its place.
    /// </summary>
    private static Sprite FrameOf(Rarity rarity, bool isBuilding = false) =>
        (isBuilding ? Icons.LoadIconBackgroundEquipmentAddon(rarity) : Icons.LoadIconBackgroundEquipment(rarity))
        ?? Theme.Frame(Theme.ToneOf(rarity));

    private static Sprite? CurrencyIcon(ResourceType type) => Art.Find(Theme.IconOf(type));

    /// <summary>
    /// Materials have two sets of pictures, split at Epic. DrawMaterial splits the sheets behind
    /// them at the same point, so the two must change together.
    /// </summary>
    private static Sprite? MaterialOf(EquipmentType type, Rarity rarity) =>
        rarity >= Rarity.Epic ? Icons.LoadIconMaterial_Epic(type) : Icons.LoadIconMaterial_Excellent(type);

    /// <summary>
    /// Pictures and text keys for "any type" are filed under Random: a material of type All gets
    /// the variety "Random".
    /// </summary>
    private static EquipmentType AnyAsRandom(EquipmentType type) =>
        type == EquipmentType.All ? EquipmentType.Random : type;

    /// <summary>
    /// The result serves both as a picture's name and as part of a text key, as in
    /// "RESOURCE_MountShard_horse_shard", so a changed string must change in both places.
    /// </summary>
    public static string ShardOf(int mountId) =>
        mountId switch
        {
            MountId.Horse => "horse_shard",
            MountId.Bear => "bear_shard",
            MountId.Jetpack => "jetpack_shard",
            _ => "random_shard",
        };

    /// <summary>
    /// Two runs of six ids follow the numbering of EquipmentType, so the distance from the start of
    /// a run is the slot: FirstRandomGear + 2 and FirstRandomSuperGear + 2 both give
    /// (EquipmentType)2. Ids outside the runs and the two general ones give All.
    /// </summary>
    private static EquipmentType RandomSlotOf(int itemId) =>
        itemId switch
        {
            >= ItemIds.FirstRandomGear and < ItemIds.FirstRandomGear + 6 => (EquipmentType)(
                itemId - ItemIds.FirstRandomGear
            ),
            >= ItemIds.FirstRandomSuperGear and < ItemIds.FirstRandomSuperGear + 6 => (EquipmentType)(
                itemId - ItemIds.FirstRandomSuperGear
            ),
            ItemIds.RandomGear or ItemIds.RandomSuperGear => EquipmentType.Random,
            _ => EquipmentType.All,
        };

    private static void ShowMark(Image frame, Image icon, Sprite? mark, Rarity rarity)
    {
        // Frame and icon appear together or not at all: without a picture both stay as Clear left
        // them, and no empty frame is seen.
        if (mark is null)
            return;
        (frame.Sprite, icon.Sprite) = (EquipmentRarityHelper.LoadIconBackgroundType(rarity), mark);
        frame.Show();
        icon.Show();
    }

    /// <summary>
    /// The count has to be shown here, since Clear hid it and Draw returns right after this.
    /// </summary>
    private void DrawChoiceChest(BaseRewardData line)
    {
        bg.Sprite = FrameOf(line.currentRarity);
        SetPicture(ChoiceChestOf(line));
        valueTxt.Show();
    }

    private void Draw(BaseRewardData line, bool isRandom)
    {
        // Tested before the type, so a choice line shows its chest even when its type is
        // Equipment.
        if (line.itemType == EquipmentType.Choice)
        {
            DrawChoiceChest(line);
            return;
        }
        // Leaves the frame as SetData set it, with no picture and no count.
        if (line.type == ResourceType.None)
            return;
        // Equipment leaves before the count is switched on below, so an ordinary item shows none.
        if (line.type == ResourceType.Equipment)
        {
            DrawEquipment(line, isRandom);
            return;
        }
        var isBuildingMaterial = line.type == ResourceType.Material && GameHelper.isEquipmentBuilding(line.itemId);
        bg.Sprite =
            line.type == ResourceType.Gadget
                ? Icons.LoadIconBackgroundTechPart(line.currentRarity)
                : FrameOf(FrameRarityOf(line), isBuildingMaterial);
        // The smaller size leaves the sheet visible around a design.
        SetPicture(PictureOf(line), line.type == ResourceType.Design ? DesignSize : PictureSize);
        // Spare copies are counted, and a new side-kick is not.
        valueTxt.Node.SetActive(line.type != ResourceType.Sidekick || OwnedSideKicks.KindOf(line.itemId) is null);
        // Patrol gold shares its picture and frame with plain gold, so this mark is what tells
        // them apart.
        patronGold.Node.SetActive(line.type == ResourceType.PatrolGold);
        if (line.type == ResourceType.Design)
        {
            designBg.Sprite = SheetOf(line);
            designBg.Show();
        }
        else if (line.type == ResourceType.Material)
            DrawMaterial(line, isBuildingMaterial);
        else if (line.type == ResourceType.Fragment)
            ShowMark(bgEquipmentType, equipmentType, CurrencyIcon(line.type), Rarity.Excellent);
    }

    private void DrawMaterial(BaseRewardData line, bool isBuilding)
    {
        // A negative sub type means that there is no role to mark, while 0 is a valid role.
        if (isBuilding && GameHelper.GetMaterialSubType(line.itemId) is >= 0 and var role)
            ShowMark(bgEquipmentType, equipmentType, Icons.LoadIconTypeBuilding((EquipmentType)role), Rarity.Normal);
        materialBg.Sprite =
            line.currentRarity >= Rarity.Epic
                ? Icons.LoadIconMaterial_Background_Epic(isBuilding)
                : Icons.LoadIconMaterial_Background_Excellent(isBuilding);
        materialBg.Show();
        // This changes the caller's own line. SetData prints the count after Draw, so the raised
        // value is the one shown: value 0 with quantity 5 counts as 5. Drawing the line again
        // changes nothing more.
        line.value = Math.Max(line.value, line.quantity);
    }

    private void DrawEquipment(BaseRewardData line, bool isRandom)
    {
        var rarity = line.currentRarity;
        // A random line hides what the item is, so it must not get a building's frame either.
        var isBuilding = !isRandom && GameHelper.isEquipmentBuilding(line.itemId);
        bg.Sprite = FrameOf(rarity, isBuilding);
        if (isRandom)
            SetPicture(Icons.LoadRandomTechPart("random_techpart"));
        else
        {
            // Used twice: as the mark in the corner, and as the picture when the item has none.
            var slot = Icons.LoadIconDesign(line.itemType);
            SetPicture(Icons.LoadIconEquipment(line.itemId, rarity) ?? slot, isBuilding ? BuildingSize : PictureSize);
            ShowMark(bgEquipmentType, equipmentType, slot, rarity);
            // As with materials, a negative role means no second mark.
            if (isBuilding && GameDataManager.GetAdonType(line.itemId) is >= 0 and var role)
                ShowMark(bgTypeBuilding, iconTypeBuilding, Icons.LoadIconTypeBuilding((EquipmentType)role), rarity);
            ShowRarityStep(rarity, isBuilding);
            if (line.itemType == EquipmentType.All)
                DrawRandomEquipment(line);
        }
    }

    private void DrawRandomEquipment(BaseRewardData line)
    {
        bg.Sprite = FrameOf(line.currentRarity);
        bgEquipmentType.Hide();
        // The random weapon has a picture of its own.
        if (line.itemId == ItemIds.FirstRandomGear)
            return;
        // Filled for a random building as well, but then buildingRandom is shown and this image
        // stays hidden.
        eqptRandom.Sprite = Icons.LoadIconDesign(RandomSlotOf(line.itemId));
        (ItemIds.IsRandomBuilding(line.itemId) ? buildingRandom : eqptRandom).Show();
        // Clear shows the picture again at the next fill.
        reward.Hide();
        valueTxt.Show();
    }

    /// <summary>
    /// Sprite and size are set together because Clear resets only the sprite and colour: after a
    /// building at 136, the next picture would otherwise keep that size.
    /// </summary>
    private void SetPicture(Sprite? picture, float size = PictureSize) =>
        (reward.Sprite, reward.Box.Size) = (picture, new Vector2(size));

    private void ShowRarityStep(Rarity rarity, bool isBuilding)
    {
        rarityBG.Sprite = Icons.LoadIconBackgroundLevelEquipment(rarity, isBuilding);
        // The badge appears only where there is art for this rarity.
        rarityBG.Node.SetActive(rarityBG.Sprite is not null);
        rarityText.Text = EquipmentRarityHelper.ConvertToString(rarity);
    }
}

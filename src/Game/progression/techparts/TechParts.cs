namespace kwb;

/// <summary>The player's tech parts as the profile has them, their catalogue, and how a part reads.</summary>
public static class TechParts
{
    /// <summary>The parts that a filter lets through when it asks for no type.</summary>
    public const int AnyType = 0;

    public static List<Gadget> Owned => GameDataManager.LoginData.equipmentDataResponse?.gadgets ?? [];

    /// <summary>The part in each of the six slots; null for an empty one.</summary>
    public static Gadget?[] Worn =>
        Array.ConvertAll(
            (GameDataManager.LoginData.equipmentDataResponse?.gadgetSlots).InOrder(),
            id => Owned.Find(part => part._id == id)
        );

    public static bool HasMerge => Owned.Exists(part => part.IsMergeable);

    public static bool HasNews => HasMerge || Enumerable.Range(0, TechPartRules.SlotKeys.Count).Any(HasBetterFor);

    /// <summary>Some spare part is finer than what the slot holds, if it holds any.</summary>
    public static bool HasBetterFor(int slot)
    {
        var worn = Worn;
        return OfType(TechPartRules.TypeOfSlot(slot)).Any(part => part.IsFinerThan(worn[slot]) && !worn.Contains(part));
    }

    public static IEnumerable<Gadget> OfType(int type) => Owned.Where(part => type == AnyType || part.itemType == type);

    /// <summary>Null where the catalogue has no such entry, or has not come yet.</summary>
    public static Gadget? Entry(int itemId, Rarity rarity) =>
        GameDataManager.gadgetsData?.Find(entry => entry.itemID == itemId && entry.current_rarity == rarity);

    public static void FetchCatalogue()
    {
        if (GameDataManager.gadgetsData is null)
            Protocol_Set.Protocol_GetGadgetsData_Request(answer =>
                GameDataManager.gadgetsData = answer.data?.gadgetsData
            );
    }

    public static Sprite? PictureOf(int itemId, Rarity rarity) =>
        Art.Find($"{ResourcesFolderPath.FOLDER_TECHPART_ICON}{itemId}_{Math.Clamp((int)rarity, 1, 3)}");

    extension(Gadget part)
    {
        public bool IsAttack => part.itemType == TechPartRules.Attack;
        public bool IsWorn => part.Slot is not null;

        /// <summary>Any part is finer than none.</summary>
        public bool IsFinerThan(Gadget? other) => !(other?.current_rarity >= part.current_rarity);

        /// <summary>The one that it is in.</summary>
        public int? Slot => Array.FindIndex(Worn, worn => worn?._id == part._id) is >= 0 and var slot ? slot : null;

        /// <summary>Where it is missed the most: in an empty slot, or else in that of the poorest part.</summary>
        public int BestSlot =>
            Enumerable
                .Range(0, TechPartRules.SlotKeys.Count)
                .Where(slot => TechPartRules.TypeOfSlot(slot) == part.itemType)
                .MinBy(slot => Worn[slot]?.Bonus ?? 0);

        public float Bonus => part.IsAttack ? part.bonusAtk : part.bonusHP;
        public int SkillId => part.itemRelateSkill?.FirstOrDefault() ?? 0;

        /// <summary>The owned parts of its kind and rarity, itself among them.</summary>
        public List<Gadget> Alike => Owned.FindAll(part.IsLike);
        public bool IsMergeable =>
            part.current_rarity < TechPartRules.Finest && part.Alike.Count >= TechPartRules.PartsInAMerge;

        public string Name =>
            LOCHelper.Has($"{part.itemID}_name") ? LOCHelper.GetLOCText($"{part.itemID}_name") : part.itemName;

        /// <summary>"ATK" or "HP".</summary>
        public string StatName => LOCHelper.GetLOCText(part.IsAttack ? "PART_ATK" : "PART_HP");
        public string StatText => LOCHelper.Format("PART_STAT", part.StatName, part.Bonus);

        /// <summary>The effect that its rarity brings; empty where that is only the higher figure.</summary>
        public string Gain =>
            part.techPartDescriptions?.ElementAtOrDefault(part.current_rarity - Rarity.Better) is { } line
            && !IsStatLine(line)
                ? part.Line(part.current_rarity - Rarity.Better)
                : "";

        public bool IsLike(Gadget other) => (other.itemID, other.current_rarity) == (part.itemID, part.current_rarity);

        /// <summary>An effect line in the player's language; empty where there is none. The figure is that of the rarity that unlocks it.</summary>
        public string Line(int index) =>
            part.techPartDescriptions?.ElementAtOrDefault(index) switch
            {
                null => "",
                var line when IsStatLine(line) => LOCHelper.Format(
                    "PART_STAT_BONUS",
                    part.StatName,
                    ((part.current_rarity < Rarity.Better ? Entry(part.itemID, Rarity.Better) : null) ?? part).Bonus
                ),
                var line => LOCHelper.Has(line) ? LOCHelper.GetLOCText(line) : line,
            };

        /// <summary>An effect line after the name of the rarity that brings it.</summary>
        public string LockedLine(int index) =>
            LOCHelper.Format("PART_LOCKED_LINE", EquipmentRarityHelper.NameOf(RarityOf(index)), part.Line(index));

        /// <summary>An earlier slot holds another whose effect is the same, and counts alone.</summary>
        private bool HasTwin =>
            Worn.TakeWhile(worn => worn?._id != part._id)
                .Any(worn => worn?.itemID == part.itemID && worn.current_rarity >= TechPartRules.Finest);

        public bool Unlocks(int line) => part.current_rarity >= RarityOf(line);

        /// <summary>Its unlocked effects, or else what it takes to unlock them.</summary>
        public string EffectText()
        {
            var text = "";
            foreach (var (index, _) in (part.techPartDescriptions ?? []).Index().Where(line => !IsStatLine(line.Item)))
            {
                if (part.Unlocks(index))
                    text +=
                        (
                            part.HasTwin
                                ? LOCHelper.Format("PART_TWIN", SkillNameOf(part.SkillId))
                                : LOCHelper.Format("SENTENCE", part.Line(index))
                        ) + "\n";
                else if (part.current_rarity < TechPartRules.Finest)
                    text = LOCHelper.Format("PART_LOCKED_EFFECT", SkillNameOf(part.SkillId)) + "\n";
            }
            return text.TrimEnd();
        }
    }

    /// <summary>The first effect line comes with Better, and each further one with the next rarity.</summary>
    private static Rarity RarityOf(int line) => Rarity.Better + line;

    private static bool IsStatLine(string line) => line.Contains("HP") || line.Contains("ATK");

    /// <summary>A skill of the hero's, or else a tower.</summary>
    private static string SkillNameOf(int id) =>
        GameDataManager.skill.activeSkills.Find(skill => skill.id == id) is { } skill ? TableTexts.NameOf(skill)
        : GameDataManager.buildingSkill.activeSkillsDict.TryGetValue(id, out var tower)
            ? LOCHelper.GetLOCText(PowerupDescription.KeyOf(tower))
        : "";
}

namespace kwb.Data;

/// <summary>What the screens and the server both have to know of tech parts.</summary>
public static class TechPartRules
{
    /// <summary>The values of <see cref="Gadget.itemType"/>.</summary>
    public const int Attack = 1,
        Defense = 2;

    public const int SlotsOfAType = 3,
        PartsInAMerge = 3;

    /// <summary>The rarity that merges no further, and from which a part changes its skill.</summary>
    public const Rarity Finest = Rarity.Excellent;

    /// <summary>The slots as requests name them, in the order of <see cref="InOrder"/>.</summary>
    public static IReadOnlyList<string> SlotKeys =>
        ["attack_1", "attack_2", "attack_3", "defense_1", "defense_2", "defense_3"];

    public static int TypeOfSlot(int slot) => slot < SlotsOfAType ? Attack : Defense;

    public static string?[] InOrder(this GadgetSlots? slots) =>
        [slots?.attack_1, slots?.attack_2, slots?.attack_3, slots?.defense_1, slots?.defense_2, slots?.defense_3];
}

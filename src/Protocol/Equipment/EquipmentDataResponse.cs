/*
 * Models the player's inventory: lists of items, tech parts and stacks, beside two sets of slots
 * that refer to the equipped ones by instance id instead of holding them. To get from a slot to
 * its item, take the id through EquipedData.In and look for the item with that dataId. The lists
 * and slot sets start out empty, so an answer that leaves one out still gives an object to read.
 */
namespace kwb.Data;

/// <summary>Everything the player owns and has equipped.</summary>
public class EquipmentDataResponse
{
    [JsonProperty("slots")]
    public EquipedData equipedData = new();

    [JsonProperty("items")]
    public List<EquipmentData> equipmentDatas = [];
    public List<DesignData> designs = [];

    [JsonProperty("gadget_slots")]
    public GadgetSlots gadgetSlots = new();
    public List<MaterialData> materials = [];
    public List<Gadget> gadgets = [];
    public List<FragmentData> fragments = [];
}

/// <summary>The instance id of the item in each slot.</summary>
public class EquipedData
{
    /// <summary>
    /// Starts as "" like the other slots here, whereas an unfilled slot in GadgetSlots is null.
    /// </summary>
    [JsonProperty("weapon")]
    public string equipedWeapon = "";

    [JsonProperty("necklace")]
    public string equipedNecklace = "";

    [JsonProperty("gloves")]
    public string equipedGloves = "";

    [JsonProperty("armor")]
    public string equipedArmor = "";

    [JsonProperty("belt")]
    public string equipedBelt = "";

    [JsonProperty("shoes")]
    public string equipedShoes = "";

    [JsonProperty("addon_tower_1")]
    public string equipedTower_1 = "";

    [JsonProperty("addon_tower_2")]
    public string equipedTower_2 = "";

    [JsonProperty("addon_tower_3")]
    public string equipedTower_3 = "";

    [JsonProperty("addon_dojo_1")]
    public string equipedDojo_1 = "";

    [JsonProperty("addon_dojo_2")]
    public string equipedDojo_2 = "";

    [JsonProperty("addon_dojo_3")]
    public string equipedDojo_3 = "";

    /// <summary>
    /// Returns the field itself and not a copy, so one switch serves both reading and writing:
    /// In(EquipmentEquipSlot.Tower2) = id changes equipedTower_2. A caller that stores the result
    /// in a plain local gets a copy, and needs a ref local to write through it. The slots must stay
    /// fields, since a property cannot be returned by ref this way.
    /// </summary>
    public ref string In(EquipmentEquipSlot slot)
    {
        switch (slot)
        {
            case EquipmentEquipSlot.Weapon:
                return ref equipedWeapon;
            case EquipmentEquipSlot.Armor:
                return ref equipedArmor;
            case EquipmentEquipSlot.Necklace:
                return ref equipedNecklace;
            case EquipmentEquipSlot.Belt:
                return ref equipedBelt;
            case EquipmentEquipSlot.Gloves:
                return ref equipedGloves;
            case EquipmentEquipSlot.Shoes:
                return ref equipedShoes;
            case EquipmentEquipSlot.Tower1:
                return ref equipedTower_1;
            case EquipmentEquipSlot.Tower2:
                return ref equipedTower_2;
            case EquipmentEquipSlot.Tower3:
                return ref equipedTower_3;
            case EquipmentEquipSlot.Dojo1:
                return ref equipedDojo_1;
            case EquipmentEquipSlot.Dojo2:
                return ref equipedDojo_2;
            case EquipmentEquipSlot.Dojo3:
                return ref equipedDojo_3;
            // Reached by a number outside 0 to 11. There is no field to refer to, so it throws; a
            // new slot needs both a field and a case.
            default:
                throw new ArgumentOutOfRangeException(nameof(slot));
        }
    }
}

/// <summary>A stack of the designs that level one kind of item up.</summary>
public class DesignData
{
    [JsonProperty("item_id")]
    public int id;

    [JsonProperty("item_type")]
    public EquipmentType type;
    public int quantity;
}

/// <summary>A stack of one building's fragments.</summary>
public class FragmentData
{
    /// <summary>
    /// A number here, while the "_id" of an EquipmentData is a string.
    /// </summary>
    [JsonProperty("_id")]
    public int id;

    [JsonProperty("content")]
    public ResourceType type;
    public int item_id;

    /// <summary>
    /// The key "item_type" carries a building's number here, but an EquipmentType in designs and
    /// materials.
    /// </summary>
    [JsonProperty("item_type")]
    public int buildingID;
    public string? item_description;
    public int quantity;
}

/// <summary>A stack of merge materials.</summary>
public class MaterialData
{
    [JsonProperty("_id")]
    public int id;

    [JsonProperty("item_type")]
    public EquipmentType type;

    [JsonProperty("item_current_rarity")]
    public Rarity rarity;
    public int quantity;
}

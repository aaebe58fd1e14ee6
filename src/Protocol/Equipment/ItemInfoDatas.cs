using Newtonsoft.Json.Linq;

namespace kwb.Data;

/// <summary>The packaged descriptions of items.</summary>
public class ItemInfoDatas
{
    public List<ItemInfoData> listItemInfo = [];

    [JsonIgnore]
    public Dictionary<int, ItemInfoData> itemDict = [];

    /// <summary>Indexes the rows by id and builds their lists. Of two rows with one id, the later counts.</summary>
    public void BindData()
    {
        itemDict = [];
        foreach (var item in listItemInfo)
        {
            itemDict[item.item_id] = item;
            item.SetEffectToList();
            item.SetAttributeStatData();
        }
    }
}

/// <summary>The description of one item.</summary>
public class ItemInfoData
{
    private const int MaxAttributes = 15;

    private static readonly int[] EffectOfRow = [1, 2, 10, 10, 10];

    public int item_id;
    public required string item_name;
    public required string item_type;
    public bool item_super;
    public required string item_description;

    /// <summary>The rarity that a building's tile shows while the player does not own it.</summary>
    public int item_starting_rarity;
    public int addon_type;
    public string? item_mainstats;
    public List<string> listEffect = [];
    public List<AttributeStatData> listAttribueStatData = [];

    /// <summary>The numbered columns: "item_effect1", "attribute_1", "attribute_1_value" and so on.</summary>
    [JsonExtensionData]
    public Dictionary<string, JToken> columns = [];

    /// <summary>The text keys of the effect rows. Readers strip the leading blank.</summary>
    public void SetEffectToList() => listEffect = [.. EffectOfRow.Select(n => $" {item_id}_item_effect{n}")];

    public void SetAttributeStatData()
    {
        listAttribueStatData = [];
        for (int n = 1; n <= MaxAttributes; n++)
        {
            var type = columns.GetValueOrDefault($"attribute_{n}")?.ToObject<AttributeStatType?>();
            if (type is not (null or AttributeStatType.COUNT))
                listAttribueStatData.Add(
                    new()
                    {
                        type = type.Value,
                        value = (string?)columns.GetValueOrDefault($"attribute_{n}_value") ?? "",
                    }
                );
        }
    }
}

using Newtonsoft.Json.Linq;

namespace kwb;

/// <summary>
/// The modifiers of difficulty.json by path. A row names its kind and holds that kind's fields; its description is the
/// text whose key is the path.
/// </summary>
public static class DifficultyCatalog
{
    public static IEnumerable<string> Paths => Rows.Keys;

    private static Dictionary<string, JObject> Rows =>
        field ??= GameDataManager.ReadPackaged<Dictionary<string, JObject>>("difficulty");

    public static DifficultyModifier? Find(string path)
    {
        if (
            !Rows.TryGetValue(path, out var row)
            || Type.GetType($"{nameof(kwb)}.{row["kind"]}") is not { } kind
            || !kind.IsSubclassOf(typeof(DifficultyModifier))
        )
            return null;
        var modifier = (DifficultyModifier)row.ToObject(kind)!;
        modifier.descriptionStringID = new(path);
        return modifier;
    }
}

using Newtonsoft.Json;

namespace Duskmere.Engine;

/// <summary>
/// The key-value preference store. Changes reach the disk by the next frame, or at once with
/// <see cref="Save"/>. A value asked for as another type than it was set with reads as missing.
/// </summary>
public static class Prefs
{
    internal const string FileName = "preferences.json";

    // Whole numbers are held as long and fractions as double, which is how the file gives them back.
    private static Dictionary<string, object> values = [];
    private static bool unsaved;
    private static bool savePosted;

    public static IEnumerable<string> Keys => values.Keys;

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) =>
        values.GetValueOrDefault(key) is long value ? (int)value : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        values.GetValueOrDefault(key) is double value ? (float)value : fallback;

    public static string GetString(string key, string fallback = "") =>
        values.GetValueOrDefault(key) as string ?? fallback;

    public static void SetInt(string key, int value) => Set(key, (long)value);

    public static void SetFloat(string key, float value) => Set(key, (double)value);

    public static void SetString(string key, string? value) => Set(key, value ?? "");

    public static void Delete(string key)
    {
        if (values.Remove(key))
            SaveSoon();
    }

    public static void Clear()
    {
        values.Clear();
        SaveSoon();
    }

    /// <summary>Writes what has changed. After a failed write, the next change or call tries again.</summary>
    public static void Save()
    {
        if (unsaved)
            unsaved = !DataFolder.TryWriteText(FileName, JsonConvert.SerializeObject(values, Formatting.Indented));
    }

    internal static void Load()
    {
        values = [];
        unsaved = savePosted = false;
        if (!DataFolder.Exists(FileName))
            return;
        if (Parse(DataFolder.ReadText(FileName)) is { } stored)
            values = stored;
        else
            DataFolder.SetAside(FileName);
    }

    /// <summary>Token by token, since the window waits for this, and the serializer would first study its types for longer.</summary>
    private static Dictionary<string, object>? Parse(string? json)
    {
        // A text that looks like a date has to come back as the same text.
        using var reader = new JsonTextReader(new StringReader(json ?? ""))
        {
            DateParseHandling = DateParseHandling.None,
        };
        var stored = new Dictionary<string, object>();
        try
        {
            while (reader.Read() && reader.TokenType != JsonToken.EndObject)
            {
                if (reader.TokenType != JsonToken.PropertyName)
                    continue;
                string key = (string)reader.Value!;
                reader.Read();
                if (reader.Value is { } value)
                    stored[key] = value;
                reader.Skip();
            }
        }
        catch (JsonException)
        {
            return null;
        }
        return reader.TokenType == JsonToken.EndObject ? stored : null;
    }

    private static void Set(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key)))
            return;
        values[key] = value;
        SaveSoon();
    }

    private static void SaveSoon()
    {
        unsaved = true;
        if (savePosted)
            return;
        savePosted = true;
        Loop.Post(() =>
        {
            savePosted = false;
            Save();
        });
    }
}

using Newtonsoft.Json;

namespace Duskmere.Engine;

/// <summary>
/// One owner's preferences. Changes reach the disk by the next frame, or at once with <see cref="Prefs.Save"/>. A value
/// asked for as another type than it was set with reads as missing.
/// </summary>
public sealed class PrefStore(string fileName)
{
    /// <summary>The file as it was before the last change, in case that is damaged.</summary>
    private readonly string spareName = fileName + ".spare";

    // Whole numbers are held as long and fractions as double, which is how the file gives them back.
    private Dictionary<string, object> values = [];
    private bool unsaved;
    private bool savePosted;

    public IEnumerable<string> Keys => values.Keys;

    /// <summary>The file was found damaged, and its spare too or missing, so that all of it is gone.</summary>
    public bool WasLost { get; private set; }

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int fallback = 0) =>
        values.GetValueOrDefault(key) is long value ? (int)value : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        values.GetValueOrDefault(key) is double value ? (float)value : fallback;

    public string GetString(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public void SetInt(string key, int value) => Set(key, (long)value);

    public void SetFloat(string key, float value) => Set(key, (double)value);

    public void SetString(string key, string? value) => Set(key, value ?? "");

    public void Delete(string key)
    {
        if (values.Remove(key))
            SaveSoon();
    }

    public void Clear()
    {
        values.Clear();
        SaveSoon();
    }

    internal void Save()
    {
        if (unsaved)
            unsaved = !DataFolder.TryWriteText(fileName, Text(), spareName);
    }

    /// <summary>Also brings the spare up to date, so that damage between two runs costs nothing.</summary>
    internal void Close()
    {
        Save();
        if (values.Count > 0)
            DataFolder.TryWriteText(spareName, Text());
    }

    internal void Load()
    {
        unsaved = savePosted = WasLost = false;
        bool exists = DataFolder.Exists(fileName);
        var stored = exists ? Parse(DataFolder.ReadText(fileName)) : null;
        if (exists && stored is null)
            DataFolder.SetAside(fileName);
        // A crash while the file was being replaced leaves the spare alone.
        if (stored is null && DataFolder.Exists(spareName))
            stored = Parse(DataFolder.ReadText(spareName));
        WasLost = exists && stored is null;
        values = stored ?? [];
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

    private string Text() => JsonConvert.SerializeObject(values, Formatting.Indented);

    private void Set(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key)))
            return;
        values[key] = value;
        SaveSoon();
    }

    private void SaveSoon()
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

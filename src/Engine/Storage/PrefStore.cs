using Newtonsoft.Json;

namespace Duskmere.Engine;

/// <summary>
/// One owner's preferences. From the next frame on, changes are written beside the game, which never waits for the disk;
/// <see cref="Prefs.Save"/> returns once they are. A value asked for as another type than it was set with reads as missing.
/// </summary>
public sealed class PrefStore(string fileName)
{
    /// <summary>Milliseconds from a failed write to the next.</summary>
    private const int RetryGap = 1000;

    /// <summary>The file as it was before the last change, in case that is damaged.</summary>
    private readonly string spareName = fileName + ".spare";

    // Whole numbers are held as long and fractions as double, which is how the file gives them back.
    private Dictionary<string, object> values = [];
    private bool unsaved;
    private bool savePosted;

    /// <summary>A write whose outcome has yet to be seen to: false if it failed.</summary>
    private Task<bool>? writing;
    private long retryAt;

    /// <summary>When the first of the tries was made that have failed since the last success.</summary>
    private long? failingSince;

    public IEnumerable<string> Keys => values.Keys;

    /// <summary>Neither the file nor its spare was sound, though there was one, so that all of it is gone.</summary>
    public bool WasLost { get; private set; }

    /// <summary>
    /// Nothing could be written for as long as a retry takes, and there will be more of them. What fails but once is held by
    /// a scanner, and not worth a word.
    /// </summary>
    internal bool IsFailing { get; private set; }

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
        EndWrite();
        if (!unsaved)
            return;
        BeginWrite(isWaitedFor: true);
        EndWrite();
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
        unsaved = savePosted = IsFailing = false;
        (retryAt, failingSince) = (0, null);
        bool exists = DataFolder.Exists(fileName) || DataFolder.Exists(spareName);
        // A crash while the file was being replaced leaves the spare alone.
        var stored = Take(fileName) ?? Take(spareName);
        WasLost = exists && stored is null;
        values = stored ?? [];
    }

    private static Dictionary<string, object>? Take(string name)
    {
        if (!DataFolder.Exists(name))
            return null;
        var stored = Parse(DataFolder.ReadText(name));
        if (stored is null)
            DataFolder.SetAside(name);
        return stored;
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
        PostSave();
    }

    private void PostSave()
    {
        if (savePosted)
            return;
        savePosted = true;
        Loop.Post(SaveBeside);
    }

    /// <summary>Runs each frame until all is written.</summary>
    private void SaveBeside()
    {
        savePosted = false;
        if (writing is null && unsaved && Environment.TickCount64 >= retryAt)
            BeginWrite(isWaitedFor: Background.Lockstep);
        if (writing is { IsCompleted: true })
            EndWrite();
        if (unsaved || writing is not null)
            PostSave();
    }

    private void BeginWrite(bool isWaitedFor)
    {
        unsaved = false;
        string text = Text();
        // What stays in memory, for want of a folder, is the frames' own.
        writing = isWaitedFor || DataFolder.Location is null ? Task.FromResult(Write()) : Task.Run(Write);

        bool Write() => DataFolder.TryWriteText(fileName, text, spareName);
    }

    /// <summary>Waits for a write that is under way.</summary>
    private void EndWrite()
    {
        if (writing is null)
            return;
        bool hasFailed = !writing.GetAwaiter().GetResult();
        writing = null;
        var now = Environment.TickCount64;
        if (hasFailed)
            (unsaved, retryAt) = (true, now + RetryGap);
        failingSince = hasFailed ? failingSince ?? now : null;
        bool isFailing = now - failingSince >= RetryGap;
        if (isFailing == IsFailing)
            return;
        IsFailing = isFailing;
        Prefs.TellWhetherSaved();
    }
}

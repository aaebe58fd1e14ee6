namespace kwb;

/// <summary>The downloaded tables kept on this device: "name.json", with its MD5 in the preference "MD5_name".</summary>
public static class DataFileCache
{
    /// <summary>The kept text if its recorded hash is exactly the listed one. The file itself is not hashed again.</summary>
    public static string? Find(ConfigData listed) =>
        Prefs.Machine.GetString(HashKey(listed.name)) == listed.md5 ? Peek(listed.name) : null;

    /// <summary>The kept text, current or not.</summary>
    public static string? Peek(string name) => DataFolder.ReadText(FileName(name));

    /// <summary>A file that cannot be written leaves no hash, so the next start downloads it again.</summary>
    public static void Keep(string name, string text)
    {
        if (DataFolder.TryWriteText(FileName(name), text))
            Prefs.Machine.SetString(HashKey(name), Protocol_Set.CalculateMD5Hash(text));
        else
            Prefs.Machine.Delete(HashKey(name));
    }

    /// <summary>Hands over a table from its kept copy, or else from one try at downloading it.</summary>
    public static void LoadTable<T>(GameVersionData files, string name, Action<T> use)
        where T : class
    {
        if (files.configDatas?.Find(entry => entry?.name == name) is not { } listed)
            return;
        if (Find(listed) is { } kept && TryRead<T>(name, kept) is { } table)
            use(table);
        else
            Protocol_Set.Protocol_GetGameConfig_Request<TableFile<T>>(
                listed,
                file =>
                {
                    if (file.data?.config is { } downloaded)
                        use(downloaded);
                }
            );
    }

    private static T? TryRead<T>(string name, string text)
        where T : class
    {
        try
        {
            return WireJson.ReadTable<TableFile<T>>(text)?.data?.config;
        }
        catch (Newtonsoft.Json.JsonException error)
        {
            Log.Warning($"Reading {name}: {error.Message}");
            return null;
        }
    }

    private static string FileName(string name) => name + ".json";

    private static string HashKey(string name) => "MD5_" + name;
}

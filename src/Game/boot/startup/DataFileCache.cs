namespace kwb;

/// <summary>The downloaded tables kept on this device: "name.json", with its MD5 in the preference "MD5_name".</summary>
public static class DataFileCache
{
    /// <summary>The kept text if its recorded hash is exactly the listed one. The file itself is not hashed again.</summary>
    public static string? Find(ConfigData listed) =>
        Prefs.GetString(HashKey(listed.name)) == listed.md5 ? DataFolder.ReadText(FileName(listed.name)) : null;

    /// <summary>A file that cannot be written leaves no hash, so the next start downloads it again.</summary>
    public static void Keep(string name, string text)
    {
        if (DataFolder.TryWriteText(FileName(name), text))
            Prefs.SetString(HashKey(name), Protocol_Set.CalculateMD5Hash(text));
        else
            Prefs.Delete(HashKey(name));
    }

    private static string FileName(string name) => name + ".json";

    private static string HashKey(string name) => "MD5_" + name;
}

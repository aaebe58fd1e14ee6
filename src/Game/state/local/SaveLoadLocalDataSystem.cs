namespace kwb;

/// <summary>Keeps records as files in the data folder, for the player of each server his own.</summary>
public static class SaveLoadLocalDataSystem
{
    public static readonly CheckPointChapterData CheckPointChapterData = new();

    /// <summary>Files that exist but could not be read. Saving over one would lose what it holds.</summary>
    private static readonly HashSet<string> Unread = [];

    public static void Save<T>(T data, string fileName)
    {
        fileName = Prefs.OfPlayer(fileName);
        if (!Unread.Contains(fileName))
            DataFolder.TryWriteText(fileName, LocalJson.Write(data));
    }

    /// <summary>The record, or null. A missing file is created empty; a damaged one is set aside first.</summary>
    public static T? Load<T>(string fileName)
        where T : class
    {
        fileName = Prefs.OfPlayer(fileName);
        string? text = DataFolder.ReadText(fileName);
        if (text == null && DataFolder.Exists(fileName))
        {
            Unread.Add(fileName);
            return null;
        }

        Unread.Remove(fileName);
        if (LocalJson.Read<T>(text) is { } record)
            return record;
        if (!string.IsNullOrWhiteSpace(text))
            DataFolder.SetAside(fileName);
        if (!DataFolder.Exists(fileName))
            DataFolder.TryWriteText(fileName, "");
        return null;
    }
}

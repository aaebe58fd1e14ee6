/*
 * Turns the text files under audio/ into a table that gives the clip and base volume for a
 * SoundName. Packaged reads them through ReadBook on first use and keeps the one result. The map
 * by name is built from the rows at the first lookup, so callers need no set-up call.
 */
namespace kwb;

/// <summary>One row of the sound table: a name, its clip and its base volume.</summary>
public sealed record SoundElement(SoundName soundName, AudioClip? clip, float volume = 1f);

/// <summary>The sound table. The first row of a name wins.</summary>
[ProcessWide]
public sealed class SoundData(IReadOnlyList<SoundElement> soundElements)
{
    private static readonly Lazy<SoundData> packaged = new(() =>
        new SoundData([.. Content.List("audio/", ".txt").SelectMany(file => Content.Read(file, ReadBook))])
    );

    private Dictionary<SoundName, SoundElement>? _soundMap;

    /// <summary>The recipes in content/audio.</summary>
    public static SoundData Packaged => packaged.Value;

    public SoundElement? GetSoundElement(SoundName name)
    {
        if (_soundMap is null)
            InitMap();
        if (!_soundMap!.TryGetValue(name, out var element))
            Log.Warning($"[SoundData] Không tìm thấy sound: {name}");
        // Null after a miss, on which AudioManager.PlayMusic returns early and leaves the current
        // track alone.
        return element;
    }

    public void InitMap()
    {
        // Starting from an empty map lets this run again without reporting every row as a
        // duplicate.
        _soundMap = [];
        foreach (var element in soundElements)
        {
            if (!_soundMap.TryAdd(element.soundName, element))
                Log.Warning($"[SoundData] Trùng soundName: {element.soundName}");
        }
    }

    private static List<SoundElement>? ReadBook(string text)
    {
        List<SoundElement> rows = [];
        foreach (var (name, clip) in SoundBook.Read(text))
        {
            // One unknown name throws, so none of the file's rows are returned.
            if (!Enum.TryParse(name, out SoundName known))
                throw new FormatException($"the game has no sound called \"{name}\"");
            rows.Add(new(known, clip, clip.Volume));
        }
        // A text without rows gives null, not an empty list.
        return rows.Count > 0 ? rows : null;
    }

    // Nothing in the game calls what follows.

    public long LoadedBytes => soundElements.Select(sound => sound.clip).Distinct().Sum(clip => clip?.LoadedBytes ?? 0);

    /// <summary>
    /// Indexes the rows already in memory again; the files are not read anew.
    /// </summary>
    public void ReloadData()
    {
        InitMap();
        Log.Info("[SoundData] Đã reload sound map.");
    }
}

namespace kwb;

/// <summary>
/// The preferences that belong to the running battle. The campaign's are stored; a mode's battle has its own, which start
/// empty and are never written, so that no way out of it can touch the campaign's.
/// </summary>
public static class BattlePrefs
{
    private static Dictionary<string, object>? apart;

    public static void KeepApart() => apart = [];

    public static void UseStored() => apart = null;

    public static int GetInt(string key) =>
        apart is null ? Prefs.Player.GetInt(key) : (int)apart.GetValueOrDefault(key, 0);

    public static string GetString(string key) =>
        apart is null ? Prefs.Player.GetString(key, "") : (string)apart.GetValueOrDefault(key, "");

    public static void SetInt(string key, int value)
    {
        if (apart is null)
            Prefs.Player.SetInt(key, value);
        else
            apart[key] = value;
    }

    public static void SetString(string key, string value)
    {
        if (apart is null)
            Prefs.Player.SetString(key, value);
        else
            apart[key] = value;
    }
}

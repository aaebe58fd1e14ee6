namespace kwb;

/// <summary>Holds the one battle save and keeps it in the preferences. Writers change <see cref="data"/>, then save.</summary>
public static class SaveSystem
{
    public const string Key = "gamedata.json";

    public static SaveData data = new();

    /// <summary>Reads the stored save. A missing or damaged one is replaced by an empty save.</summary>
    public static void Load()
    {
        var stored = LocalJson.Read<SaveData>(BattlePrefs.GetString(Key));
        var isSound =
            stored?.battleSaveData is { } battle
            && !battle.listBuildingData.Contains(null!)
            && !battle.heroSkills.Contains(null!);
        data = isSound ? stored! : new SaveData();
        if (!isSound)
            Save();
    }

    /// <summary>Goes over to another battle, or to none. What the lobby and the player know stays.</summary>
    public static void Switch(Action changeStore)
    {
        var old = data;
        changeStore();
        Load();
        (data.combat_power, data.list_enemies_showed) = (old.combat_power, old.list_enemies_showed);
        Save();
    }

    /// <summary>Drops the battle.</summary>
    public static void Forget() => Switch(() => Prefs.Player.Delete(Key));

    public static void Save() => BattlePrefs.SetString(Key, LocalJson.Write(data));
}

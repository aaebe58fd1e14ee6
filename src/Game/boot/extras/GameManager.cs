namespace BaseProject;

public enum TypeScene
{
    MainMenu,
    Gameplay,
}

/// <summary>A language on offer: its file prefix, its own name, and the culture that selects it.</summary>
public sealed record Language(string prefix, string name, string systemLanguage);

/// <summary>Keeps the local created-player record, and saves it whenever the app is left.</summary>
public sealed partial class GameManager : SingletonMonoDontDestroy<GameManager>
{
    public DataCreatePlayer? dataCreatePlayer;
    public bool isTest,
        isCheatTime,
        isUpgrade;
    public Node? logViewer;
    public List<Language> systemLanguages = [];

    /// <summary>The least game seconds that <see cref="LoadScene"/> takes.</summary>
    public float minTimeLoad = 3;

    public void SaveDataCreatePlayer()
    {
        if (dataCreatePlayer is null)
            return;
        UtilityGame.SaveUserData(dataCreatePlayer);
        Prefs.Save();
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused)
            SaveDataCreatePlayer();
    }

    protected override void OnAppQuit() => SaveDataCreatePlayer();
}

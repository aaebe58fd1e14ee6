namespace kwb;

/// <summary>The game's one entry point, for the executable, the playtest tool and the tests alike.</summary>
public static class GameApp
{
    public const string BootScene = "Boot";

    /// <summary>Starts the game against a server. The host opens the data folder first, and then runs the frames.</summary>
    /// <param name="isVisit">The server is not the one that the data folder belongs to.</param>
    public static void Start(Uri server, bool isVisit = false)
    {
        if (isVisit)
            Prefs.Visit(server);
        AppInfo.Server = server;
        Reachability.Watch(server);
        RegisterTemplates();
        LoadingScreen.UsePackagedTexts();
        Scene.Add(GamepadOverlay.Build());
        Loop.WantsLastFrame = () => LevelManager.Current?.WantsLastFrame() == true;
        Loop.AsksBeforeClosing = ConfirmQuitGamePopup.AskBeforeClosing;
        Scene.Load(BootScene);
    }

    /// <summary>Makes the game's templates known without starting it. A second call does nothing.</summary>
    public static void RegisterTemplates()
    {
        if (Templates.Has("Scenes/" + BootScene))
            return;
        Templates.RegisterAll(typeof(Ui).Assembly);
        Templates.RegisterAll(typeof(GameApp).Assembly);
    }
}

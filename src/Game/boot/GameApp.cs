namespace kwb;

// TODO(boot): take the server's address and run the real start-up.
public static class GameApp
{
    public static void Start(Uri server)
    {
        Templates.RegisterAll(typeof(GameApp).Assembly);
        if (Templates.Has("Scenes/Battle"))
            Scene.Load("Battle");
    }
}

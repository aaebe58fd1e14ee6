namespace kwb;

/// <summary>Lets a control quit the game.</summary>
public sealed class ExitGame : Component
{
    /// <summary>Asks the player first, where the window's cross would.</summary>
    public void Exit()
    {
        if (Loop.MayClose())
            Loop.Quit();
    }
}

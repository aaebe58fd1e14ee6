namespace kwb;

/// <summary>Lets a control quit the game.</summary>
public sealed class ExitGame : Component
{
    public void Exit() => Loop.Quit();
}

namespace kwb.TitleScreen;

/// <summary>A step on the lobby's way from its first frame into a battle.</summary>
public abstract class TitleScreenState : State
{
    protected TitleScreenController owner => Node.Require<TitleScreenController>();
}

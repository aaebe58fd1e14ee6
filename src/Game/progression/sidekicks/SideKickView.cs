namespace kwb;

/// <summary>A piece of the <see cref="SideKickPanel"/>.</summary>
public abstract class SideKickView : Component
{
    protected static SideKickPanel Camp => Lobby.sideKickPanel;
}

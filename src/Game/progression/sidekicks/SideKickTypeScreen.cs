namespace kwb;

/// <summary>The views of the <see cref="SideKickPanel"/>.</summary>
public enum SideKickTypeScreen
{
    SideKickUpgrade,
    SideKickMain,
    SideKickList,
}

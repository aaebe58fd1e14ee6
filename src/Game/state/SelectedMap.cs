namespace kwb;

/// <summary>The stage of the next battle, chosen before the battle scene loads.</summary>
public static class SelectedMap
{
    public static Stage Stage = null!;
}

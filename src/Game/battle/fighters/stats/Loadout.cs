namespace kwb;

/// <summary>What the player takes into battle. The boot and the lobby write it; it lives for the whole run.</summary>
public static class Loadout
{
    public static BaseStats? CharacterSelection;
    public static Weapon? GunSelection;
    public static StatsHolder stats = new();

    /// <summary>The level that the difficulty chooser was left at.</summary>
    public static int difficultyLevel;
}

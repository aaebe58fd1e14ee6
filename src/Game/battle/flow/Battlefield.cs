namespace kwb;

/// <summary>Short ways to the parts of the running battle that units look up all the time.</summary>
public static class Battlefield
{
    /// <summary>Null until the map is placed.</summary>
    public static LevelManager? Level => LevelManager.Current;

    public static bool IsNight => Level is { nightMode: true };

    public static PlayerController Hero => AIController.SharedInstance.Player;

    public static PlayerController? LivingHero =>
        AIController.SharedInstance?.Player is { playerHealth.isDead: false } hero ? hero : null;

    public static float SquaredDistanceTo(this Component unit, float x, float y) =>
        unit.Position.SquaredDistanceTo(new Vector2(x, y));
}

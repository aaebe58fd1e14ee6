namespace kwb;

/// <summary>Short ways to the parts of the running battle that units look up all the time.</summary>
public static class Battlefield
{
    public static bool IsNight => LevelManager.Current is { nightMode: true };

    public static PlayerController Hero => AIController.SharedInstance.Player;

    public static PlayerController? LivingHero =>
        AIController.SharedInstance?.Player is { playerHealth.isDead: false } hero ? hero : null;

    public static float SquaredDistanceTo(this Component unit, float x, float y) =>
        unit.Position.SquaredDistanceTo(new Vector2(x, y));
}

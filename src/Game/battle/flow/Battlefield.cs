namespace kwb;

/// <summary>Short ways to the parts of the running battle that units look up all the time.</summary>
public static class Battlefield
{
    public static bool IsNight => LevelManager.Current is { nightMode: true };

    public static PlayerController Hero => AIController.SharedInstance.Player;

    public static PlayerController? LivingHero =>
        AIController.SharedInstance?.Player is { playerHealth.isDead: false } hero ? hero : null;

    /// <summary>
    /// What skills take for the screen: the part of the world that a portrait window shows. None may reach farther, or fly
    /// off and be worth less, because the window is wide.
    /// </summary>
    public static Rect Screen
    {
        get
        {
            var camera = Camera.Main!;
            return Rect.Around(camera.Position, Viewport.Canvas * (2 * camera.HalfHeight / Viewport.Canvas.Y));
        }
    }

    public static float SquaredDistanceTo(this Component unit, float x, float y) =>
        unit.Position.SquaredDistanceTo(new Vector2(x, y));
}

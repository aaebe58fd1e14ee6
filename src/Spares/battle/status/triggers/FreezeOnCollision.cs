namespace kwb;

/// <summary>Marks a projectile as icy. It freezes nothing by itself: <see cref="FreezeSystem"/>'s callers do.</summary>
public class FreezeOnCollision : Component
{
    public string hitTag = GAME_TAGE.Enemy;

    /// <summary>Seconds.</summary>
    public float duration;
}

/*
 * Looks up the hero through Battlefield.LivingHero on every call and compares squared distances,
 * so no square root is taken. The overloads of ActionOnActivePlayer narrow down to
 * ActionOnActivePlayerSQR, which leaves the range check to Within and runs the action at most
 * once, before it returns.
 */
namespace kwb;

/// <summary>Acts on the hero, if alive and near enough.</summary>
public static class PlayerFinder
{
    public static void ActionOnActivePlayerSQR(
        float x,
        float y,
        float sqrDistance,
        Func<PlayerController, bool>? condition,
        Action<PlayerController> action
    )
    {
        // A null condition yields null, which is not false, so it lets the hero pass. The
        // condition is asked only once he is in range.
        if (Within(new(x, y), sqrDistance) is { } hero && condition?.Invoke(hero) != false)
            action(hero);
    }

    public static void ActionOnActivePlayer(
        float x,
        float y,
        float distance,
        Func<PlayerController, bool>? condition,
        Action<PlayerController> action
    ) => ActionOnActivePlayerSQR(x, y, distance * distance, condition, action);

    public static void ActionOnActivePlayer(float x, float y, float distance, Action<PlayerController> action) =>
        ActionOnActivePlayer(x, y, distance, null, action);

    /// <summary>
    /// Infinity squared stays infinity, so a hero at any finite distance from the origin passes.
    /// </summary>
    public static void ActionOnActivePlayer(Action<PlayerController> action) =>
        ActionOnActivePlayer(0, 0, float.PositiveInfinity, action);

    /// <summary>
    /// The limit is inclusive: with 9, a hero exactly 3 away is found.
    /// </summary>
    public static PlayerController? Within(Vector2 from, float sqrLimit) =>
        Battlefield.LivingHero is { } hero && hero.Position.SquaredDistanceTo(from) <= sqrLimit ? hero : null;

    // Nothing in the game calls what follows.

    public static void ActionOnActivePlayerSQR(float x, float y, float sqrDistance, Action<PlayerController> action) =>
        ActionOnActivePlayerSQR(x, y, sqrDistance, null, action);
}

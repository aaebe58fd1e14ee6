/*
 * Adds searches to AIController that narrow or rank the enemies near a point. The ranked ones all
 * go through Lowest, with the key negated where the highest is wanted, and hand their result to
 * Report. The position searches return a plain vector and go through the shared register, while
 * the others work on the register they are called on.
 */
using static kwb.AIController;

namespace kwb;

/// <summary>More ways to ask <see cref="AIController"/> who is near a point.</summary>
public static class EnemySearches
{
    private const float HeroSearchRange = 19;

    extension(AIController register)
    {
        // Gives Vector2.Zero both without a register and without an enemy in range, so a caller
        // cannot tell a miss from an enemy at the origin.
        public static Vector2 GetClosestAIPos(Vector2 center, float range) =>
            SharedInstance?.GetClosestAI(center, range)?.Position ?? Vector2.Zero;

        public static Vector2 GetClosestAIPosBaseOnPlayerPos() =>
            SharedInstance?.Player is { } hero ? GetClosestAIPos(hero.Position, HeroSearchRange) : Vector2.Zero;

        // With a null exceptObject the filter leaves out no enemy that has a node.
        public AIComponent? GetClosestAIExcept(Vector2 center, float r, Node? exceptObject) =>
            register.GetClosestAI(center, r, ai => ai.Node != exceptObject);

        public AIComponent? GetClosestEliteAIGameObject(Vector2 center, float r) =>
            register.GetClosestAI(center, r, static ai => ai.enemyType == EnemyType.Elite);

        public void ActionOnClosestAI(Vector2 center, float r, Action<bool, AIComponent> callback) =>
            Report(register.GetClosestAI(center, r), callback);

        // Unlike the searches with a bool callback, this one does not call back when nobody is
        // found.
        public void ActionOnRandomAI(Vector2 center, float r, Action<AIComponent> action)
        {
            if (register.GetRandomAI(center, r) is { } ai)
                action(ai);
        }

        // The key travels as Lowest's state argument, which lets the lambda be static and capture
        // nothing.
        public void ActionOnLowestAI(
            Vector2 center,
            float r,
            Func<AIComponent, float> key,
            Action<bool, AIComponent> callback
        ) => Report(Lowest(register.Find(center, r), key, static (ai, key) => key(ai), laterWins: true), callback);

        // Keys of 30 and 80 become -30 and -80, so the lowest is the enemy with 80. On a tie it
        // asks for the earlier one, where ActionOnLowestAI asks for the later.
        public void ActionOnHighestConditionAI(
            Vector2 center,
            float r,
            Func<AIComponent, float> key,
            Action<bool, AIComponent> callback
        ) => Report(Lowest(register.Find(center, r), key, static (ai, key) => -key(ai), laterWins: false), callback);

        public void ActionOnHightestHP(
            Vector2 center,
            float r,
            Action<bool, AIComponent> callback,
            AIComponent? expert = null
        ) => Report(Healthiest(register.Find(center, r, Keep.Living, expert?.Node), laterWins: false), callback);

        /// <summary>Of two equally healthy enemies, the nearer.</summary>
        public void ActionOnHighestHPCircle(Vector2 center, float r, Action<bool, AIComponent> callback) =>
            Report(
                Lowest(
                    register.Find(center, r, Keep.Living | Keep.InCircle),
                    center,
                    static (ai, center) => (-ai.enemyHealth.HP, ai.Position.SquaredDistanceTo(center)),
                    laterWins: false
                ),
                callback
            );

        // Differs from ActionOnHighestHPCircle on equal health: it asks for the later one found
        // and does not compare distances.
        public void ActionOnHighestHPCircleExpert(
            Vector2 center,
            float r,
            AIComponent? expert,
            Action<bool, AIComponent> callback
        ) =>
            Report(
                Healthiest(register.Find(center, r, Keep.Living | Keep.InCircle, expert?.Node), laterWins: true),
                callback
            );
    }

    private static AIComponent? Healthiest(Found found, bool laterWins) =>
        Lowest(found, 0, static (ai, _) => -ai.enemyHealth.HP, laterWins);

    /// <summary>
    /// Runs the callback even on a miss, with false and a null enemy despite the non-null type, so
    /// callbacks must test the bool before they touch the enemy.
    /// </summary>
    private static void Report(AIComponent? ai, Action<bool, AIComponent> callback) => callback(ai is not null, ai!);
}

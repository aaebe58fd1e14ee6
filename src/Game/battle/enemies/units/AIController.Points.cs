namespace kwb;

// The most common queries, for callers that hold a point and a list of their own.
public sealed partial class AIController
{
    /// <summary>False only if every query of this area would find nobody. Far cheaper than any of them.</summary>
    public bool MayHaveAIsInArea(Vector2 center, float r) => footprint.MayOverlap(new(center.X, center.Y, r));

    public AIComponent? GetClosestAI(Vector2 center, float r) => GetClosestAI(center.X, center.Y, r);

    public AIComponent? GetClosestEliteAIGameObject(Vector2 center, float r) =>
        GetClosestEliteAIGameObject(center.X, center.Y, r);

    public AIComponent? GetRandomAI(Vector2 center, float range) => GetRandomAI(center.X, center.Y, range);

    public void ActionOnEnemiesInArea(Vector2 center, float r, Action<AIComponent> action) =>
        ActionOnEnemiesInArea(center.X, center.Y, r, action);

    public void ReAdjustAIsInArea(List<AIComponent> enemies, Vector2 center, float r) =>
        ReAdjustAIsInArea(ref enemies, center.X, center.Y, r);

    public void GetAIsHealthInArea(List<Health> healths, Vector2 center, float r) =>
        GetAIsHealthInArea(ref healths, center.X, center.Y, r);
}

/*
 * Looks up the enemies in reach at each step and slows them for two seconds anew, so an enemy that
 * walks out stays slowed for a moment.
 */
namespace kwb.Equipment;

/// <summary>Slows every enemy around the hero.</summary>
public class AuraSlow : Rune
{
    private const float SlowSeconds = 2;

    public float radius = 3;
    public float slowPercentage = 0.3f;

    /// <summary>
    /// Kept after the first step, so that later steps create no new delegate.
    /// </summary>
    private Action<AIComponent>? slow;

    protected override void Init() => Supersedes<AuraSlow>(GearId.FrostCharm);

    /// <summary>
    /// The absolute value keeps the radius positive if the node is mirrored by a negative scale.
    /// </summary>
    protected override void OnStep() =>
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            radius * MathF.Abs(Node.LocalScale.X),
            slow ??= Slow
        );

    private void Slow(AIComponent enemy) => SlowSystem.SharedInstance.ApplyImpact(enemy, slowPercentage, SlowSeconds);
}

/*
 * Counts kills through ProjectileImpactEvents from its first frame until it is destroyed; GetScore
 * joins that count with the timer and the hero's level as they stand at the call.
 */
namespace kwb;

/// <summary>Counts the battle's kills, and reckons its score.</summary>
public sealed class ScoreCalculator : Component
{
    private int _enemiesKilled;

    public static ScoreCalculator SharedInstance => Scene.Sole<ScoreCalculator>()!;

    public Score GetScore()
    {
        var clock = GameTimer.SharedInstance;
        // A part of a second counts as a whole one and the first level earns nothing: 12.3 seconds
        // at level 4 give 13 and 3.
        return new Score(
            clock.TimeToString(),
            Maths.Ceiling(clock.timer),
            _enemiesKilled,
            GameController.instance.playerXP.level - 1
        );
    }

    protected override void OnFirstFrame() => ProjectileImpactEvents.SharedInstance.AddKillEnemy(OnKill);

    protected override void OnDestroy() => ProjectileImpactEvents.SharedInstance?.RemoveKillEnemy(OnKill);

    private void OnKill(IAI killer, AIComponent victim) => _enemiesKilled++;
}

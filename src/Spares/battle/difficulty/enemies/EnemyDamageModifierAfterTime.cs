namespace kwb;

/// <summary>
/// Extra enemy damage near the time limit. It holds its numbers, but no rule of the battle applies them.
/// </summary>
public sealed class EnemyDamageModifierAfterTime : DifficultyModifier
{
    public int additionalDamage;
    public float timeRemainingToActivate;
}

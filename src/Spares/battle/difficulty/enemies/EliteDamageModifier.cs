namespace kwb;

/// <summary>Extra damage for elites. It holds its numbers, but no rule of the battle applies them.</summary>
public sealed class EliteDamageModifier : DifficultyModifier
{
    public int additionalDamage;
}

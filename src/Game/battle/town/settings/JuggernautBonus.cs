namespace kwb;

/// <summary>A juggernaut heals this share of its maximum every so many seconds.</summary>
public sealed class JuggernautBonus
{
    public float healing_percent,
        healing_timer;
}

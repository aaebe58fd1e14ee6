namespace kwb;

/// <summary>The giant of the wrestlers' dojo; with a juggernaut rune it mends itself through the night.</summary>
public sealed class JuggernautCrew : CrewController
{
    private float regen_counting;

    public override void OnUpdateNightMode()
    {
        base.OnUpdateNightMode();
        var regeneration = Town.Bonus.Juggernaut_Crew_Bonus;
        if (
            regeneration.healing_percent <= 0
            || (regen_counting += SlowUpdateSystem.SlowUpdateTime) < regeneration.healing_timer
        )
            return;
        regen_counting = 0;
        if (health.isDamaged)
            Town.Regenerate(health, regeneration.healing_percent);
    }
}

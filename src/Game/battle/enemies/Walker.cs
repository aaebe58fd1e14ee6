namespace kwb;

/// <summary>The hero or a crew: the allies that ground and beams can slow and hurt.</summary>
public readonly record struct Walker(PlayerController? Hero, CrewController? Crew)
{
    public Health Health => Hero?.playerHealth ?? Crew!.health;

    public bool IsAlive => !Health.isDead;

    public bool IsSlowed => Hero?.IsSlowed ?? Crew!.IsSlowed;

    public static Walker? Of(Collider collider) =>
        collider.Node.Tag switch
        {
            GAME_TAGE.Player when collider.Node.GetInParents<PlayerController>() is { } hero => new(hero, null),
            GAME_TAGE.Crew when collider.Get<CrewController>() is { } crew => new(null, crew),
            _ => null,
        };

    /// <summary>Acts on each living one within a radius.</summary>
    public static void ForEachWithin(Vector2 centre, float radius, Action<Walker> action)
    {
        CrewsFinder.ActionOnActiveCrews(centre.X, centre.Y, radius, crew => action(new(null, crew)));
        PlayerFinder.ActionOnActivePlayer(centre.X, centre.Y, radius, hero => action(new(hero, null)));
    }

    /// <summary>Multiplies its speed, unless it is slowed already: for a time, or until it is freed.</summary>
    public void Slow(float factor, float? seconds = null)
    {
        Hero?.ActiveMoveSlow(factor, seconds ?? 0, trigger: seconds is null);
        Crew?.ActiveCrewMoveSlow(factor, seconds ?? 0, triggered: seconds is null);
    }

    public void Free()
    {
        Hero?.StopSlowPlayer();
        Crew?.StopSlowCrew();
    }
}

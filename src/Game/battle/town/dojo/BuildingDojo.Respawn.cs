namespace kwb;

// The queue in which fallen crews wait. Its timers end with the dojo, so a ruin brings nobody back.
public sealed partial class BuildingDojo
{
    /// <summary>Seconds of respawns still queued. Both time and each return wear it down, so a long queue runs fast.</summary>
    [Transient]
    public float respawn_timer;

    /// <summary>Factor on what each fall adds to the queue.</summary>
    [Transient]
    public float spawn_faster = 1;

    public SoundName? soundReviveCrew => Array.Find(DojoKind.Dojos, kind => kind.Skill == currentSkill?.id)?.Revival;

    public void RespawnCrew(CrewController crew)
    {
        if (Town.Game.cancelSpawn)
            return;
        var ownTime = crew.GetRespawnTime();
        respawn_timer += ownTime * spawn_faster;
        // Whoever needs no time does not wait for those who do.
        var delay = ownTime > 0 ? respawn_timer / Town.Game.respawnFaster * Town.Game.respawnRate : 0;
        this.StartDelayMethod(delay, () => BringBack(crew, ownTime));
    }

    public void ResetRespawnCrew() => respawn_timer = 0;

    public void BuffReduceSpawnTimer(float factor) => spawn_faster = factor;

    public void DebuffReduceTimer() => spawn_faster = 1;

    protected override void OnFrame() => ShortenQueue(Clock.Delta);

    private void ShortenQueue(float seconds) => respawn_timer = Math.Max(0, respawn_timer - seconds);

    private void BringBack(CrewController crew, float ownTime)
    {
        if (!IsActive)
            return;
        ShortenQueue(ownTime);

        // The dawn may have brought it back already, or the squad been replaced.
        if (crew.IsActive || !crewList.Contains(crew))
            return;
        crew.Revive();
        if (soundReviveCrew is { } sound)
            Town.PlayAt(sound, crew.Position);
    }
}

namespace kwb.RuneSystem;

/// <summary>"Long Lessons": crews deal X % more damage and wait Y % longer to respawn.</summary>
public sealed class TownModRune_14100054 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostCrewDamage(x / 100);
        Raise(() => ref Game.respawnRate, y / 100);
    }
}

namespace kwb.RuneSystem;

/// <summary>"Revolving Door": crews have X % less health and wait Y % less to respawn.</summary>
public sealed class TownModRune_14100030 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostCrewHealth(-x / 100);
        Raise(() => ref Game.respawnRate, -y / 100);
    }
}

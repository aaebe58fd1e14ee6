/*
 * Adds X / 100 to the shared respawnFaster: 25 adds 0.25.
 */
namespace kwb.RuneSystem;

/// <summary>Crews respawn X % faster.</summary>
public sealed class TownModBarrackSpawnRune : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Game.respawnFaster, x / 100);
}

/*
 * Speeds up crew respawns and makes each crew faster and a fifth larger, registering for each one
 * how to put it back.
 */
namespace kwb.RuneSystem;

/// <summary>"War Drums": until a wave is won, crews respawn X % faster and run Y % faster.</summary>
public sealed class TownModRune_14100090 : PassingTownMod
{
    private const float Growth = 1.2f;

    protected override void Begin(float x, float y)
    {
        Raise(() => ref Game.respawnFaster, x / 100);
        ActOnEachCrew(crew => Excite(crew, 1 + y / 100));
    }

    private void Excite(CrewController crew, float speedFactor)
    {
        // Read before the change, because the undo writes these values back: with Y at 25, a speed
        // of 4 becomes 5, then 4 again.
        var (speed, size) = (crew.startSpeedCrew, crew.base_size);
        Set(speed * speedFactor, size * Growth);
        Undo(() => Set(speed, size));
        Switch(crew.SetFeverVFX);

        void Set(float newSpeed, Vector2 newSize)
        {
            crew.SetSpeed(newSpeed);
            crew.base_size = newSize;
            crew.Node.LocalScale = BuildingDojoUtils.SizeOf(crew, crew.dojoTower);
        }
    }
}

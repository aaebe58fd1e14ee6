namespace kwb.RuneSystem;

/// <summary>"War Drums": until a wave is won, crews respawn X % faster and run Y % faster.</summary>
public sealed class TownModRune_14100090 : PassingTownMod
{
    private const float Growth = 1.2f;

    private readonly HashSet<CrewController> excited = [];

    protected override void Begin(float x, float y)
    {
        Raise(() => ref Game.respawnFaster, x / 100);
        ExciteAll();
        // Crews that were trained since.
        Listen(Level.on_start_night_mode_action, ExciteAll);

        void ExciteAll()
        {
            foreach (var crew in AIController.SharedInstance.listCrews.Where(excited.Add))
                Excite(crew, 1 + y / 100);
        }
    }

    private void Excite(CrewController crew, float speedFactor)
    {
        var (speed, scale) = (crew.startSpeedCrew, crew.Node.LocalScale);
        crew.agent.Speed = crew.startSpeedCrew *= speedFactor;
        crew.Node.LocalScale *= Growth;
        Switch(crew.SetFeverVFX);
        Undo(() =>
        {
            crew.agent.Speed = crew.startSpeedCrew = speed;
            // A crew that was recruited anew meanwhile has its own size already.
            if (crew.Node.LocalScale == scale * Growth)
                crew.Node.LocalScale = scale;
        });
    }
}

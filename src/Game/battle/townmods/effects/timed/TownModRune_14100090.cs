namespace kwb.RuneSystem;

/// <summary>Until a wave is won, crews respawn X % faster and the present ones run Y % faster.</summary>
public sealed class TownModRune_14100090 : TownModRune
{
    private const float Growth = 1.2f;

    protected override void Init(float x, float y)
    {
        if (IsRestoring)
            return;
        Add(x / 100, amount => Game.respawnFaster += amount);
        foreach (var crew in AIController.SharedInstance.listCrews)
            Excite(crew, 1 + y / 100);
        Observe(Notifications.EndWave, OnDetach);
    }

    private void Excite(CrewController crew, float speedFactor)
    {
        var (speed, scale) = (crew.startSpeedCrew, crew.Node.LocalScale);
        crew.agent.Speed = crew.startSpeedCrew *= speedFactor;
        crew.Node.LocalScale *= Growth;
        Set(true, crew.SetFeverVFX);
        Undo(() =>
        {
            crew.agent.Speed = crew.startSpeedCrew = speed;
            // A crew that was recruited anew meanwhile has its own size already.
            if (crew.Node.LocalScale == scale * Growth)
                crew.Node.LocalScale = scale;
        });
    }
}

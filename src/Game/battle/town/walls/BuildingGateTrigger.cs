namespace kwb;

/// <summary>A gate's passage. It keeps no count: whoever leaves closes the gate, and so does any enemy that comes.</summary>
public sealed class BuildingGateTrigger : Component
{
    public BuildingGate buildingGate = null!;

    protected override void OnTriggerEnter(Collider other) => React(other, entering: true);

    protected override void OnTriggerExit(Collider other) => React(other, entering: false);

    private void React(Collider other, bool entering)
    {
        var isAlly = other.Node.Tag is GAME_TAGE.Player or GAME_TAGE.SideKick or GAME_TAGE.Crew;
        if (Scene.IsUnloading || !(isAlly || other.Node.Tag == GAME_TAGE.Enemy))
            return;
        if (isAlly)
            Town.PlayAt(entering ? SoundName.Wall_Open : SoundName.Wall_Close, Position);
        if (isAlly && entering)
            buildingGate.OpenGate();
        else
            buildingGate.CloseGate();
    }

    // Nothing in the game calls what follows.

    public void SetGate(BuildingGate gate) => buildingGate = gate;
}

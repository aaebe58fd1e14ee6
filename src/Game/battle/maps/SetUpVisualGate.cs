namespace kwb;

/// <summary>Shows a barrier shut until the wave that comes through it.</summary>
public sealed class SetUpVisualGate : Component
{
    public Node GateOpen = null!;
    public Node GateClose = null!;
    public int waveOpenGate;

    public void SetGate(int currentWave)
    {
        GateOpen.SetActive(currentWave >= waveOpenGate);
        GateClose.SetActive(currentWave < waveOpenGate);
    }
}

namespace kwb;

/// <summary>Shows a barrier shut until the wave that comes through it.</summary>
public sealed class SetUpVisualGate : Component
{
    /// <summary>World units from it to the zone that it bars.</summary>
    private const float Reach = 3;

    public Node GateOpen = null!;
    public Node GateClose = null!;
    public int waveOpenGate;

    public bool Bars(ShowIndicatorEnemy zone) => zone.Position.DistanceTo(Position) < Reach;

    public void AwaitFirstOf(IEnumerable<WaveSpawn> rows) =>
        waveOpenGate = rows.Select(row => row.wave).DefaultIfEmpty(int.MaxValue).Min();

    public void SetGate(int currentWave)
    {
        GateOpen.SetActive(currentWave >= waveOpenGate);
        GateClose.SetActive(currentWave < waveOpenGate);
    }
}

/*
 * Hides its node when a wave starts and shows it when the wave ends or is retried.
 */
namespace kwb;

/// <summary>Keeps its node indoors during the night.</summary>
public sealed class DisableNPC : Component
{
    protected override void OnCreate()
    {
        // Observed from creation on, because ComeOut has to be heard while the node is hidden.
        this.AddObserver(GoIn, Notifications.StartWave);
        this.AddObserver(ComeOut, Notifications.EndWave);
        this.AddObserver(ComeOut, Notifications.WaveRetried);
    }

    private void GoIn(object? sender, object? args) => Node.Hide();

    private void ComeOut(object? sender, object? args) => Node.Show();
}

namespace kwb.UI;

/// <summary>
/// The wait screen of a request. It gives up by itself after a while; the request goes on. A change, of which no screen
/// takes a second one meanwhile, keeps it up to its end, unless that has to wait until there is a network again.
/// </summary>
public sealed class LoadingPanel : Panel
{
    /// <summary>Game seconds.</summary>
    private const float TimeOut = 10.5f;

    /// <summary>The spinner.</summary>
    public Node networkLoading = null!;

    private Routine? timeOut;

    public void OnLoad()
    {
        timeOut?.Stop();
        networkLoading.Show();
        Node.Show();
        Show();
        if (IsRunning)
            timeOut = this.StartDelayMethod(TimeOut, GiveUp);
        else
            Hide();
    }

    public override void Hide()
    {
        base.Hide();
        networkLoading.Hide();
        timeOut?.Stop();
    }

    private void GiveUp()
    {
        if (Changes.AreUnderWay && Reachability.IsOnline)
            OnLoad();
        else
            Hide();
    }

    /// <summary>The wait screen, hidden.</summary>
    public static Node Build() =>
        Ui.Panel<LoadingPanel>(panel =>
                Ui.Layer(
                    Ui.Backdrop().Tinted(Theme.Night.WithAlpha(0.35f)),
                    Ui.Icon("Icons/Spinner", 160).At(Spot.Centre).Spinning().As(out panel.networkLoading)
                )
            )
            .Hidden();
}

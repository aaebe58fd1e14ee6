namespace kwb.UI;

/// <summary>
/// The wait screen of a request. It takes the player's presses at once, and is seen only if the answer takes a while. In the
/// end it gives up by itself and says so; the request goes on.
/// </summary>
public sealed class LoadingPanel : Panel
{
    /// <summary>Real seconds, for some requests are made in a pause.</summary>
    private const float Patience = 0.5f,
        FadeTime = 0.3f,
        TimeOut = 10.5f;

    /// <summary>The spinner.</summary>
    public Node networkLoading = null!;

    /// <summary>All that is seen of the screen.</summary>
    public Group look = null!;

    private Routine? timeOut;

    public void OnLoad()
    {
        timeOut?.Stop();
        if (!active)
            BeginUnseen();
        networkLoading.Show();
        Node.Show();
        Show();
        if (IsRunning)
            timeOut = this.StartDelayMethodRealTime(TimeOut, GiveUp);
        else
            Hide();
    }

    public override void Hide()
    {
        base.Hide();
        networkLoading.Hide();
        timeOut?.Stop();
    }

    private void BeginUnseen()
    {
        Tween.CancelAll(look);
        look.Alpha = 0;
        look.FadeTo(1, FadeTime).Delayed(Patience).InRealTime();
    }

    private void GiveUp()
    {
        Hide();
        Protocol_Set.TellNoAnswer();
    }

    /// <summary>The wait screen, hidden.</summary>
    public static Node Build() =>
        Ui.Panel<LoadingPanel>(panel =>
                Ui.Layer(
                    Ui.Layer(
                            Ui.Backdrop().Tinted(Theme.Night.WithAlpha(0.35f)),
                            Ui.Icon("Icons/Spinner", 160).At(Spot.Centre).Spinning().As(out panel.networkLoading)
                        )
                        .Grouped(out panel.look)
                )
            )
            .Hidden();
}

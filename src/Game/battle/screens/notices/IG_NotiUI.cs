namespace kwb.UI;

/// <summary>The wave banner. It also carries the tutorial's instructions and the countdown to the hero's revival.</summary>
public sealed class IG_NotiUI : Banner
{
    public Label txt_TIMEout = null!;
    public Image circleLoading = null!;

    /// <summary>The ring empties once for each showing of the banner.</summary>
    private bool cancall;

    private Node RingBox => circleLoading.Node.Parent!;

    public static Node Build(out IG_NotiUI built) =>
        Ui.Piece(
            out built,
            banner =>
                banner.Compose(
                    Ui.Stack(
                        170,
                        170,
                        Ui.Icon("Ui/Disc", 170).Tinted(Theme.Shade),
                        Ui.Ring(out banner.circleLoading),
                        Ui.Title(out banner.txt_TIMEout)
                    )
                )
        );

    public override void SetContent(string content)
    {
        RingBox.Hide();
        base.SetContent(content);
    }

    public override void PlayStartAnim()
    {
        RingBox.Hide();
        base.PlayStartAnim();
    }

    public override void PlayFinishAnim()
    {
        RingBox.Hide();
        // Behind the building menu, it would only come back to leave.
        if (GameUI.SharedInstance.waveNotice.Alpha > 0)
            base.PlayFinishAnim();
        else
            Node.Hide();
    }

    public void StartCountdown(float time)
    {
        RingBox.Show();
        if (cancall)
            Run(EmptyRing(time));
        cancall = false;
    }

    protected override void OnEnable() => cancall = true;

    private IEnumerator<Wait> EmptyRing(float time)
    {
        for (var elapsed = 0f; elapsed < time; elapsed += Clock.Delta)
        {
            circleLoading.Fill = 1 - elapsed / time;
            yield return Wait.Frame;
        }
        circleLoading.Fill = 0;
    }
}

namespace kwb;

/// <summary>Flashes the whole window, in game time.</summary>
public sealed class FlashScreen : Component
{
    public Image flashImg = null!;

    public void Flash(int numTimes, float timeDurationPerFlash)
    {
        var half = timeDurationPerFlash / 2;
        Node.Show();
        // A flash that began in the middle of another would only ever come back to that one's brightness.
        Node.CancelTweens();
        flashImg.Alpha = 0;
        flashImg.FadeTo(1, half).PingPong(2 * numTimes).OnComplete(Node.Hide);
    }

    [Template("Ui/FlashScreen")]
    private static Node Build() =>
        Ui.Piece<FlashScreen>(flash =>
            Ui.Backdrop()
                .Tinted(Color.White.WithAlpha(0))
                .Set<Image>(image => image.BlocksPointer = false)
                .As(out flash.flashImg)
                .Hidden()
        );
}

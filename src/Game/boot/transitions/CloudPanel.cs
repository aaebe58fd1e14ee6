namespace kwb;

/// <summary>Clouds that close over the window and part again, hiding a change of view.</summary>
public sealed class CloudPanel : Panel
{
    private const string ClipIn = "Anim_in",
        ClipOut = "Anim_out";

    /// <summary>Canvas units that a bank of clouds travels.</summary>
    private const float Travel = 1100;

    private const int Rows = 8;

    /// <summary>
    /// From the top to the bottom. Between a night sky and a bright town, white would be a flash.
    /// </summary>
    private static readonly Color High = Color.Hex(0x7a64b8),
        Low = Color.Hex(0xf2a98f);

    /// <summary>Clouds from the middle to the side of a very wide window.</summary>
    private const int Columns = 4;

    public Animator cloudAnim = null!;

    /// <param name="endCloud">Called under full cover.</param>
    public void GetAnimCloud(Action? endCloud)
    {
        Show();
        cloudAnim.Restart(ClipIn);
        // Hosted elsewhere, so that the callback comes even if this panel is hidden meanwhile.
        var host = GameDataManager.Instance;
        host.StartDelayMethodRealTime(
            cloudAnim.LengthOf(ClipIn),
            () =>
            {
                if (this.IsAlive())
                    cloudAnim.Play(ClipOut);
                host.StartDelayMethodRealTime(cloudAnim.LengthOf(ClipOut), Hide);
                endCloud?.Invoke();
            }
        );
    }

    [Template("Popups/CloudPanel")]
    private static Node Build() =>
        Ui.Panel<CloudPanel>(panel =>
            Ui.Layer(Ui.Backdrop().Tinted(Color.Lerp(High, Low, 0.5f)).Named("Haze"), Bank("West", -1), Bank("East", 1))
                .With(
                    new Animator
                    {
                        RealTime = true,
                        Clips = new(
                            Motion(ClipIn, 0.22f, [1, 0.7f, 0.4f, 0.12f, 0]),
                            Motion(ClipOut, 0.22f, [0, 0.12f, 0.4f, 0.7f, 1])
                        ),
                    },
                    out panel.cloudAnim
                )
        );

    private static Node Bank(string name, int side)
    {
        var bank = Ui.Stack(0, 0).Named(name).With(new Group());
        for (var row = 0; row < Rows; row++)
        for (var column = Columns - 1; column >= 0; column--)
        {
            // No two neighbours alike, and the same in every picture.
            var chance = (row * 3 + column + (side > 0 ? 11 : 0)) * 0.4607f % 1;
            var cloud = Ui.Icon("Transitions/Cloud", 860 + 420 * chance)
                .At(Spot.Centre, side * (40 + column * 560 + 420 * chance), 1000 - row * 280 + side * 60)
                .Turned(16 * chance - 8)
                .Tinted(Color.Lerp(High, Low, row / (Rows - 1f)));
            if (chance > 0.5f)
                cloud.LocalScale = new Vector2(-1, 1);
            bank.With(cloud);
        }
        return bank;
    }

    /// <param name="openness">From 0, shut, to 1, clear.</param>
    private static Clip Motion(string name, float seconds, float[] openness)
    {
        var presence = Array.ConvertAll(openness, open => 1 - open * open);
        return new Clip(name, seconds)
            .Key("West", Channel.X, Array.ConvertAll(openness, open => -Travel * open))
            .Key("East", Channel.X, Array.ConvertAll(openness, open => Travel * open))
            .Key("West", Channel.Alpha, presence)
            .Key("East", Channel.Alpha, presence)
            .Key("Haze", Channel.Alpha, Array.ConvertAll(openness, open => Maths.Clamp01(1 - 3 * open)));
    }
}

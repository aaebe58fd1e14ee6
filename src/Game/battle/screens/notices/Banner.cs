namespace kwb.UI;

/// <summary>A title and a line that spring up over the battle and fade away.</summary>
public abstract class Banner : Component
{
    protected const string Start = "Start",
        Finish = "Finish";

    public Label txt_title = null!,
        txt_content = null!;
    public Animator animator = null!;

    public void SetTitle(string title) => LOCHelper.SetTextAndLOCFont(txt_title, title);

    public virtual void SetContent(string content) => txt_content.Text = content;

    public virtual void PlayStartAnim() => animator.Restart(Start);

    public virtual void PlayFinishAnim() => animator.Play(Finish);

    /// <summary>Lays the banner out, hidden, with <paramref name="extra"/> under its texts.</summary>
    protected Node Compose(Node? extra) =>
        Ui.Layer(
                // Close under the top bar, clear of the fight.
                Ui.Column(
                        Ui.Ribbon(out txt_title).BaringItsWords(),
                        Ui.Row(Ui.Title(out txt_content).TextScale(0.7f)),
                        extra
                    )
                    .Gap(-26)
                    .Pad(24, 0)
                    .At(Spot.Top, 0, -290)
                    .Named("Body")
                    .With(new Group())
                    .With(new Covered())
            )
            .With(
                new Animator
                {
                    RealTime = true,
                    Clips = new(
                        new Clip(Start, 0.35f).Scale("Body", 0.4f, 1.1f, 1).Key("Body", Channel.Alpha, 0, 1, 1),
                        new Clip(Finish, 0.35f).Scale("Body", 1, 1.05f, 0.7f).Key("Body", Channel.Alpha, 1, 0.8f, 0)
                    ),
                },
                out animator
            )
            .Hidden();
}

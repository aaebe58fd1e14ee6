namespace kwb.UI;

/// <summary>A title and a line that spring up over the battle and fade away.</summary>
public abstract class Banner : Component
{
    protected const string Start = "Start",
        Finish = "Finish";

    /// <summary>Canvas units, under the top bar, and between the home buttons and the tabs.</summary>
    private const float FromTop = -160,
        FromBottom = 385;

    /// <summary>Canvas units at each side: those of the window's edge, and those that the home screen's offers take up.</summary>
    private const float Margin = 24,
        OffersWidth = 140;

    public Label txt_title = null!,
        txt_content = null!;
    public Animator animator = null!;
    public Node body = null!;

    private bool isLow;

    /// <summary>Faded out, it may stay active.</summary>
    public bool IsSeen(bool low) => Node.IsActive && isLow == low && body.Require<Group>().Alpha > 0;

    public void SetTitle(string title) => LOCHelper.SetTextAndLOCFont(txt_title, title);

    public virtual void SetContent(string content) => txt_content.Text = content;

    /// <summary>
    /// High, clear of the fight, or low, clear of what lies further up in the town. It goes low by itself if it would hide
    /// something only up there, and where a meteor's health and rewards take up the top.
    /// </summary>
    public void Place(bool isLow)
    {
        Move(isLow || GameDataManager.IsMeteorFall);
        // By night the warnings of bosses and huge waves lie there.
        if (this.isLow || Battlefield.IsNight || !HidesSomething())
            return;
        Move(isLow: true);
        if (HidesSomething())
            Move(isLow: false);
    }

    public virtual void PlayStartAnim() => animator.Restart(Start);

    public virtual void PlayFinishAnim() => animator.Play(Finish);

    private bool HidesSomething() => TownSights.LieUnder(body.Box().ScreenBounds);

    private void Move(bool isLow)
    {
        this.isLow = isLow;
        body.At(isLow ? Spot.Bottom : Spot.Top, 0, isLow ? FromBottom : FromTop)
            .Pad(isLow && !WindowLayer.IsWindowWide ? OffersWidth : Margin, 0);
    }

    /// <summary>Lays the banner out, hidden, with <paramref name="extra"/> under its texts.</summary>
    protected Node Compose(Node? extra)
    {
        var ribbon = Ui.Ribbon(out txt_title);
        // It may carry a whole sentence.
        txt_title.Style = txt_title.Style with
        {
            MinSize = Theme.Small.MinSize,
        };
        return Ui.Layer(
                body = Ui.Column(ribbon, Ui.Row(Ui.Title(out txt_content).TextScale(0.7f)), extra)
                    .Gap(-26)
                    .Pad(Margin, 0)
                    .At(Spot.Top, 0, FromTop)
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
}

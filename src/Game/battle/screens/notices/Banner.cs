namespace kwb.UI;

/// <summary>A title and a line that spring up over the battle and fade away.</summary>
public abstract class Banner : Component
{
    protected const string Start = "Start",
        Finish = "Finish";

    /// <summary>
    /// Canvas units under the top bar, under a meteor's health, over the window's lower edge, over the tabs, and over the
    /// buttons that lie there at most times, with the arrow that first points at them and the warning of the final wave.
    /// </summary>
    private const float FromTop = 160,
        UnderMeteorBar = 370,
        OverEdge = 30,
        OverTabs = 240,
        OverButtons = 560;

    /// <summary>Canvas units at each side: those of the window's edge, and those that the home screen's buttons take up.</summary>
    private const float Margin = 24,
        ButtonsWidth = HomeButton.Width + 18;

    public Label txt_title = null!,
        txt_content = null!;
    public Animator animator = null!;
    public Node body = null!;

    /// <summary>Canvas units from the window's bottom, unless it hangs from the top.</summary>
    public float? Height { get; private set; }

    /// <summary>Faded out, it may stay active.</summary>
    public bool IsSeen => Node.IsActive && body.Require<Group>().Alpha > 0;

    /// <summary>The ribbon and what hangs under it, in screen space. The body is as wide as the window.</summary>
    private IEnumerable<Rect> Pieces =>
        from piece in body.Children
        where piece.IsActive
        let box = piece.Box()
        select HudPiece.InFull(body, Rect.Around(piece.LocalPosition + box.Rect.Center, box.Size));

    /// <param name="bounds">In screen space.</param>
    public bool LiesOver(Rect bounds) => IsSeen && Pieces.Any(bounds.Overlaps);

    public void SetTitle(string title) => LOCHelper.SetTextAndLOCFont(txt_title, title);

    public virtual void SetContent(string content) => txt_content.Text = content;

    /// <summary>
    /// High, clear of the fight, or low, clear of what lies further up in the town. It goes low by itself if it would hide
    /// something only up there, and by night where the window's lower edge is free.
    /// </summary>
    /// <param name="isLesson">It is to be low, on a day whose buttons have yet to appear.</param>
    public void Place(bool isLesson)
    {
        var hasFreeEdge = WindowLayer.IsWindowWide && Battlefield.IsNight;
        var low =
            hasFreeEdge ? OverEdge
            : isLesson || WindowLayer.IsWindowWide ? OverTabs
            : OverButtons;
        Move(isLesson || hasFreeEdge ? low : null);
        // By night the warnings of bosses and huge waves lie there.
        if (Height is not null || Battlefield.IsNight || !HidesSomething())
            return;
        Move(low);
        if (HidesSomething())
            Move(null);
    }

    public virtual void PlayStartAnim()
    {
        body.Require<Group>().Renew();
        animator.Restart(Start);
    }

    public virtual void PlayFinishAnim() => animator.Play(Finish);

    private bool HidesSomething() => Pieces.Any(TownSights.LieUnder);

    private void Move(float? height)
    {
        Height = height;
        var hasButtons =
            !WindowLayer.IsWindowWide
            && (height is not null || TitleScreenController.Instance.mainGameUI.Node.IsActive);
        var fromTop = GameDataManager.IsMeteorFall && Battlefield.IsNight ? UnderMeteorBar : FromTop;
        body.At(height is null ? Spot.Top : Spot.Bottom, 0, height ?? -fromTop)
            .Pad(hasButtons ? ButtonsWidth : Margin, 0);
    }

    /// <summary>Lays the banner out, hidden, with <paramref name="extra"/> under its texts.</summary>
    protected Node Compose(Node? extra)
    {
        var ribbon = Ui.Ribbon(out txt_title);
        // It may carry a whole sentence, on two lines if that leaves the letters larger. Thai has vowels between them.
        txt_title.Style = txt_title.Style with
        {
            MinSize = Theme.Small.MinSize,
            Wrap = true,
            LineHeight = 1.14f,
        };
        txt_title.Node.Height(106);
        return Ui.Layer(
                body = Ui.Column(ribbon, Ui.Row(Ui.Title(out txt_content).TextScale(0.7f).Wrapped()), extra)
                    .Gap(-26)
                    .Pad(Margin, 0)
                    .At(Spot.Top, 0, -FromTop)
                    .Named("Body")
                    .With(new Group())
                    .With(new Covered())
                    .With(new HudPiece())
            )
            .With(
                new Animator
                {
                    RealTime = true,
                    Clips = new(
                        // Never quite unseen, so that whatever lies there makes way from the first frame on.
                        new Clip(Start, 0.35f)
                            .Scale("Body", 0.4f, 1.1f, 1)
                            .Key("Body", Channel.Alpha, 0.01f, 1, 1),
                        new Clip(Finish, 0.35f).Scale("Body", 1, 1.05f, 0.7f).Key("Body", Channel.Alpha, 1, 0.8f, 0)
                    ),
                },
                out animator
            )
            .Hidden();
    }
}

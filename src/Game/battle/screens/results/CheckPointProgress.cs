/*
 * Draws a defeated hero's progress through a timed stage as a bar with two check-point marks and a
 * boss portrait. Build makes the bar hidden and leaves the marks unplaced, so Show must run before
 * it can be seen. Show reads the locally stored check-points, takes marks and duration from
 * CourseOf, then moves fill and arrow together through Advance.
 */
namespace kwb.UI;

/// <summary>A bar of a timed stage's check-points, along which the hero walks to where he fell, with the next boss at its end.</summary>
public sealed class CheckPointProgress : Component
{
    // Seconds of a stage on a square map, and on the others.
    private const float SquareLength = 480,
        OpenLength = 900;

    /// <summary>
    /// Show pairs these with the mark icons by position, and Zip silently drops any surplus on
    /// either side.
    /// </summary>
    private static readonly MilestoneCheckPoint[] SquareMarks =
    [
        MilestoneCheckPoint.TWO_MIN,
        MilestoneCheckPoint.SIX_MIN,
    ];
    private static readonly MilestoneCheckPoint[] OpenMarks =
    [
        MilestoneCheckPoint.FIVE_MIN,
        MilestoneCheckPoint.TEN_MIN,
    ];

    public Image img_avatarBoss = null!,
        img_fillProgress = null!;
    public Node icon_character = null!;

    /// <summary>The two marks between the start and the end.</summary>
    public CheckPointChapterIcon[] marks = new CheckPointChapterIcon[2];

    /// <summary>
    /// A null stage falls to the open course, since only a square map matches.
    /// </summary>
    public static (MilestoneCheckPoint[] Marks, float Seconds) CourseOf(Stage? stage) =>
        stage?.stageType == MapType.square ? (SquareMarks, SquareLength) : (OpenMarks, OpenLength);

    public static Node Build(out CheckPointProgress built) =>
        Ui.Piece(
            out built,
            bar =>
                Ui.Stack(
                        700,
                        150,
                        Ui.Bar(out bar.img_fillProgress).At(Spot.Centre),
                        Ui.Icon("Icons/Star", 64).On(Spot.Left),
                        CheckPointChapterIcon.Build().As(out bar.marks[0]),
                        CheckPointChapterIcon.Build().As(out bar.marks[1]),
                        Ui.Icon(out bar.img_avatarBoss, size: 120).On(Spot.Right),
                        bar.icon_character = Ui.Icon("Icons/ArrowDown", 56).On(Spot.Left, 0, 56)
                    )
                    .Hidden()
        );

    public void Show(float secondsPlayed)
    {
        var store = new CheckPointChapterData();
        store.LoadFromLocal();
        var reached = store.listCheckPoint.ConvertAll(point => point.milestone);
        var (milestones, length) = CourseOf(SelectedMap.Stage);
        var width = Node.Box().Width;

        Node.Show();
        foreach (var (mark, milestone) in marks.Zip(milestones))
        {
            // Both outcomes are set because the same icons serve every showing.
            if (reached.Contains(milestone))
                mark.Active(false);
            else
                mark.Deactive(false);
            // The enum's number counts as seconds: 120 on a 480-second course sits a quarter
            // along.
            mark.Node.On(Spot.Left, (int)milestone / length * width);
        }
        // With nothing reached, DefaultIfEmpty supplies the enum's zero, as Max would throw on an
        // empty list; the hero then stays at the start.
        var boss = store.GetBossNext(reached.DefaultIfEmpty().Max());
        img_avatarBoss.Sprite = EnemyLook.PortraitOf(boss?.asset, "AvatarBoss/");
        Advance(0);
        if (reached.Count > 0)
            Tween.Value(0, Maths.Clamp01(secondsPlayed / length), 2, Advance).Delayed(3).InRealTime();

        void Advance(float share)
        {
            img_fillProgress.Fill = share;
            icon_character.Box().Offset = icon_character.Box().Offset.WithX(share * width);
        }
    }
}

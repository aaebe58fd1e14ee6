namespace kwb.UI;

/// <summary>A bar of points with evenly spaced chests. A tap claims one that is ready, and looks into any other.</summary>
public sealed class MilestoneTrack : Component
{
    public Image fill = null!,
        icon = null!;
    public Label points = null!;
    public Node bar = null!;
    public BlockRewards contents = null!;

    public List<MilestoneChest> Chests { get; private set; } = [];

    /// <summary>How much of the bar the points fill, where each goal takes the same length of it.</summary>
    public static float FillOf(int points, IReadOnlyList<int> goals)
    {
        var reached = goals.Count(goal => goal <= points);
        if (reached == goals.Count)
            return 1;
        var from = reached == 0 ? 0 : goals[reached - 1];
        return (reached + (float)(points - from) / (goals[reached] - from)) / goals.Count;
    }

    /// <param name="milestones">By rising goal.</param>
    /// <param name="claim">Takes the index of the chest that was tapped.</param>
    public void Set(int earned, IReadOnlyList<Milestone> milestones, Action<int> claim)
    {
        points.Text = UtilityGame.ConvertKMT(earned);
        fill.Fill = FillOf(earned, [.. milestones.Select(milestone => milestone.Goal)]);
        Chests = bar.ShowEach(
            Enumerable.Range(0, milestones.Count),
            (MilestoneChest chest, int index) =>
            {
                var (goal, status, rewards) = milestones[index];
                chest.Node.On(new Vector2((index + 1f) / milestones.Count, 0.5f), 0, 8);
                chest.Set(
                    goal,
                    status,
                    status == TaskStatus.Completed ? () => claim(index) : () => contents.OnShow(rewards, chest.Position)
                );
            }
        );
    }

    /// <param name="pointIcon">What is counted.</param>
    public static Node Build(out MilestoneTrack track, string pointIcon = "Currency/7") =>
        Ui.Piece(
            out track,
            made =>
                Ui.Well(
                        Ui.Row(
                                Ui.Icon(out made.icon, pointIcon, 104)
                                    .With(Ui.Number(out made.points).On(Spot.Bottom, 0, -8)),
                                made.bar = Ui.Bar(out made.fill, Tone.Gold, 40).With(MilestoneChest.Build().Hidden())
                            )
                            .Gap(4)
                    )
                    .Pad(new Padding(16, 24, 76, 44))
                    .With(BlockRewards.Build().As(out made.contents).At(Spot.Centre))
        );
}

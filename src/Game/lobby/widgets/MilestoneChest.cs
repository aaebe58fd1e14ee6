/*
 * Draws a chest in one of three looks picked by its task status, and passes a tap to whatever
 * action the latest Set stored. Build wires the parts, and Set may run again at any time to
 * restyle the same chest.
 */
namespace kwb.UI;

/// <summary>One chest of a <see cref="MilestoneTrack"/>, over the points that it takes.</summary>
public sealed class MilestoneChest : Component
{
    public Button chestBtn = null!;
    public Image picture = null!;
    public Label goal = null!;
    public Node rays = null!,
        badge = null!,
        tick = null!;

    private Action? tapped;

    public void Set(int points, TaskStatus status, Action onTap)
    {
        (goal.Text, tapped) = (UtilityGame.ConvertKMT(points), onTap);
        // Claimed gives the open chest with a tick, Completed the closed one with rays and badge,
        // and any other status the bare closed chest.
        picture.Sprite = Art.Get(status == TaskStatus.Claimed ? "Icons/ChestOpen" : "Icons/Chest");
        rays.SetActive(status == TaskStatus.Completed);
        badge.SetActive(status == TaskStatus.Completed);
        tick.SetActive(status == TaskStatus.Claimed);
    }

    /// <summary>
    /// Added once and reading the field at each tap, so repeated calls of Set replace the action
    /// instead of stacking listeners.
    /// </summary>
    protected override void OnFirstFrame() => chestBtn.AddListener(() => tapped?.Invoke());

    public static Node Build() =>
        Ui.Piece<MilestoneChest>(chest =>
            Ui.Stack(
                    112,
                    112,
                    chest.rays = Ui.Rays(210),
                    Ui.Icon(out chest.picture, size: 112),
                    chest.tick = Ui.Icon("Icons/Tick", 56).On(Spot.BottomRight, -16, 24),
                    Ui.Number(out chest.goal).TextScale(0.8f).On(Spot.Bottom, 0, -16),
                    Ui.Badge(out chest.badge)
                )
                .Clickable(out chest.chestBtn, "milestoneBtn")
        );
}

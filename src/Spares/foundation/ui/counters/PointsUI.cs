/*
 * Copies the points to a label, first directly, since the event reports only later changes, then
 * on each event until it is destroyed.
 */
namespace kwb.UI;

/// <summary>Shows the battle's points.</summary>
public sealed class PointsUI : Component
{
    public Label ptsText = null!;

    protected override void OnFirstFrame()
    {
        ShowPoints(PointsTracker.pts);
        PointsTracker.PointsChangedEvent.Add(ShowPoints);
    }

    protected override void OnDestroy() => PointsTracker.PointsChangedEvent.Remove(ShowPoints);

    private void ShowPoints(int points) => ptsText.Text = points.ToString();
}

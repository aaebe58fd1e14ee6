/*
 * Draws one tier of a fund as a row, with the free reward on the left, the premium one on the
 * right and the goal's plaque between them. Build makes the pieces and puts them in the row's
 * fields, so SetData can only run on a row that came from Build. SetData may be called again for
 * another tier, since both outcomes of the goal set the marker and the line.
 */
namespace kwb.UI;

/// <summary>One goal of a fund, between its free and its premium reward.</summary>
public sealed class GrowthFundsRow : Component
{
    public GrowthFundsItem free = null!,
        premium = null!;
    public Label goal = null!;

    /// <summary>The goal's plaque, and its stretch of the line that joins the goals.</summary>
    public Image marker = null!,
        line = null!;

    public void SetData(Fund fund, int tier, string caption, Tone tone)
    {
        // Track 0 supplies the level for both sides. Meeting it exactly is enough: with Reached at
        // 10, a goal of 10 is lit and one of 11 is muted.
        var isReached = fund.Reached >= fund.Tracks[0].rewardDatas[tier].levelRequired;
        free.SetData(fund, 0, tier);
        premium.SetData(fund, 1, tier);
        goal.Text = caption;
        marker.Sprite = Theme.Button(isReached ? tone : Tone.Muted);
        line.Color = isReached ? Theme.ColorOf(tone) : Theme.PaperEdge;
    }

    public static Node Build() =>
        Ui.Piece<GrowthFundsRow>(row =>
            Ui.Stack(
                820,
                176,
                Ui.Surface("Free", "Ui/Plate", Theme.ColorOf(Tone.Primary).WithAlpha(0.2f))
                    .Size(280, 164)
                    .At(Spot.Left),
                Ui.Surface("Premium", "Ui/Plate", Theme.ColorOf(Tone.Gold).WithAlpha(0.4f))
                    .Size(280, 164)
                    .At(Spot.Right),
                Ui.Surface("Line", "Funds/Line", Color.White).Size(24, 178).As(out row.line),
                Ui.Surface("Marker", "Ui/Button/Muted", Color.White)
                    .As(out row.marker)
                    .Size(200, 92)
                    .With(Ui.Number(out row.goal).TextScale(0.9f).Fill(new Padding(14, 0, 14, 8))),
                GrowthFundsItem.Build(out row.free).At(Spot.Left, 70),
                GrowthFundsItem.Build(out row.premium).At(Spot.Right, -70)
            )
        );
}

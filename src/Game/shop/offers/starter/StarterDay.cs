/*
 * Shows one day of a pack with its goods, its claim button and the wait for it. SetData works
 * everything out from the pack and the day, and when the countdown ends the row runs it again with
 * the same two, so its status is renewed without a fetch. Presses of the claim button are handled
 * by NewStarterPackEntry.
 */
namespace kwb.UI;

/// <summary>The row of one day of a three-day pack. Once the pack is bought, it counts down to its day.</summary>
public sealed class StarterDay : Component
{
    public Label title = null!;
    public RewardTiles items = null!;
    public ClaimButton claim = null!;
    public Countdown wait = null!;

    private NewStarterPackData pack = null!;
    private int day;

    /// <param name="dayCount">From 0.</param>
    public void SetData(NewStarterPackData data, int dayCount)
    {
        (pack, day) = (data, dayCount);
        var status = TaskStatus.Of(pack.CanClaim(day), pack.IsClaimed(day));
        title.Text = LOCHelper.Format("STARTER_DAY", day + 1);
        items.Set(pack.ItemsOf(day), status);
        claim.Set(status);
        wait.Until(pack.StartOf(day));
        // Hidden before the purchase, and again once the day can be claimed or has been.
        wait.Node.SetActive(pack.is_bought && status == TaskStatus.Inprogress);
    }

    /// <summary>
    /// The fields are read when the countdown ends, not when the listener is added, so the latest
    /// pack and day are used. SetData fills them before it starts the countdown.
    /// </summary>
    protected override void OnCreate() => wait.Ended.Add(() => SetData(pack, day));

    public static Node Build(out StarterDay row) =>
        Ui.Piece(
            out row,
            made =>
                Ui.Well(
                        Ui.Row(
                                Ui.Stack(
                                    130,
                                    124,
                                    Ui.Icon("Icons/Sun", 96).At(Spot.Top),
                                    Ui.Number(out made.title).TextScale(0.85f).At(Spot.Bottom)
                                ),
                                RewardTiles.Build(out made.items, 124),
                                ClaimButton
                                    .Build(out made.claim)
                                    .With(Ui.CountdownTag(out made.wait).On(Spot.Bottom).Hidden())
                            )
                            .Gap(12)
                    )
                    .Pad(16, 14)
        );
}

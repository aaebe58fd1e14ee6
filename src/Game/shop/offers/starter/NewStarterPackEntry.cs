/*
 * Shows one starter pack, sells it and claims its days. Until SetData has run there is no pack,
 * and onBuy and onClaim return at once. An answer from the server is written into the pack object
 * itself, which the panel's list shares, and the entry is then drawn again without a fetch. A
 * row's position in days is its day, counted from 0.
 */
namespace kwb.UI;

/// <summary>One three-day pack: its days, and its price until it is bought.</summary>
public sealed class NewStarterPackEntry : Component
{
    private const string Source = "NewStarterPack";

    public Label textInfo = null!;
    public PriceButton price = null!;
    public Countdown timeCount = null!;
    public List<StarterDay> days = [];

    private NewStarterPackData? _data;

    public Button buyBtn => price.button;

    public void SetData(NewStarterPackData data)
    {
        _data = data;
        textInfo.Text = LOCHelper.GetLOCText(data.PackName);
        if (data.is_bought)
            price.SetSold("UI_BOUGHT");
        else
        {
            price.SetMoney(data.PackId);
            price.Until(data.Expiry);
        }
        timeCount.Until(data.Expiry);
        // The expiry only limits the purchase on screen; once the pack is bought, each StarterDay
        // counts down to its own start.
        timeCount.Node.SetActive(!data.is_bought);
        foreach (var (day, row) in days.Index())
            row.SetData(data, day);
    }

    public void onBuy()
    {
        // Turns away both a missing pack and one that is already bought.
        if (_data is not { is_bought: false } pack)
            return;
        this.BuyPack<ClaimNewStarterPackResponse>(
            pack.PackId,
            Protocol_Set.Protocol_BuyNewStarterPack_Request,
            answer =>
            {
                (pack.is_bought, pack.bought_date) = (true, Clock.UnixSeconds);
                // The first day comes with the purchase, so its goods are taken from this answer
                // and it needs no claim of its own. The pack is marked as bought beforehand
                // because OnGranted draws from it.
                OnGranted(pack, 0, answer);
                OfferDoors.Refresh();
            },
            Reload
        );
    }

    /// <param name="dayCount">From 0.</param>
    public void onClaim(int dayCount)
    {
        if (_data is not { } pack || !pack.CanClaim(dayCount))
            return;
        // The request counts days from 1, while the rows and MarkClaimed count from 0: the third
        // row has dayCount 2 and sends 3.
        this.SendChange<ClaimNewStarterPackResponse>(
            (success, fail) =>
                Protocol_Set.Protocol_ClaimNewStarterPack_Request(pack.PackId, dayCount + 1, success, fail),
            answer => OnGranted(pack, dayCount, answer),
            Reload
        );
    }

    protected override void OnFirstFrame()
    {
        buyBtn.AddListener(onBuy);
        // Each pass has its own day variable, so each listener keeps the number of its row.
        foreach (var (day, row) in days.Index())
            row.claim.button.AddListener(() => onClaim(day));
    }

    private static void Reload() => StarterOffers.Current.FetchThreeDayPacks();

    private void OnGranted(NewStarterPackData pack, int day, ClaimNewStarterPackResponse answer)
    {
        pack.MarkClaimed(day);
        // Draws _data and not pack, because the entry may have been given another pack while the
        // request was under way; the claim still goes to the pack it was sent for.
        SetData(_data!);
        Lobby.showRewardItemsPanel.SetData(answer.data.Items, Source);
    }

    public static Node Build(out NewStarterPackEntry entry) =>
        Ui.Piece(
            out entry,
            made =>
            {
                var column = Ui.Column(Ui.Small(out made.textInfo)).Gap(12);
                for (var day = 0; day < NewStarterPackData.DayCount; day++)
                {
                    column.With(StarterDay.Build(out var row));
                    made.days.Add(row);
                }
                return column.With(
                    Ui.Row(
                        Ui.Countdown(out made.timeCount, "GLOBAL_IAP_TIME_LEFT"),
                        PriceButton.Build(out made.price, "buyBtn")
                    )
                );
            }
        );
}

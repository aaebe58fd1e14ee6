namespace kwb.UI;

/// <summary>The lobby's button for a timed offer. It counts down and leaves when the offer ends.</summary>
public sealed class OfferButton : Component
{
    public Button btn = null!;
    public Label countdown = null!;

    /// <summary>Unix seconds; 0 for an offer without an end.</summary>
    public long Expiry { get; private set; }

    /// <summary>Shows the button if the offer is still running, and hides it otherwise.</summary>
    public void Offer(long? expiry)
    {
        Expiry = expiry ?? 0;
        Node.SetActive(Expiry >= Clock.UnixSeconds);
    }

    protected override void OnEnable() => Run(CountDown());

    private IEnumerator<Wait> CountDown()
    {
        while (Expiry == 0 || Expiry >= Clock.UnixSeconds)
        {
            countdown.Text = Expiry == 0 ? "" : GameDataManager.TimeCountdown(Expiry);
            yield return Wait.RealSeconds(1);
        }
        this.Hide();
    }
}

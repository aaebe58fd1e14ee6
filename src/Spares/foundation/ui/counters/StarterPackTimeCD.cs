namespace kwb;

/// <summary>Counts an offer's minutes down on the label of its node, in game time, and hides the offer at the end.</summary>
public sealed class StarterPackTimeCD : Component
{
    private const int OfferMinutes = 720;

    /// <summary>The offer.</summary>
    public Node ParentObject = null!;

    private int minutesLeft;
    private float secondsGathered;

    /// <param name="expiry">Local time.</param>
    public void SetupCD(DateTime expiry) => SetMinutes((int)(expiry - Clock.LocalNow).TotalMinutes);

    public void SetupCD(int expiryUnix) =>
        SetMinutes((int)(DateTime.UnixEpoch.AddSeconds(expiryUnix) - Clock.UtcNow).TotalMinutes);

    public void SetupCD() =>
        SetMinutes(Prefs.Player.GetInt("timeBeginStarterPack") - (int)(Clock.UnixSeconds / 60) + OfferMinutes);

    protected override void OnFrame()
    {
        secondsGathered += Clock.Delta;
        if (secondsGathered <= 60)
            return;
        secondsGathered = 0;
        SetMinutes(minutesLeft - 1);
    }

    private void SetMinutes(int minutes)
    {
        minutesLeft = minutes;
        if (minutes >= 1)
            Node.Require<Label>().Text = $"{minutes / 60:00}h:{minutes % 60:00}m";
        else if (ParentObject.TryGet<Panel>(out var offer))
            offer.Hide();
        else
            ParentObject.Hide();
    }
}

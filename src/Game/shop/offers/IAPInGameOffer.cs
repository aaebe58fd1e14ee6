namespace kwb;

/// <summary>The paid offer that is shown in the town by day.</summary>
// TODO(shop/later): a stand-in.
public class IAPInGameOffer : Component
{
    public void Init() { }

    /// <summary>After a video, offers the card that does away with them.</summary>
    public void CheckShowLifeTimeAds() { }

    public void Show() { }

    public void Hide() { }
}

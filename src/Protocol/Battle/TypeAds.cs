namespace kwb.Data;

/// <summary>The kinds of ad; sent by name.</summary>
public enum TypeAds
{
    banner = 0,
    interstitial = 1,
    rv = 2,
}

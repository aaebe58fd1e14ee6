namespace kwb;

/// <summary>How an <see cref="IAPInGamePackage"/> shows itself.</summary>
public enum IAP_INGAME_PLACEMENT
{
    ICON = 0,
    BANNER = 1,
    POPUP = 2,
}

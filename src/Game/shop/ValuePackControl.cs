namespace kwb.UI;

// TODO(shop/later): the value packs' popups, and when each may be offered.
public static class ValuePackControl
{
    public static bool CanShow(IAPValuePackType type) => false;
}

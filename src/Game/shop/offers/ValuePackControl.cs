namespace kwb.UI;

/// <summary>Decides when a value pack may be offered.</summary>
// TODO(shop/later): the value packs' popups. Until then none is offered.
public static class ValuePackControl
{
    public static bool CanShow(IAPValuePackType type) => false;
}

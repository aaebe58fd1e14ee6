namespace kwb.UI;

/// <summary>The offer made to a player who is short of gold.</summary>
// TODO(shop/later): a stand-in; the server has no such offer yet.
public static class OutOfGoldPopup
{
    public static void SetUp() { }
}

namespace kwb.UI;

// TODO(shop/later): the offer made to a player who is short of gold. The server has none yet.
public static class OutOfGoldPopup
{
    public static void SetUp() { }
}

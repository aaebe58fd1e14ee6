namespace kwb.UI.Interation;

/// <summary>The offer made to a player who is short of gold.</summary>
// TODO(shop/later): a stand-in. The server has no such offer yet.
public sealed class OutOfGoldPopup : UnbuiltPopup
{
    public void SetUp() { }
}

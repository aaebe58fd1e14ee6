namespace kwb;

/// <summary>The badges of a menu's entries, and the one on its button that stands for all of them.</summary>
public sealed class NotiMenuController : Component
{
    /// <summary>The badge on the lobby's menu button.</summary>
    public Node notiMenu = null!;
    public List<Node> listNoti = [];

    public void SetNotiByIndex(int index, bool value)
    {
        listNoti[index].SetActive(value);
        notiMenu.SetActive(listNoti.Exists(badge => badge.ActiveSelf));
    }
}

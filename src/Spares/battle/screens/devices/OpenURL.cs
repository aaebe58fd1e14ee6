namespace kwb;

/// <summary>Lets a control open a link.</summary>
public sealed class OpenURL : Component
{
    public string url = "";

    public void GoToURL() => Device.OpenLink(url);
}

namespace kwb.UI;

/// <summary>Switches the toggle of its node on when it gains the focus.</summary>
public sealed class ToggleOnSelect : Component, IFocusListener
{
    void IFocusListener.OnFocus() => Node.Require<Toggle>().IsOn = true;
}

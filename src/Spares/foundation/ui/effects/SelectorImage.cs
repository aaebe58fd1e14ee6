namespace kwb.UI;

/// <summary>Shows an image while the control of its node has the focus.</summary>
public sealed class SelectorImage : Component, IFocusListener
{
    public Image img = null!;

    void IFocusListener.OnFocus() => img.Enabled = true;

    void IFocusListener.OnBlur() => img.Enabled = false;
}

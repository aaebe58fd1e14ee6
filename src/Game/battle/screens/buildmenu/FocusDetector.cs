namespace kwb.UI;

/// <summary>Tells when the control on its node gains the focus.</summary>
public sealed class FocusDetector : Component, IFocusListener
{
    public readonly Signal Focused = new();

    void IFocusListener.OnFocus() => Focused.Invoke();
}

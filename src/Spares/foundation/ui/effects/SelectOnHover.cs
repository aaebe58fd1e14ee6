namespace kwb.UI;

/// <summary>Gives the control of its node the focus when the pointer arrives.</summary>
public sealed class SelectOnHover : Component, IHoverListener
{
    void IHoverListener.OnPointerEnter(PointerEvent e) => Get<Selectable>()?.Select();
}

namespace kwb.UI;

/// <summary>Passes the pointer's coming, going and clicks on to whatever its template wires.</summary>
public sealed class PointerDetector : Component, IHoverListener, IPressListener
{
    public readonly Signal onEnter = new(),
        onExit = new(),
        onClicked = new();

    void IHoverListener.OnPointerEnter(PointerEvent e) => onEnter.Invoke();

    void IHoverListener.OnPointerExit(PointerEvent e) => onExit.Invoke();

    void IPressListener.OnClick(PointerEvent e) => onClicked.Invoke();
}

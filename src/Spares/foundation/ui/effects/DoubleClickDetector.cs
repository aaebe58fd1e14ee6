namespace kwb.UI;

/// <summary>Signals the second click of a quick run, and no other.</summary>
public sealed class DoubleClickDetector : Component, IPressListener
{
    public readonly Signal onDoubleClick = new();

    void IPressListener.OnClick(PointerEvent e)
    {
        if (e.ClickCount == 2)
            onDoubleClick.Invoke();
    }
}

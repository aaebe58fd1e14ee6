namespace kwb.UI;

/// <summary>Makes the button on its node an entry of a menu: hovering selects it.</summary>
public sealed class MenuEntry : Component, IHoverListener, IFocusListener
{
    public Signal onSelect = new();

    /// <summary>The back key was pressed while this entry was selected.</summary>
    public Signal onCancel = new();

    public Button button => Node.Require<Button>();

    void IHoverListener.OnPointerEnter(PointerEvent e) => button.Select();

    void IFocusListener.OnFocus() => onSelect.Invoke();

    protected override void OnFrame()
    {
        if (Input.Pause.WasPressed && Focus.Current == button)
            onCancel.Invoke();
    }
}

namespace Duskmere.Engine;

/// <summary>Hears the pointer arrive on and leave its node, children included.</summary>
public interface IHoverListener
{
    void OnPointerEnter(PointerEvent e) { }
    void OnPointerExit(PointerEvent e) { }
}

/// <summary>Hears presses. They go to the nearest node, from the one that was hit upwards, that has such a listener.</summary>
public interface IPressListener
{
    void OnPointerDown(PointerEvent e) { }
    void OnPointerUp(PointerEvent e) { }

    /// <summary>Down and up on the same node, and no other node's drag in between.</summary>
    void OnClick(PointerEvent e) { }
}

/// <summary>Hears drags. They go to the nearest listener upwards that takes them, or else to a <see cref="Joystick"/> in reach.</summary>
public interface IDragListener
{
    bool TakesDrag(PointerEvent e) => true;
    void OnDragBegin(PointerEvent e) { }
    void OnDrag(PointerEvent e);
    void OnDragEnd(PointerEvent e) { }
}

/// <summary>Hears the wheel, which goes to the nearest listener upwards that uses it.</summary>
public interface IWheelListener
{
    bool OnWheel(float notches);
}

/// <summary>Hears the <see cref="Selectable"/> of its node gain and lose the focus.</summary>
public interface IFocusListener
{
    void OnFocus() { }
    void OnBlur() { }
}

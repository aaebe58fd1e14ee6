/*
 * Turns the callbacks of the hover, press and drag listeners into signals, handing each event on
 * unchanged. Catches decides whether the pointer stops at this widget, and TakesDrag answers with
 * the value Draggable has when it is asked.
 */
namespace Duskmere.Engine;

/// <summary>Catches the pointer over its box and passes what it does on as signals.</summary>
public sealed class PointerEvents : Widget, IHoverListener, IPressListener, IDragListener
{
    public readonly Signal<PointerEvent> Entered = new(),
        Exited = new(),
        Pressed = new(),
        Released = new(),
        Clicked = new();
    public readonly Signal<PointerEvent> DragBegan = new(),
        Dragged = new(),
        DragEnded = new();

    /// <summary>Off, drags go on to a scroll view above.</summary>
    public bool Draggable { get; set; }

    /// <summary>
    /// The point is taken into the box's own space first, so a turned or scaled box catches by its
    /// real outline, not its upright screen bounds.
    /// </summary>
    protected internal override bool Catches(Vector2 point) => Box.Contains(point);

    void IHoverListener.OnPointerEnter(PointerEvent e) => Entered.Invoke(e);

    void IHoverListener.OnPointerExit(PointerEvent e) => Exited.Invoke(e);

    void IPressListener.OnPointerDown(PointerEvent e) => Pressed.Invoke(e);

    void IPressListener.OnPointerUp(PointerEvent e) => Released.Invoke(e);

    void IPressListener.OnClick(PointerEvent e) => Clicked.Invoke(e);

    bool IDragListener.TakesDrag(PointerEvent e) => Draggable;

    void IDragListener.OnDragBegin(PointerEvent e) => DragBegan.Invoke(e);

    void IDragListener.OnDrag(PointerEvent e) => Dragged.Invoke(e);

    void IDragListener.OnDragEnd(PointerEvent e) => DragEnded.Invoke(e);
}

namespace kwb.UI;

/// <summary>Has another scale while the pointer is over it.</summary>
public sealed class ScaleOnPointerEnter : Component, IHoverListener
{
    public Vector2 scaleTo = Vector2.One;

    private Vector2 _originalScale;

    void IHoverListener.OnPointerEnter(PointerEvent e) => Node.LocalScale = scaleTo;

    void IHoverListener.OnPointerExit(PointerEvent e) => Node.LocalScale = _originalScale;

    protected override void OnCreate() => _originalScale = Node.LocalScale;
}

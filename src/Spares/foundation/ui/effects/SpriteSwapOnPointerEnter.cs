/*
 * Remembers the image's sprite at creation and puts it back when the pointer leaves, so a sprite
 * assigned elsewhere in the meantime is lost on exit.
 */
namespace kwb.UI;

/// <summary>Shows another sprite while the pointer is over it.</summary>
public sealed class SpriteSwapOnPointerEnter : Component, IHoverListener
{
    public Image targetImage = null!;
    public Sprite? mouseOverSprite;

    private Sprite? _originalSprite;

    void IHoverListener.OnPointerEnter(PointerEvent e) => targetImage.Sprite = mouseOverSprite;

    void IHoverListener.OnPointerExit(PointerEvent e) => targetImage.Sprite = _originalSprite;

    protected override void OnCreate() => _originalSprite = targetImage.Sprite;
}

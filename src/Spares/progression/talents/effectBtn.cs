namespace kwb.UI;

/// <summary>Shrinks its node a little while it is pressed, also a mirrored one.</summary>
public sealed class effectBtn : Widget, IPressListener
{
    private const float Pressed = 0.9f;

    public void OnPointerDown(PointerEvent e) => ScaleTo(Pressed);

    public void OnPointerUp(PointerEvent e) => ScaleTo(1);

    private void ScaleTo(float scale) => Node.LocalScale = new(MathF.CopySign(scale, Node.LocalScale.X), scale);
}

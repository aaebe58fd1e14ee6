namespace kwb.UI;

/// <summary>Lets a tiled picture drift.</summary>
public sealed class BGEffect : Component
{
    public Image _image = null!;

    /// <summary>Per second.</summary>
    public Vector2 speed;

    protected override void OnFrame() => _image.Scroll += speed * Clock.Delta;
}

namespace kwb;

/// <summary>Washes a sprite or a whole figure with a colour for a tenth of a second.</summary>
public sealed class FlashSprite : Component
{
    private const float FlashTime = 0.1f;
    private const float FlashAmount = 0.6f;

    /// <summary>By default, what is on its own node.</summary>
    public Visual? sprite;

    private float timeLeft;

    public bool isFlashing { get; private set; }

    protected override void OnCreate() => sprite ??= Get<Visual>();

    protected override void OnEnable() => sprite?.Color = Color.White;

    protected override void OnDisable() => StopFlash();

    protected override void OnFrame()
    {
        if (isFlashing && (timeLeft -= Clock.Delta) <= 0)
            StopFlash();
    }

    public void Flash() => Flash(Color.White);

    /// <summary>Black means no flash.</summary>
    public void Flash(Color color)
    {
        if (sprite is null || isFlashing || !IsRunning || color == Color.Black)
            return;
        (isFlashing, timeLeft) = (true, FlashTime);
        Flash(sprite, color);
    }

    public static void Flash(Visual spriteRenderer, Color color) => spriteRenderer.Flash = color.WithAlpha(FlashAmount);

    public static void ResetFlash(Visual spriteRenderer) => spriteRenderer.Flash = Color.Clear;

    public void StopFlash()
    {
        if (isFlashing)
            ResetFlash(sprite!);
        isFlashing = false;
    }
}

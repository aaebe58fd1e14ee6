namespace kwb;

/// <summary>Washes a sprite or a whole figure with a colour for a tenth of a second.</summary>
public sealed class FlashSprite : Component
{
    private const float FlashTime = 0.1f;
    private const float FlashAmount = 0.6f;

    /// <summary>How much of the colour shows.</summary>
    public float amount = FlashAmount;

    /// <summary>Seconds after a flash in which there is no other.</summary>
    public float pause;

    /// <summary>By default, what is on its own node, and below if it is a group.</summary>
    public Visual? sprite;

    private float timeLeft;

    public bool isFlashing { get; private set; }

    protected override void OnCreate() => sprite ??= Get<SortGroup>() ?? Get<Visual>();

    protected override void OnEnable() => sprite?.Color = Color.White;

    protected override void OnDisable() => StopFlash();

    protected override void OnFrame()
    {
        timeLeft -= Clock.Delta;
        if (isFlashing && timeLeft <= 0)
            StopFlash();
    }

    public void Flash() => Flash(Color.White);

    /// <summary>Black means no flash.</summary>
    public void Flash(Color color)
    {
        if (sprite is null || isFlashing || timeLeft > -pause || !IsRunning || color == Color.Black)
            return;
        (isFlashing, timeLeft) = (true, FlashTime);
        Flash(sprite, color, amount);
    }

    public static void Flash(Visual spriteRenderer, Color color, float amount = FlashAmount) =>
        spriteRenderer.Flash = color.WithAlpha(amount);

    public static void ResetFlash(Visual spriteRenderer) => spriteRenderer.Flash = Color.Clear;

    public void StopFlash()
    {
        if (isFlashing)
            ResetFlash(sprite!);
        isFlashing = false;
    }
}

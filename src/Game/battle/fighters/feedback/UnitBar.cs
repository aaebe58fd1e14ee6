namespace kwb;

/// <summary>A bar in the world above a unit. Its first child is what shows.</summary>
public abstract class UnitBar : Component
{
    public const float FullWidth = 0.76f;
    public const float FillHeight = 0.1f;
    public SpriteRenderer fillBar = null!;
    public float maxWidth = FullWidth;
    public float maxValue;

    /// <summary>After a change.</summary>
    public float secondsShown = 2;

    protected float value;
    private float hideAt = float.PositiveInfinity;

    /// <summary>The clock that it hides by.</summary>
    protected abstract float Now { get; }

    protected override void OnFrame()
    {
        if (Now >= hideAt)
            ShowForAWhile(false);
    }

    protected void Fill(float newValue)
    {
        value = newValue;
        fillBar.Size = new Vector2(maxValue > 0 ? maxWidth * Maths.Clamp01(value / maxValue) : 0, FillHeight);
    }

    protected void ShowForAWhile(bool shown)
    {
        Node.Children[0].SetActive(shown);
        hideAt = shown ? Now + secondsShown : float.PositiveInfinity;
    }

    // Nothing in the game calls what follows.

    public bool IsShown => Node.Children[0].ActiveSelf;
}

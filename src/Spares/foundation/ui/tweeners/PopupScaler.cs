namespace kwb;

/// <summary>Grows evenly from nothing whenever it is enabled, in game time.</summary>
public sealed class PopupScaler : Component
{
    /// <summary>Seconds.</summary>
    public float duration = 0.3f;

    protected override void OnEnable() => Run(Grow());

    private IEnumerator<Wait> Grow()
    {
        for (float elapsed = 0; elapsed < duration; elapsed += Clock.Delta)
        {
            Node.LocalScale = new Vector2(elapsed / duration);
            yield return Wait.Frame;
        }
        Node.LocalScale = Vector2.One;
    }
}

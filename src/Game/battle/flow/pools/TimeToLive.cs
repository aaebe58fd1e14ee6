namespace kwb;

/// <summary>Hides its node a while after it is shown, which is how most pooled objects go back.</summary>
public sealed class TimeToLive : Component
{
    /// <summary>Seconds.</summary>
    public float lifetime;

    /// <summary>The countdown starts at <see cref="SetLifeTime"/> instead of on being shown.</summary>
    public bool callDeactivateWhenSetLifeTime;

    private Alarm? countdown;

    public void SetLifeTime(float value)
    {
        lifetime = value;
        if (callDeactivateWhenSetLifeTime)
            Refresh();
    }

    /// <summary>Restarts the countdown.</summary>
    public void Refresh()
    {
        countdown?.Restart(lifetime);
        countdown ??= Alarm.After(lifetime, Deactivate);
    }

    public void Deactivate() => Node.Hide();

    protected override void OnEnable()
    {
        if (!callDeactivateWhenSetLifeTime)
            Refresh();
    }

    protected override void OnDisable() => countdown?.Cancel();

    // Nothing in the game calls what follows.

    public float GetLifeTime() => lifetime;
}

namespace kwb;

/// <summary>A countdown in game time, shown as a fill, that calls back when it is up.</summary>
public sealed class TimeValid : Component
{
    public Image time = null!;

    private float currentTime,
        maxTime;
    private Action? callback;
    private bool isEnd;

    public void OnShow(float time, Action? callback) =>
        (currentTime, maxTime, this.callback, isEnd) = (time, time, callback, false);

    protected override void OnFrame()
    {
        if (isEnd)
            return;
        if (currentTime > 0)
        {
            currentTime -= Clock.Delta;
            time.Fill = currentTime / maxTime;
            return;
        }
        isEnd = true;
        callback?.Invoke();
    }
}

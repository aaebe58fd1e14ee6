namespace kwb;

/// <summary>The battle clock: the seconds of game time played, up to a limit.</summary>
public sealed class GameTimer : Component
{
    /// <summary>Posted when the last wave is over; it ends the battle with a victory.</summary>
    public const string TimeLimitNotification = "GameTimer.TimeLimitNotification";

    /// <summary>Seconds at which the clock stops.</summary>
    public float timeLimit = 24 * 60 * 60;
    public bool IsPlaying = true;
    public float timer;

    public static GameTimer SharedInstance => Scene.Sole<GameTimer>()!;

    public bool IsAtLimit => timer >= timeLimit;

    public void Stop() => IsPlaying = false;

    public string TimeToString() => TimeToString(timer);

    /// <summary>As "mm:ss".</summary>
    public string TimeToString(float time) => $"{Maths.Floor(time / 60):00}:{Maths.Floor(time % 60):00}";

    [RunShare("seconds")]
    private static RunShare Seconds() =>
        RunShare.Of(() => SharedInstance.timer, seconds => SharedInstance.timer = seconds);

    protected override void OnFrame()
    {
        if (IsPlaying && MapInitializer.instance.Init)
            timer = MathF.Min(timer + Clock.Delta, timeLimit);
    }

    // Nothing in the game calls what follows.

    public string TimeRemainingToString() => TimeToString(timeLimit - timer);
}

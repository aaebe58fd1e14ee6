namespace kwb;

/// <summary>
/// Ticks each unit twice a second, spread over the physics steps so that no step carries them all. It also keeps the
/// gate that stops a night from ending before its last enemies have set out.
/// </summary>
public sealed class SlowUpdateSystem : Component
{
    /// <summary>Seconds between two ticks of one unit.</summary>
    public const float SlowUpdateTime = 0.5f;

    private static bool is_nightMode => Battlefield.IsNight;

    /// <summary>The end-of-wave gate is open.</summary>
    [Transient]
    public bool AcceptCheckEndWave;
    public Signal onGateOpened = new();

    private readonly List<SlowUpdateMono>[] buckets =
    [
        .. Enumerable.Range(0, Maths.Round(SlowUpdateTime / Clock.StepDelta)).Select(_ => new List<SlowUpdateMono>()),
    ];
    private readonly List<SlowUpdateMono> tickBuffer = new(128);
    private int frameIndex;
    private float nightModeTimer;

    public static SlowUpdateSystem Instance => Scene.Sole<SlowUpdateSystem>()!;

    public void Register(SlowUpdateMono unit)
    {
        var emptiest = 0;
        for (var i = 1; i < buckets.Length; i++)
        {
            if (buckets[i].Count < buckets[emptiest].Count)
                emptiest = i;
        }
        buckets[emptiest].Add(unit);
        unit.updateBucket = emptiest;
    }

    public void Unregister(SlowUpdateMono unit)
    {
        if (unit.updateBucket >= 0)
            buckets[unit.updateBucket].RemoveSame(unit);
    }

    /// <summary>The gate opens after <paramref name="check_timer"/> seconds of game time.</summary>
    public void StartNightMode(float check_timer) => nightModeTimer = check_timer;

    public void StartDayMode() => AcceptCheckEndWave = false;

    protected override void OnStep()
    {
        frameIndex = (frameIndex + 1) % buckets.Length;
        // Copied, because a tick may show or hide other units.
        tickBuffer.Clear();
        tickBuffer.AddRange(buckets[frameIndex]);
        foreach (var unit in tickBuffer)
        {
            if (unit.IsDestroyed)
                continue;
            try
            {
                if (is_nightMode)
                    unit.OnUpdateNightMode();
                else
                    unit.OnUpdateDayMode();
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"Slow tick of {unit}");
            }
        }
    }

    protected override void OnFrame()
    {
        if (!is_nightMode || AcceptCheckEndWave)
            return;
        nightModeTimer -= Clock.Delta;
        if (nightModeTimer > 0)
            return;
        AcceptCheckEndWave = true;
        onGateOpened.Invoke();
    }
}

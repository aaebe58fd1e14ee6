namespace kwb;

/// <summary>Drops a heart at once, and then at intervals.</summary>
public sealed class DropHPOverTime : HeroEffect
{
    /// <summary>Seconds.</summary>
    public float timeToDrop;
    public Node hpPrefab = null!;

    protected override void OnFirstFrame()
    {
        Pool(hpPrefab, 30);
        Alarm.Every(0, timeToDrop, () => Take(hpPrefab, Position).Show(), owner: this);
    }
}

namespace kwb;

/// <summary>The battle's shared waits, and the traders that its trader screen offers.</summary>
public sealed class CacheConfig : SingletonMonoDontDestroy<CacheConfig>
{
    public List<Trader> avaliable_Traders = [];

    public static CacheConfig SharedInstance => Instance;

    public void SetupTraders() => avaliable_Traders.ForEach(trader => trader.Setup());

    protected override void OnCreate() => SetupTraders();

    [Template("Managers/CacheConfig")]
    private static Node Build()
    {
        var traders = DayTraders.Create();
        return new Node()
            .With([.. traders.Select(trader => new Node(trader.GetType().Name).With(trader))])
            .With(new CacheConfig { avaliable_Traders = traders });
    }

    // Nothing in the game calls what follows.

    /// <summary>
    /// A wait of game time, rounded half to even to a hundredth of a second. Waits are plain values, so there is
    /// nothing to store or clean up.
    /// </summary>
    public static Wait GetWait(float time) => Wait.Seconds(MathF.Round(time * 100f) / 100f);
}

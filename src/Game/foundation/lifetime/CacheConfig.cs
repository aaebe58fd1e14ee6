namespace kwb;

/// <summary>The battle's shared waits, and the traders that its trader screen offers.</summary>
public sealed partial class CacheConfig : SingletonMonoDontDestroy<CacheConfig>
{
    // TODO(battle/townmods): avaliable_Traders, filled by the template and set up at creation.

    public static CacheConfig SharedInstance => Instance;

    /// <summary>
    /// A wait of game time, rounded half to even to a hundredth of a second. Waits are plain values, so there is
    /// nothing to store or clean up.
    /// </summary>
    public static Wait GetWait(float time) => Wait.Seconds(MathF.Round(time * 100f) / 100f);

    [Template("Managers/CacheConfig")]
    private static Node Build() => new Node().With(new CacheConfig());
}

/*
 * Sets the contract for a source of rewarded videos: a caller starts it, loads an ad unit, asks
 * whether it is ready and shows it, and hears what came of that through the signals, not from
 * return values.
 */
namespace kwb;

/// <summary>What <see cref="AdsManager"/> needs of a source of rewarded videos.</summary>
public abstract class RewardedVideoService
{
    public readonly Signal<AdInfo> Loaded = new();
    public readonly Signal LoadFailed = new();
    public readonly Signal DisplayFailed = new();
    public readonly Signal<AdInfo> Displayed = new();
    public readonly Signal<AdInfo> Clicked = new();
    /// <summary>
    /// In StandInVideoService this comes after Rewarded, if the video was watched to its end.
    /// </summary>
    public readonly Signal Hidden = new();
    public readonly Signal Rewarded = new();
    public readonly Signal<AdInfo> RevenuePaid = new();

    public abstract void Initialize(string key, Action initialized);

    public abstract void Load(string unitId);

    public abstract bool IsReady(string unitId);

    public abstract void Show(string unitId);
}

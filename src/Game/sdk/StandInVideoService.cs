namespace kwb;

/// <summary>Stands in for an ad network: every ad loads at once, earns nothing, and is a <see cref="StandInVideoCard"/>.</summary>
public sealed class StandInVideoService : RewardedVideoService
{
    private AdInfo? loaded;

    public override void Initialize(string key, Action initialized) => initialized();

    public override void Load(string unitId) =>
        Loaded.Invoke(loaded = new AdInfo(unitId, "REWARDED", "standin", "", 0));

    public override bool IsReady(string unitId) => loaded?.UnitId == unitId;

    public override void Show(string unitId)
    {
        if (loaded is not { } ad)
        {
            DisplayFailed.Invoke();
            return;
        }
        loaded = null;
        StandInVideoCard.Play(
            shown: () => Displayed.Invoke(ad),
            watched: () =>
            {
                RevenuePaid.Invoke(ad);
                Rewarded.Invoke();
            },
            closed: Hidden.Invoke
        );
    }
}

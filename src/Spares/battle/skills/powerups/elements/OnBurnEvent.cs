namespace kwb;

/// <summary>Passes on every burn inflicted.</summary>
public sealed class OnBurnEvent : HeroEffect
{
    public Signal onBurn = new();

    protected override void OnFirstFrame() => When(BurnSystem.InflictBurnEvent, (_, _) => onBurn.Invoke());
}

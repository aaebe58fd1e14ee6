namespace kwb.PowerupSystems;

/// <summary>Every kill adds to the reload bonus, until the next reload.</summary>
public sealed class ReloadRateUpOnKill : HeroEffect
{
    public float bonusPerStack;

    private int _stacks;

    protected override void OnFirstFrame()
    {
        WhenHeroKills(_ => Stack(1));
        Hero.ammo.OnReload.Add(() => Stack(-_stacks), this);
    }

    private void Stack(int count)
    {
        _stacks += count;
        Boost(StatType.ReloadRate, count * bonusPerStack);
    }
}

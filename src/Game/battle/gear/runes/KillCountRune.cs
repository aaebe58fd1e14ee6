/*
 * Counts the hero's kills in the rune's kept record, and on reaching killThreshold sets the count
 * back to zero before it calls Reward.
 */
namespace kwb.RuneSystem;

/// <summary>Rewards every so many kills of the hero.</summary>
public abstract class KillCountRune : Rune
{
    public int baseKillThreshold;

    protected virtual int killThreshold => baseKillThreshold;

    protected abstract void Reward();

    protected override void Init() => WhenHeroKills(OnKill);

    private void OnKill(AIComponent _)
    {
        if (++Gathered.kills < killThreshold)
            return;
        Gathered.kills = 0;
        Reward();
    }
}

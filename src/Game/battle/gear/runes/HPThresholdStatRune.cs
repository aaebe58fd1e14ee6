namespace kwb.RuneSystem;

/// <summary>Buffs the hero's stats while the hit points are above, or below, a share of the maximum.</summary>
public class HPThresholdStatRune : Rune
{
    public StatChange[] statChanges = [];

    /// <summary>A share of the maximum; exactly at it, the buff is off.</summary>
    public float hpThreadhold;
    public bool isGreater = true;

    private bool statsActive;

    protected override void Init()
    {
        Listen(playerHealth.onHealthChange, OnHpChange);
        SetStatsActive(isGreater);
    }

    private void OnHpChange(float _)
    {
        var health = player.playerHealth;
        var threshold = health.maxHP * hpThreadhold;
        SetStatsActive(isGreater ? health.HP > threshold : health.HP < threshold);
    }

    private void SetStatsActive(bool active)
    {
        if (active == statsActive)
            return;
        statsActive = active;
        Add(StatLayer.Buff, statChanges, active ? level : -level);
    }
}

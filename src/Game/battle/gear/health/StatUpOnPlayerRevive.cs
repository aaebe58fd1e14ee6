namespace kwb.Equipment;

/// <summary>A bonus for every revival, of which each morning's rise is one.</summary>
public class StatUpOnPlayerRevive : Rune
{
    /// <summary>The bonuses are cleared at nightfall.</summary>
    public bool reset_on_newwave;
    public StatChange[] statChanges = [];

    private int count_apply;

    protected override void Init()
    {
        Listen(playerHealth.onRevive, OnRevive);
        if (reset_on_newwave)
            WhenNightFalls(ResetStats);
    }

    private void OnRevive(bool _) => ApplyStats(1);

    private void ResetStats() => ApplyStats(-count_apply);

    private void ApplyStats(int times)
    {
        count_apply += times;
        foreach (var change in statChanges)
        {
            if (change.type == StatType.BulletDamage)
                Bonus.AddPlayerATKBonus(change.value * times);
            else
                Add(StatLayer.Equipment, change.type, change.value * times);
        }
    }
}

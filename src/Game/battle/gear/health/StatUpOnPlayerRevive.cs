namespace kwb.Equipment;

/// <summary>A bonus for every revival, of which each morning's rise is one.</summary>
public class StatUpOnPlayerRevive : Rune
{
    /// <summary>The bonuses are cleared at nightfall.</summary>
    public bool reset_on_newwave;
    public StatChange[] statChanges = [];

    protected override void Init()
    {
        Listen(playerHealth.onRevive, OnRevive);
        if (reset_on_newwave)
            WhenNightFalls(ResetStats);
    }

    // The growth stays on record for when the item is put on again.
    protected override void OnDetach() => ApplyGrowth(-Gathered.steps);

    protected override void ApplyGrowth(int times)
    {
        foreach (var change in statChanges)
        {
            if (change.type == StatType.BulletDamage)
                Bonus.AddPlayerATKBonus(change.value * times);
            else
                Add(StatLayer.Equipment, change.type, change.value * times);
        }
    }

    private void OnRevive(bool is_night_mod)
    {
        // Coming back to a morning is no new one.
        if (is_night_mod || LevelManager.Current.IsWaveNew)
            Grow();
    }

    private void ResetStats() => Grow(-Gathered.steps);
}

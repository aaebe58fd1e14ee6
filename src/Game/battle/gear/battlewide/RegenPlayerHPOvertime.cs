namespace kwb;

/// <summary>The hero regenerates steadily.</summary>
public class RegenPlayerHPOvertime : Rune
{
    /// <summary>Seconds between heals.</summary>
    public float timeToRegen;

    /// <summary>A share of the maximum.</summary>
    public float regenRate;

    protected override void Init() => Repeat(timeToRegen, RegenHP);

    private void RegenHP()
    {
        if (playerHealth.isDead)
            return;
        var amount = playerHealth.maxHP * regenRate;
        playerHealth.HealingHP((int)amount);
        DamagePopupFactory.ShowHealing(Position, amount * stats[StatType.RegenHP_Bonus].Modify(0));
    }
}

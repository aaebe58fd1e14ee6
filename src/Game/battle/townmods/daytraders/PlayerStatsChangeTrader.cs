/*
 * Adds statChanges to the hero on purchase or after a reload, and subtracts them when the wave is
 * won or refunded. Trader.End runs one of those two, and only while the service is active.
 */
namespace kwb;

/// <summary>Strengthens the hero for one wave.</summary>
public sealed class PlayerStatsChangeTrader : Trader
{
    public StatChange[] statChanges = [];

    public override string GetDescription() => LOCHelper.GetLOCText("INGAME_TRADER_SHERIFF_FEVER_DESCRIPTION");

    protected override void ApplyOnThisWave() => Change(1);

    protected override void ActionOnNewWaveDailyMod() => Change(-1);

    protected override void OnRefund() => Change(-1);

    /// <summary>
    /// The sign is 1 to give and -1 to take back: 0.5 goes in as 0.5 and out as -0.5, so
    /// statChanges must stay the same in between.
    /// </summary>
    private void Change(int sign)
    {
        var hero = Town.Game.hero;
        hero.CountPowerUpPicture(sign);
        foreach (var change in statChanges)
        {
            var amount = sign * change.value;
            if (change.type == StatType.BulletDamage)
            {
                Town.Bonus.AddPlayerATKBonus(amount);
                continue;
            }
            hero.stats[change.type].AddBuffBonus(amount);
            if (change.isFlatMod)
                hero.stats[change.type].AddFlatBonus(amount);
            if (change.type == StatType.MaxHP)
                hero.playerHealth.maxHP = hero.GetMaxHP();
        }
    }
}

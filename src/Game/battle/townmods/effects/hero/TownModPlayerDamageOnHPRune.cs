/*
 * Checks the hero's health at the start and at each change, and switches a damage bonus on or off.
 */
namespace kwb.RuneSystem;

/// <summary>The hero deals X % more damage while more than Y % of his health is gone.</summary>
public sealed class TownModPlayerDamageOnHPRune : TownModRune
{
    private float dmgUp,
        hpThreshHold;
    private bool statsActive;

    protected override void Init(float x, float y)
    {
        (dmgUp, hpThreshHold) = (x / 100, 1 - y / 100);
        Listen(player.playerHealth.onHealthChange, _ => OnHpChange());
        OnHpChange();
        Undo(() => SetStatsActive(false));
    }

    /// <summary>
    /// With Y = 30 and 100 maximum health, 69 qualifies but 70 does not.
    /// </summary>
    private void OnHpChange() => SetStatsActive(player.playerHealth.HP < player.playerHealth.maxHP * hpThreshHold);

    private void SetStatsActive(bool active)
    {
        // Only a switch touches the stat, or repeated health changes would stack the bonus.
        if (active != statsActive)
            player.stats[StatType.BulletDamage].AddBuffBonus(active ? dmgUp : -dmgUp);
        statsActive = active;
    }
}

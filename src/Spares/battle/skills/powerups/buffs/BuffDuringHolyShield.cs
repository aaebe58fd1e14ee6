/*
 * Gives two stat boosts when the shield comes up and takes the same amounts back when it prevents
 * damage.
 */
namespace kwb;

/// <summary>Bonuses that last from the shield's rise to its break.</summary>
public sealed class BuffDuringHolyShield : HeroEffect
{
    public float reloadRateMulti;
    public float movespeedMulti;

    protected override void OnFirstFrame()
    {
        if (Hero.Node.GetInChildren<PreventDamage>(includeInactive: true) is not { } holyShield)
            return;
        holyShield.OnCooldownDone.Add(Activate, this);
        holyShield.OnDamagePrevented.Add(Deactivate, this);
        // A shield that is already up will not announce a finished cool-down now, so its bonus
        // starts here.
        if (holyShield.IsIntact)
            Activate();
    }

    private void Activate() => Add(1);

    private void Deactivate() => Add(-1);

    private void Add(int sign)
    {
        Boost(StatType.ReloadRate, sign * reloadRateMulti);
        Boost(StatType.MoveSpeed, sign * movespeedMulti);
    }
}

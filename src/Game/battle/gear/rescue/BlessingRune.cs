namespace kwb.RuneSystem;

/// <summary>The hero starts with the holy shield, which rises again some time after it broke.</summary>
public class BlessingRune : Rune
{
    private const float Delay = 0.1f;

    public Powerup holyShieldPowerup = null!;

    /// <summary>Seconds.</summary>
    public float cdrPerLevel;

    protected override void Init() => After(Delay, Bless);

    private void Bless()
    {
        holyShieldPowerup.ApplyAndNotify(player.Node);
        PowerupGenerator.Instance?.RemoveFromPool(holyShieldPowerup);
        if (player.Node.GetInChildren<PreventDamage>(includeInactive: true) is not { } shield)
            return;
        Own(shield.Node);
        shield.cooldownTime -= cdrPerLevel * level;
        shield.OnUpdatePlayer(player);
        Listen(shield.OnDamagePrevented, () => After(shield.cooldownTime, Raise));
        Raise();

        // Something else may keep the hero from harm just then.
        void Raise() =>
            shield.ApplyInvincibility(rose =>
            {
                if (!rose)
                    After(1, Raise);
            });
    }
}

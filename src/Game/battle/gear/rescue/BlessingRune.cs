namespace kwb.RuneSystem;

/// <summary>The hero starts with the holy shield, which also comes back sooner.</summary>
public class BlessingRune : Rune
{
    private const float Delay = 0.1f;

    public Powerup holyShieldPowerup = null!;

    /// <summary>Seconds.</summary>
    public float cdrPerLevel;

    protected override void Init() => Begin(WaitToApplyCR());

    private IEnumerator<Wait> WaitToApplyCR()
    {
        yield return Wait.Seconds(Delay);
        holyShieldPowerup.ApplyAndNotify(player.Node);
        PowerupGenerator.Instance?.RemoveFromPool(holyShieldPowerup);
        player.Node.GetInChildren<PreventDamage>(includeInactive: true)?.cooldownTime -= cdrPerLevel * level;
    }
}

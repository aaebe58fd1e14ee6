/*
 * Listens for the hero's hurts and answers one with a Pulse, which calls Strike for the enemies it
 * reaches. From then on isActive turns further hurts away, until the alarm set by After clears it.
 */
namespace kwb.Equipment;

/// <summary>A hurt hero answers with a damaging pulse, whose kills are nobody's.</summary>
public class GainRadiationRingOnDamage : Rune
{
    private const float KnockbackSeconds = 0.2f;

    public float radius = 3;

    /// <summary>Seconds, before the reload stat.</summary>
    public float cooldown = 3;
    public bool isKnockback;
    public Node radiatorRingObject = null!;

    /// <summary>A multiple of the hero's attack.</summary>
    public float damageMultiple = 10;

    /// <summary>Units.</summary>
    public float knockbackForce = 1;

    private bool isActive;

    protected override void Init()
    {
        radiatorRingObject.Hide();
        Supersedes<GainRadiationRingOnDamage>(GearId.GlowstoneMail);
        Listen(playerHealth.onHurt, ActiveRadiatorRing);
    }

    private void ActiveRadiatorRing(float _)
    {
        if (isActive)
            return;
        // Set before the pulse, so that a hurt arising from the pulse itself cannot start a second
        // one.
        isActive = true;
        Pulse(radiatorRingObject, Sized(radius), Strike);
        // The reload stat is read now, so a change to it during the wait counts only from the next
        // pulse.
        After(stats[StatType.ReloadRate].ModifyMultiplier(cooldown), () => isActive = false);
    }

    private void Strike(AIComponent enemy)
    {
        // Hurt takes the loss as a negative number, hence the minus.
        enemy.enemyHealth.Hurt(-Attack(damageMultiple) * player.radiationBuffDamage);
        if (isKnockback)
            enemy.KnockBack(enemy.Position + Position.DirectionTo(enemy.Position) * knockbackForce, KnockbackSeconds);
    }
}

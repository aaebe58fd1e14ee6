namespace kwb.RuneSystem;

/// <summary>Burns and freezes make the hero invincible for a moment.</summary>
public class ElementalShieldRune : ElementalRune
{
    private PlayerFlasher playerFlasher => player.Node.Require<PlayerFlasher>();

    protected override void ActivateBonus()
    {
        playerHealth.isInvincible.Flip();
        playerFlasher.Flash();
    }

    protected override void DeactivateBonus()
    {
        playerHealth.isInvincible.UnFlip();
        playerFlasher.StopFlash();
    }
}

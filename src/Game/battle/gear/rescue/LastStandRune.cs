namespace kwb.RuneSystem;

/// <summary>Once, makes the hero invincible for a while at the last hit point.</summary>
public class LastStandRune : Rune
{
    public float invulnDurationPerLevel;
    public Node knockbackObj = null!;

    private bool active;

    protected override void Init() => Listen(playerHealth.onHealthChange, OnHealthChange);

    private void OnHealthChange(float hp)
    {
        if (hp == 1 && !active)
            Begin(InvulnCR());
    }

    private IEnumerator<Wait> InvulnCR()
    {
        var playerFlasher = player.Node.Require<PlayerFlasher>();
        active = true;
        playerHealth.isInvincible.Flip();
        playerFlasher.Flash();
        knockbackObj.Show();
        yield return Wait.Seconds(invulnDurationPerLevel * level);
        playerHealth.isInvincible.UnFlip();
        playerFlasher.StopFlash();
        Node.Destroy();
    }
}

namespace kwb.RuneSystem;

/// <summary>Once, stops the battle at the hero's last hit point and heals.</summary>
public class SecondWindRune : Rune
{
    public int amountHealed;
    public Node knockbackObj = null!;

    /// <summary>Must play in real time: the game is paused until it is spent.</summary>
    public Particles particleFX = null!;

    private bool isUsed;

    protected override void Init() => Listen(playerHealth.onHealthChange, OnHealthChange);

    private void OnHealthChange(float hp)
    {
        if (hp == 1 && !isUsed)
            Begin(HealAnimationCR());
    }

    private IEnumerator<Wait> HealAnimationCR()
    {
        isUsed = true;
        playerHealth.isInvincible.Flip();
        PauseController.SharedInstance.Hold(this);
        yield return Wait.RealSeconds(0.3f);
        knockbackObj.Show();
        particleFX.Play();
        yield return Wait.Until(() => !particleFX.IsPlaying || !particleFX.IsRunning);
        playerHealth.HealingHP(amountHealed);
        PauseController.SharedInstance.Release(this);
        yield return Wait.Seconds(0.1f);
        playerHealth.isInvincible.UnFlip();
        Node.Destroy();
    }
}

namespace kwb.RuneSystem;

/// <summary>Once in a battle, stops the battle at the hero's last hit point and heals.</summary>
public class SecondWindRune : RescueRune
{
    public int amountHealed;

    /// <summary>The same as a share of the maximum.</summary>
    public float shareHealed;

    /// <summary>Must play in real time: the game is paused until it is spent.</summary>
    public Particles particleFX = null!;

    protected override IEnumerator<Wait> Rescue()
    {
        PauseController.SharedInstance.Hold(this);
        yield return Wait.RealSeconds(0.3f);
        knockbackObj.Show();
        particleFX.Play();
        yield return Wait.Until(() => !particleFX.IsPlaying || !particleFX.IsRunning);
        playerHealth.HealingHP(amountHealed + (int)(shareHealed * playerHealth.maxHP));
        PauseController.SharedInstance.Release(this);
        yield return Wait.Seconds(0.1f);
    }
}

namespace kwb.RuneSystem;

/// <summary>At the hero's last hit point, summons die in its place: one a hit, as many in a battle as the rune's level.</summary>
public class GuardianRune : Rune
{
    public const string SummonDestroyedNotification = "GuardianRune.SummonDestroyedNotification";

    private const float GuardDelay = 0.1f;

    public Node summonDeathFXObj = null!;
    public Node knockbackObj = null!;

    private bool active;
    private int counter;
    private Alarm? guardStart;
    private bool holdsInvincibility;

    public int cap => level;

    protected override void Init()
    {
        Listen(playerHealth.onHealthChange, OnHealthChange);
        Listen(playerHealth.onDamagePrevented, OnPreventDamage);
    }

    private void OnHealthChange(float hp)
    {
        if (counter >= cap)
            return;
        if (hp != 1)
            StandDown();
        else if (!active && Scene.Find<Summon>() is not null)
        {
            active = true;
            guardStart = After(GuardDelay, Guard);
        }
    }

    private void Guard()
    {
        holdsInvincibility = true;
        playerHealth.isInvincible.Flip();
    }

    private void StandDown()
    {
        guardStart?.Cancel();
        if (holdsInvincibility)
            playerHealth.isInvincible.UnFlip();
        active = holdsInvincibility = false;
    }

    private void OnPreventDamage()
    {
        // A hit that something else would have stopped costs nothing.
        if (!holdsInvincibility || playerHealth.isInvincible.flips != 1)
            return;
        if (++counter <= cap && Scene.FindAll<Summon>() is { Count: > 0 } summons)
            Begin(KillSummonCR(Chance.Pick(summons)));
        else
            KillPlayer();
    }

    private void KillPlayer()
    {
        StandDown();
        playerHealth.AutoKill();
    }

    private IEnumerator<Wait> KillSummonCR(Summon summon)
    {
        PauseController.SharedInstance.Hold(this);
        yield return Wait.RealSeconds(0.3f);
        summonDeathFXObj.Position = summon.Position;
        summonDeathFXObj.Show();
        summon.Node.Destroy();
        yield return Wait.RealSeconds(0.4f);
        summonDeathFXObj.Hide();
        yield return Wait.RealSeconds(0.3f);
        knockbackObj.Show();
        PauseController.SharedInstance.Release(this);
        this.PostNotification(SummonDestroyedNotification);
    }
}

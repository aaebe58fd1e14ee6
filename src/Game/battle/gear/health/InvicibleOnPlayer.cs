namespace kwb.Equipment;

/// <summary>Any change of the hero's health, also a heal, makes it invincible for a moment.</summary>
public class InvicibleOnPlayer : Rune
{
    /// <summary>Seconds.</summary>
    public float duration;

    /// <summary>Seconds from one start to the next.</summary>
    public float timerCoolDown;
    public Node vfxInvicible = null!;

    private Alarm? coolDown;
    private bool isUp;

    protected override void Init()
    {
        Listen(playerHealth.onHealthChange, OnDamage);
        vfxInvicible.Hide();
    }

    protected override void OnDetach() => Lift();

    private void OnDamage(float _)
    {
        if (coolDown is { IsPending: true })
            return;
        coolDown = After(timerCoolDown, static () => { });
        isUp = true;
        playerHealth.isInvincible.Flip();
        vfxInvicible.Show();
        After(duration, Lift);
    }

    private void Lift()
    {
        if (!isUp)
            return;
        isUp = false;
        playerHealth.isInvincible.UnFlip();
        vfxInvicible.Hide();
    }
}

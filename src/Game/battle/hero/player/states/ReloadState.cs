/*
 * Enter starts the Refill routine, which shows the bar, waits briefly, fills the magazine and
 * moves on to ShootingState. Firing can cut this short while rounds are left, and so can an ammo
 * change while fire is held. A closing action lock stops the routine first.
 */
namespace kwb.Player;

/// <summary>Refills the magazine. It takes only a moment: the wait between volleys is in the gun's own timer.</summary>
public class ReloadState : PlayerState
{
    private const float ReloadSeconds = 0.01f;

    private Routine? reloading;

    public override void Enter()
    {
        base.Enter();
        if (reloading is not { IsRunning: true })
            Reload();
        gun.SetAnimationTrigger(ANIM_FIELD.Reload);
        if (gun.Kind.Reload is { } sound)
            this.StartDelayMethod(0.5f, () => AudioManager.Instance.PlaySound(sound));
    }

    public override void Exit()
    {
        base.Exit();
        gun.SetAnimationTrigger(ANIM_FIELD.Still);
    }

    public override void Reload()
    {
        // Enter leaves a running refill alone, whereas a direct call starts its wait again.
        reloading?.Stop();
        reloading = Run(Refill());
    }

    protected override void OnFire()
    {
        if (PauseController.isPaused || ammo.outOfAmmo)
            return;
        reloading?.Stop();
        owner.ChangeState<ShootingState>();
    }

    protected override void OnAmmoChanged()
    {
        if (!ammo.outOfAmmo && Input.Fire.IsHeld)
            owner.ChangeState<ShootingState>();
    }

    protected override void OnDisableAction(object? sender, bool disabled)
    {
        // Stopped before the switch, so that the refill cannot end by moving the hero from
        // DisabledState to ShootingState.
        if (disabled)
            reloading?.Stop();
        base.OnDisableAction(sender, disabled);
    }

    private IEnumerator<Wait> Refill()
    {
        var (bar, duration) = (owner.ammoReloadBar, GunUtility.GetReloadDuration(gun));
        bar.Node.Show();
        bar.OnMaxValueChanged(duration);
        // The bar opens almost full: a duration of 2 gives 1.99 out of 2, matching the 0.01
        // seconds waited below.
        bar.OnValueChanged(duration - ReloadSeconds);
        try
        {
            yield return Wait.Seconds(ReloadSeconds);
        }
        finally
        {
            bar.Node.Hide();
        }
        ammo.Reload();
        owner.ChangeState<ShootingState>();
    }
}

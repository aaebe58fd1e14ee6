namespace kwb.Player;

/// <summary>The hero's usual state: the gun fires by itself.</summary>
public class ShootingState : PlayerState
{
    private Routine? pendingReload;

    public override void Enter()
    {
        base.Enter();
        gun.StartShooting();
    }

    public override void Exit()
    {
        base.Exit();
        pendingReload?.Stop();
        gun.StopShooting();
    }

    /// <summary>Reloads once the shot is over. No input is bound to it: the gun fires by itself.</summary>
    public void OnCancelFire()
    {
        if (pendingReload is not { IsRunning: true })
            pendingReload = Run(ReloadAfterShot());
    }

    protected override void OnReloadAsked() => owner.ChangeState<ReloadState>();

    protected override void OnAmmoChanged()
    {
        if (ammo.outOfAmmo)
            OnCancelFire();
    }

    private IEnumerator<Wait> ReloadAfterShot()
    {
        while (!gun.shotReady)
            yield return Wait.EndOfFrame;
        owner.ChangeState<ReloadState>();
    }
}

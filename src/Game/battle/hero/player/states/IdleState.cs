namespace kwb.Player;

/// <summary>The one frame between the hero's arrival or revival and its gun starting.</summary>
public class IdleState : PlayerState
{
    public override void Enter()
    {
        base.Enter();
        Run(StartShootingSoon());
    }

    protected override void OnFire()
    {
        if (PauseController.isPaused)
            return;
        if (ammo.outOfAmmo)
            owner.ChangeState<ReloadState>();
        else
            owner.ChangeState<ShootingState>();
    }

    protected override void OnReloadAsked()
    {
        if (!PauseController.isPaused && !ammo.fullOnAmmo)
            owner.ChangeState<ReloadState>();
    }

    protected override void OnAmmoChanged()
    {
        if (ammo.outOfAmmo)
            owner.ChangeState<ReloadState>();
    }

    private IEnumerator<Wait> StartShootingSoon()
    {
        yield return Wait.Frame;
        // The gun refuses to start before the map is placed, and nothing would ask it again.
        yield return Wait.Until(static () => MapInitializer.instance is { Init: true });
        owner.ChangeState<ShootingState>();
    }
}

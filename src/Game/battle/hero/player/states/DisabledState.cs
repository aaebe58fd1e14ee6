namespace kwb.Player;

/// <summary>The hero is dead or held, and does nothing until its action lock is released.</summary>
public class DisabledState : PlayerState
{
    protected override void OnDisableAction(object? sender, bool disabled)
    {
        if (disabled)
            return;
        if (ammo.outOfAmmo)
            owner.ChangeState<ReloadState>();
        else if (Input.Fire.IsHeld)
            owner.ChangeState<ShootingState>();
        else
            owner.ChangeState<IdleState>();
    }
}

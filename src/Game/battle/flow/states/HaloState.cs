namespace kwb.Core;

/// <summary>The hero takes the finished halo.</summary>
public sealed class HaloState : PickupMenuState
{
    public Powerup? _currPowerup;

    public void OnTakeClick()
    {
        _currPowerup?.ApplyAndNotify(owner.player);
        this.StartDelayMethodRealTime(Linger, owner.ChangeState<CombatState>);
    }
}

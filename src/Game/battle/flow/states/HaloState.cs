namespace kwb.Core;

/// <summary>The hero takes the finished halo.</summary>
public sealed class HaloState : PickupMenuState
{
    public Powerup? _currPowerup;

    // Nothing in the game calls what follows.

    public void OnTakeClick()
    {
        _currPowerup?.ApplyAndNotify(owner.player);
        this.StartDelayMethodRealTime(Linger, owner.ChangeState<CombatState>);
    }
}

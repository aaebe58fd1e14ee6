namespace kwb.Core;

/// <summary>The hero takes or leaves a chest's power-up.</summary>
public sealed class ChestState : PickupMenuState
{
    public Powerup? _currPowerup;

    // Nothing in the game calls what follows.

    public void OnTakeClick(object? sender, EventArgs? args)
    {
        _currPowerup?.ApplyAndNotify(owner.player);
        OnLeaveClick(sender, args);
    }

    public void OnLeaveClick(object? sender, EventArgs? args) => this.StartDelayMethodRealTime(Linger, ReturnToBattle);
}

namespace kwb.Core;

/// <summary>
/// Holds the battle while the menu of something that the hero picked up is open. Without a menu, the battle goes
/// straight on.
/// </summary>
public abstract class PickupMenuState : GameState
{
    /// <summary>Real seconds between a choice and the battle going on.</summary>
    protected const float Linger = 0.5f;

    public Panel? menu;

    public override void Enter()
    {
        Pauser.Hold(this);
        Audio.SetLowPassFilter(true);
        // No state can be changed from inside a change.
        if (menu is null)
            this.StartDelayMethodRealTime(Clock.StepDelta, owner.ChangeState<CombatState>);
        else
            menu.Show();
    }

    public override void Exit()
    {
        menu?.Hide();
        Pauser.Release(this);
        Audio.SetLowPassFilter(false);
    }
}

namespace kwb.Core;

/// <summary>A state of the battle. It lives on the controller's node, from its first use to the end of the scene.</summary>
public abstract class GameState : State
{
    protected GameController owner => field ??= Node.GetInParents<GameController>()!;

    protected static LevelManager Level => LevelManager.Current;
    protected static PauseController Pauser => PauseController.SharedInstance;
    protected static AudioManager Audio => AudioManager.Instance;

    // Nothing in the game calls what follows.

    /// <summary>Leaves a menu whose choice may have cost the hero its life.</summary>
    protected void ReturnToBattle()
    {
        if (owner.playerHealth.isDead)
            owner.ChangeState<PlayerDeadState>();
        else
            owner.ChangeState<CombatState>();
    }
}

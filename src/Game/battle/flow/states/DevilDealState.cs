namespace kwb.Core;

/// <summary>The hero strikes a deal, which may cost its life, or walks away.</summary>
public sealed class DevilDealState : PickupMenuState
{
    // Nothing in the game calls what follows.

    public void OnConfirm(object? sender, SkillData e)
    {
        e.ApplyAndNotify(owner.player);
        ReturnToBattle();
    }

    public void OnLeave() => owner.ChangeState<CombatState>();
}

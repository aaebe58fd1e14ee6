/*
 * Listens for the freeze event and passes each frozen node with an enemy tag to the burn system.
 */
namespace kwb;

/// <summary>Sets fire to every enemy that is frozen.</summary>
public class BurnOnFreeze : Component
{
    public int burnDamage;

    protected override void OnFirstFrame() => this.AddObserver(OnFreeze, FreezeSystem.InflictFreezeEvent);

    /// <summary>
    /// Only destruction ends the subscription; disabling the component does not.
    /// </summary>
    protected override void OnDestroy() => this.RemoveObserver(OnFreeze, FreezeSystem.InflictFreezeEvent);

    private void OnFreeze(object? sender, object? frozen)
    {
        if (frozen is Node unit && unit.Tag.Contains(GAME_TAGE.Enemy))
            BurnSystem.SharedInstance.Burn(unit, burnDamage, BurnSystem.UsualInterval);
    }
}

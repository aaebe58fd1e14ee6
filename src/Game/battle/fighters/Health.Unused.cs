/*
 * Puts listeners on the death and hurt signals and remembers each, so that it can be taken off
 * later.
 */
namespace kwb;

public sealed partial class Health
{
    private Action<float>? onHurtAction;

    public void AddSpawnGold(Action callback)
    {
        // The first callback holds until RemoveDeadAction, which also runs on disable, clears the
        // field.
        if (spawnGoldAction is null)
            onDeath.Add(spawnGoldAction = callback);
    }

    public void AddHurtAction(Action<float> callback) => onHurt.Add(onHurtAction = callback);

    public void RemoveHurtAction()
    {
        if (onHurtAction is not null)
            onHurt.Remove(onHurtAction);
        onHurtAction = null;
    }
}

namespace kwb;

/// <summary>The row of status icons above an enemy.</summary>
public sealed class BuffDebuffStatusControl : Component
{
    public List<BuffDebuffStatus> listBuffDebuff = [];

    public void OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff type, int stack)
    {
        foreach (var icon in listBuffDebuff)
        {
            if (icon._buffType == type)
                icon.SetStack(stack);
        }
    }

    public void OnClearAllBuffDebuff() => listBuffDebuff.ForEach(static icon => icon.SetStack(0));

    // Nothing in the game calls what follows.

    public void OnClearBuffDebuff(BuffDebuffStatus.BuffDebuff type) => OnReceiveBuffDebuff(type, 0);
}

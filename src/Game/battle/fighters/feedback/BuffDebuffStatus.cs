namespace kwb;

/// <summary>The icon of one status effect on an enemy, with its count of stacks.</summary>
public sealed class BuffDebuffStatus : Component
{
    public enum BuffDebuff
    {
        NONE,
        CHILL,
        SILVER_MARK,
        PLAGUE,
    }

    public BuffDebuff _buffType = BuffDebuff.CHILL;
    public WorldText _stackNum = null!;

    public void SetStack(int stack)
    {
        Node.SetActive(stack != 0);
        if (stack != 0)
            _stackNum.Text = $"{stack}";
    }
}

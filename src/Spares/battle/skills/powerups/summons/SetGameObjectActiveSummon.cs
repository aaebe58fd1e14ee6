namespace kwb;

/// <summary>A summon whose attack is a node that it shows.</summary>
public sealed class SetGameObjectActiveSummon : AttackingSummon
{
    public Node attackObj = null!;

    protected override bool Attack()
    {
        attackObj.Show();
        return true;
    }
}

namespace kwb.RuneSystem;

/// <summary>
/// Once in a battle, a blow that would fell the hero leaves him a last hit point, and then something comes to his rescue.
/// </summary>
public abstract class RescueRune : Rune
{
    public Node knockbackObj = null!;

    /// <summary>The hero cannot be hurt while it runs.</summary>
    protected abstract IEnumerator<Wait> Rescue();

    protected override void Init() => Join(player.lastStands, Stand);

    private bool Stand()
    {
        if (Gathered.steps > 0)
            return false;
        Gathered.steps++;
        Begin(Protected());
        return true;
    }

    private IEnumerator<Wait> Protected()
    {
        var health = playerHealth;
        health.isInvincible.Flip();
        using var vulnerable = new Undo(health.isInvincible.UnFlip);
        var steps = Rescue();
        while (steps.MoveNext())
            yield return steps.Current;
    }
}

namespace kwb;

/// <summary>The arrow before a boss's charge: it grows, and keeps its tip on the hero.</summary>
public sealed class ArrowSkillBoss : Component
{
    private const float GrowTime = 1;

    [Transient]
    public Vector2 direction;

    protected override void OnEnable() => Run(Grow());

    protected override void OnFrame() => Node.Up = direction = Position.DirectionTo(Battlefield.Hero.Position);

    private IEnumerator<Wait> Grow()
    {
        yield return SkillCast.Over(GrowTime, t => Node.LocalScale = new Vector2(t));
    }
}

/*
 * Checks a shot's position in two independent ways. DetectLimit answers on request, through
 * Projectile.DetectLimitMap, with a code for the edge crossed. OnStep raises impactLimitRange
 * while the shot is outside the widened fence, and DisableBulletSkill, subscribed on the first
 * frame, then hides shots of listed skills.
 */
namespace kwb;

/// <summary>Tells on which side a projectile has left the playing area, and removes listed enemy shots that leave it.</summary>
public class ProjectileLimit : Component
{
    public const int Inside = 0;
    public const int BeyondTop = 1;
    public const int BeyondBottom = 2;
    public const int BeyondLeft = 3;
    public const int BeyondRight = 4;

    private const float Margin = 0.5f;

    public Projectile? projectile;

    /// <summary>The enemy skills whose projectiles vanish past the limits.</summary>
    public List<int> idSkillDisable = [];

    /// <summary>Raised at every step outside the arena.</summary>
    public Signal impactLimitRange = new();

    public int DetectLimit()
    {
        var (arena, screen) = (Fence.Area ?? default, Battlefield.Screen);
        // The first check wins at a corner: past both left and top gives 3 on vertical and square
        // maps, 1 on others.
        return SelectedMap.Stage.stageType switch
        {
            MapType.vertical => FirstOf(Sideways(arena), Upright(screen)),
            MapType.square => FirstOf(Sideways(arena), Upright(arena)),
            _ => FirstOf(Upright(screen), Sideways(screen)),
        };
    }

    public void DisableBulletSkill()
    {
        // Projectile clears enemySkill when disabled, so a reused shot without a skill stays.
        if (projectile?.enemySkill is { } skill && idSkillDisable.Contains(skill.id))
            Node.Hide();
    }

    protected override void OnFirstFrame()
    {
        projectile ??= Get<Projectile>();
        impactLimitRange.Add(DisableBulletSkill);
    }

    protected override void OnStep()
    {
        // Without a fence nothing is raised. DetectLimit has no such margin.
        if (Fence.Area is { } fence && !fence.Grown(Margin).Contains(Position))
            impactLimitRange.Invoke();
    }

    private static int FirstOf(int edge, int otherEdge) => edge != Inside ? edge : otherEdge;

    private int Sideways(Rect area) =>
        Position.X < area.Min.X ? BeyondLeft
        : Position.X > area.Max.X ? BeyondRight
        : Inside;

    private int Upright(Rect area) =>
        Position.Y < area.Min.Y ? BeyondBottom
        : Position.Y > area.Max.Y ? BeyondTop
        : Inside;
}

namespace kwb;

/// <summary>Spins and bounces inside a box around the camera or the hero.</summary>
public class PineappleProjectile : EdgeBouncingProjectile
{
    /// <summary>Degrees per second.</summary>
    private const float Spin = -300;

    /// <summary>How far from the hero a gadget's pineapple may go.</summary>
    private const float GadgetReach = 7;
    private const float Inset = 0.05f;

    /// <summary>It is the evolved pineapple.</summary>
    public bool checkedSkillData;

    private MushroomWatch mushroomBonus = new();
    private Vector2 scale;

    protected override void OnEnable()
    {
        base.OnEnable();
        scale = Node.LocalScale;
        move?.rotateTowardsMove = false;
    }

    protected override void OnFrame()
    {
        if (mushroomBonus.Changed())
        {
            Node.ScaleTo(scale * mushroomBonus.Growth, 0.3f);
            damage = ProjectileHelper.HeroDamage(DamageMultiplier());
        }
        Node.Rotation += Spin * Clock.Delta;
        var box = Box();
        var edge =
            Passed(ScreenEdge.Left, Position.X <= box.Min.X) ? ScreenEdge.Left
            : Passed(ScreenEdge.Right, Position.X >= box.Max.X) ? ScreenEdge.Right
            : Passed(ScreenEdge.Bot, Position.Y <= box.Min.Y) ? ScreenEdge.Bot
            : Passed(ScreenEdge.Top, Position.Y >= box.Max.Y) ? ScreenEdge.Top
            : ScreenEdge.None;
        if (edge != ScreenEdge.None)
            TurnBackFrom(currentScreenEdge = edge);
        box = box.Grown(-Inset);
        Position = Vector2.Clamp(Position, box.Min, box.Max);
    }

    private float DamageMultiplier() =>
        checkedSkillData
            ? GameDataManager.skill.evoSkills.Find(skill => skill.id == SkillId.EvolvedPineapple)?.damageMultiplier ?? 0
        : GameDataManager.skill.activeSkills.Find(skill => skill.id == SkillId.Pineapple) is { } active
            ? active.listDamageMultiplier.AtLevel(active.currentLevel - 1)
        : 0;

    // It turns at the very box that holds it in, so that it cannot be pinned short of the screen's edge.
    private Rect Box()
    {
        var (hero, screen) = (Battlefield.Hero, Battlefield.Screen);
        var size = isGadgetSkill ? new Vector2(2 * GadgetReach) : screen.Size;
        var (near, seen, arena) = (
            Rect.Around(hero.Position, size),
            Rect.Around(screen.Center, size),
            Fence.Area ?? default
        );
        return SelectedMap.Stage.stageType switch
        {
            MapType.square => Rect.Between(
                arena.Min.WithX(MathF.Max(arena.Min.X, seen.Min.X)),
                arena.Max.WithX(MathF.Min(arena.Max.X, seen.Max.X))
            ),
            MapType.vertical => Rect.Between(near.Min.WithX(arena.Min.X), near.Max.WithX(arena.Max.X)),
            _ => near,
        };
    }
}

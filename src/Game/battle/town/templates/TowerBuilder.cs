namespace kwb;

/// <summary>The visuals of the tower kinds: a banner in the kind's colour, and its head on the deck.</summary>
public static class TowerBuilder
{
    /// <summary>From a tower's node down to the foot of its picture.</summary>
    public const float FootDepth = 1;

    /// <summary>From the foot to the deck, by level; a plot previews level 1.</summary>
    private static readonly float[] DeckHeights = [3.2f, 3.2f, 4.05f, 5];
    private static readonly float[] HeadScales = [0.85f, 0.85f, 1, 1.15f];

    public static readonly Clip Rest = Motions.Idle(ANIM_FIELD.Idle, 2.2f);
    public static readonly Clip Floating = Motions.Hover(ANIM_FIELD.Idle, 2, height: 0);
    public static readonly Clip Kick = Motions.Recoil(ANIM_FIELD.Attack).Then(ANIM_FIELD.Idle);
    public static readonly Clip Throb = Motions.Hit(ANIM_FIELD.Attack, 0.3f).Then(ANIM_FIELD.Idle);

    /// <summary>From the foot to the deck.</summary>
    public static Vector2 DeckOf(int level) => new(0, DeckHeights[level]);

    public static Figure Archer() =>
        Figure.Of("Town/Tower/Archer", shadow: 0).Animated(Motions.Idle(ANIM_FIELD.Idle), Kick, TownEffects.Mounting);

    public static Node Visuals(int level)
    {
        var avatar = new Node("Kinds").Add(new AvatarBuildingTowerSelect());
        foreach (var kind in TowerKind.Towers)
            avatar.towers.Add(avatar.Node.AddChild(Visual(kind, level)).Require<PrivateTower>());
        return avatar.Node;
    }

    private static Node Visual(TowerKind kind, int level)
    {
        var visual = kind.Head();
        var node = new Node(visual.GetType().Name).With(visual).Hidden();
        if (level == 0)
            node.With(TownArt.Picture("Tower/1"));
        var head = Figure
            .Of($"Town/Tower/Head_{kind.Skill}", shadow: 0, HeadScales[level])
            .Animated(kind.Idle, kind.Attack);
        node.With(
            TownArt.Picture("Tower/Banner", color: Color.Hex(kind.Banner)).At(0, DeckHeights[level] - 0.95f),
            head.Node.At(0, DeckHeights[level])
        );
        (visual.skillId, visual.animators) = (kind.Skill, [head.animator]);
        if (visual is ArrowTower)
            visual.go_preview = head.Node;
        return node;
    }
}

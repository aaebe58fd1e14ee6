namespace kwb;

/// <summary>The visuals of the tower kinds: a banner in the kind's colour, and its head on the deck.</summary>
public static class TowerBuilder
{
    /// <summary>From a tower's node down to the foot of its picture.</summary>
    public const float FootDepth = 1;

    /// <summary>From the foot to the deck, by level; a plot previews level 1.</summary>
    private static readonly float[] DeckHeights = [3.2f, 3.2f, 4.05f, 5];
    private static readonly float[] HeadScales = [0.85f, 0.85f, 1, 1.15f];

    private static readonly Clip Rest = Motions.Idle(ANIM_FIELD.Idle, 2.2f);
    private static readonly Clip Floating = Motions.Hover(ANIM_FIELD.Idle, 2, height: 0);
    private static readonly Clip Kick = Motions.Recoil(ANIM_FIELD.Attack).Then(ANIM_FIELD.Idle);
    private static readonly Clip Throb = Motions.Hit(ANIM_FIELD.Attack, 0.3f).Then(ANIM_FIELD.Idle);

    private sealed record Kind(int SkillId, int Banner, Func<PrivateTower> Create, Clip Idle, Clip Attack);

    private static readonly Kind[] Kinds =
    [
        new(BuildingSkillId.ArrowTower, 0x3f9f5b, () => new ArrowTower(), Rest, Kick),
        new(BuildingSkillId.RocketTower, 0xff9d2e, () => new RocketTower(), Rest, Kick),
        new(BuildingSkillId.AcidTower, 0x9be05a, () => new AcidTower(), Rest, Throb),
        new(BuildingSkillId.LightningTower, 0xffe066, () => new LightningTower(), Rest, Throb),
        new(BuildingSkillId.NuclearTower, 0x74879b, () => new NuclearTower(), Rest, Kick),
        new(BuildingSkillId.SpikeTower, 0xd8503f, () => new SpikeTower(), Rest, Throb),
        new(BuildingSkillId.NanoShieldTower, 0x4fe0d2, () => new NanoShieldTower(), Rest, Throb),
        new(BuildingSkillId.DeathRayTower, 0xff8f7a, () => new FlyingFortressTower(), Floating, Throb),
        new(BuildingSkillId.PlasmaTower, 0x5ab8ff, () => new PlasmaTower(), Floating, Throb),
    ];

    /// <summary>From the foot to the deck.</summary>
    public static Vector2 DeckOf(int level) => new(0, DeckHeights[level]);

    public static Figure Archer() =>
        Figure.Of("Town/Tower/Archer", shadow: 0).Animated(Motions.Idle(ANIM_FIELD.Idle), Kick);

    public static Node Visuals(int level)
    {
        var avatar = new Node("Kinds").Add(new AvatarBuildingTowerSelect());
        foreach (var kind in Kinds)
            avatar.towers.Add(avatar.Node.AddChild(Visual(kind, level)).Require<PrivateTower>());
        return avatar.Node;
    }

    private static Node Visual(Kind kind, int level)
    {
        var visual = kind.Create();
        var node = new Node(visual.GetType().Name).With(visual).Hidden();
        if (level == 0)
            node.With(TownArt.Picture("Tower/1"));
        var head = Figure
            .Of($"Town/Tower/Head_{kind.SkillId}", shadow: 0, HeadScales[level])
            .Animated(kind.Idle, kind.Attack);
        node.With(
            TownArt.Picture("Tower/Banner", color: Color.Hex(kind.Banner)).At(0, DeckHeights[level] - 0.95f),
            head.Node.At(0, DeckHeights[level])
        );
        (visual.skillId, visual.animators) = (kind.SkillId, [head.animator]);
        if (visual is ArrowTower)
            visual.go_preview = head.Node;
        return node;
    }
}

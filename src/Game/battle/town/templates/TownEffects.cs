namespace kwb;

/// <summary>The effects of buildings and crews. Blasts and areas have a radius of 1, and are scaled to their size.</summary>
public static class TownEffects
{
    public const string LastStandOrbPool = "VFX_OrbInvi";
    public const string AttackRange = "AttackRange";
    public const string Invincible = "Prefabs/InvicibleEffect";
    public const string InvincibleCrew = "Prefabs/InvicibleEffectCrew";
    public const string Fever = "Prefabs/Fever_VFX_Crew";
    public const string BuildingHitPool = "Hitbuilding";
    public const string DroneHitPool = "Hitdrone";
    public const string RubblePool = "WallRubble";
    public const string RocketBlastPool = "TowerRocketExplosion";
    public const string ShellBlastPool = "TowerShellExplosion";
    public const string ShellTargetPool = "TowerShellTarget";

    private static readonly Clip Sinking = new Clip("Sinking", 0.55f)
        .Key("", Channel.X, 0, 0.12f, -0.14f, 0.14f, -0.12f, 0.08f, 0)
        .Key("", Channel.Rotation, (0, 0), (0.25f, -3), (0.5f, 4), (1, 11))
        .Key("", Channel.ScaleY, (0, 1), (0.12f, 1.05f), (0.8f, 0.35f), (1, 0.2f))
        .Key("", Channel.Alpha, (0.75f, 1), (1, 0));

    /// <summary>Of the ruin, meanwhile.</summary>
    public static readonly Clip Heaping = new Clip("Heaping", Sinking.Length).Key(
        "",
        Channel.ScaleY,
        (0.25f, 0),
        (0.85f, 1.1f),
        (1, 1)
    );

    /// <summary>Of whoever stands on what rises: he comes up last.</summary>
    public static readonly Clip Mounting = new Clip("Mounting", 0.5f) { RealTime = true }
        .Scale(Figure.Body, 0, 0, 1.15f, 1)
        .Then(ANIM_FIELD.Idle);

    public static Node BuildingDust() =>
        new Node("Dust").With(Fx.Puff(TownArt.Dust, 3, 12), Fx.Debris(Color.Hex(0xd9a463), 3));

    /// <summary>What has been rebuilt comes up out of a puff of dust, also behind whatever stops the game.</summary>
    public static void Rise(Node look, float radius)
    {
        Fx.PlayAt(
            look.Parent!.Position,
            Fx.Puff(TownArt.Dust, radius).Set<Particles>(static dust => dust.RealTime = true)
        );
        look.LocalScale = Vector2.UnitX;
        look.ScaleTo(1, 0.3f).Eased(Theme.Pop).InRealTime();
        // A tower's archers are only on their way to their post.
        foreach (var animator in look.Parent.GetAllInChildren<Animator>(includeInactive: true))
            animator.Restart(Mounting.Name);
    }

    public static Node Collapse(float radius) =>
        new Node("Collapse").With(Fx.Puff(TownArt.Stone, radius + 1, 10), Fx.Debris(TownArt.Stone, radius, 12));

    /// <summary>Leaves the picture of what has fallen, which gives way and sinks behind its ruin.</summary>
    public static void Sink(Node look)
    {
        var picture = look.CopyHidden(look.Parent!.Parent);
        foreach (var part in picture.GetAllInChildren<Component>(includeInactive: true))
        {
            if (part is not Visual)
                part.RemoveFromNode();
        }
        picture.Position = look.Position + new Vector2(0, 0.01f);
        picture.Add(new Animator { Clips = new(Sinking) });
        picture.Show();
        picture.DestroyAfter(Sinking.Length);
    }

    public static Node ChillAura() =>
        new Node("Chill").With(Fx.Glow(TownArt.Frost.WithAlpha(0.4f), 6), Fx.Rising(TownArt.Frost, radius: 4));

    [Template(AttackRange)]
    private static Node Range() => TownArt.Area("Range", Color.White).Gradual();

    /// <summary>The numbers are a gate's, for whom it is five times as large.</summary>
    [Template(Invincible)]
    private static Node BuildingOrb() => Bubble.Build(TownArt.Spark, radius: 0.92f, height: 0.25f);

    [Template(InvincibleCrew)]
    private static Node CrewOrb() => Bubble.Build(TownArt.Spark, radius: 1.8f, height: 1.3f);

    [Template(Fever)]
    private static Node FeverFlames() => new Node("Fever").With(Fx.Rising(TownArt.Fire).At(0, 0.6f));

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Pools()
    {
        (string Tag, Func<Node> Build)[] pools =
        [
            (BuildingHitPool, () => Once(Fx.Debris(TownArt.Stone, 1.5f, 4)).Named(BuildingHitPool)),
            (DroneHitPool, () => Once(Fx.Spark(TownArt.Spark).At(0, 1.2f))),
            (LastStandOrbPool, () => Bubble.Build(TownArt.Spark, radius: 2.4f, height: 1.4f)),
            (RubblePool, () => Once(Collapse(1))),
            (
                NanoShieldSkill.ShieldPool,
                () =>
                    Bubble
                        .Build(TownArt.Shield, radius: 2.2f, height: 1.3f)
                        .Named(NanoShieldSkill.ShieldPool)
                        .With(new TimeToLive())
            ),
            (NanoShieldSkill.BreakPool, () => Once(Fx.Debris(TownArt.Shield).At(0, 1.5f))),
            (ShinobiCrew.BlastPool, () => AreaTemplates.Blast(TownArt.Spark)),
            (IceshatterAttackSkillSummon.FrostPool, () => AreaTemplates.Blast(TownArt.Frost)),
            (ShellBlastPool, () => AreaTemplates.Blast(TownArt.Fire)),
            (ShellTargetPool, () => new Node().With(Fx.Zone(Color.White, 3, "Town/Area/Target"))),
            (RocketBlastPool, () => AreaTemplates.HarmfulBlast(TownArt.Fire)),
            (SpikeTower.ExplosionPool, () => AreaTemplates.HarmfulBlast(TownArt.Stone)),
            (ExplosiveBotAttackSkill.BlastPool, () => AreaTemplates.HarmfulBlast(TownArt.Fire)),
        ];
        return pools.Select(pool => (ObjectPooler.TemplateFolder + pool.Tag, pool.Build));
    }

    /// <summary>A circle of radius 1 with things rising from it.</summary>
    public static Node Aura(Color color, string particle) =>
        new Node("Aura").With(
            Fx.Zone(color.WithAlpha(0.6f), 1),
            // An area's scale multiplies the speed of its particles too.
            Fx.Rising(color, particle, 0.85f, 14, 0.16f).Set<Particles>(static rising => rising.Speed = 0.5f)
        );

    /// <summary>They shoot out of the ground all round, as far as a radius, and sink back.</summary>
    public static Node Spikes(float radius)
    {
        const int Count = 16;
        var spikes = new Node("Spikes");
        var clip = new Clip(ANIM_FIELD.Play, 0.5f);
        for (var i = 0; i < Count; i++)
        {
            var (name, direction) = ($"Spike{i}", Maths.Direction(i * 360f / Count));
            var spike = TownArt.Picture("Spike").Named(name);
            spike.LocalPosition = direction * radius * (i % 2 == 0 ? 0.9f : 0.65f);
            spike.LocalRotation = -25 * direction.X;
            spikes.With(spike);
            // Not all at once.
            var start = i * 7 % Count * 0.01f;
            clip = clip.Key(
                name,
                Channel.ScaleY,
                (start, 0),
                (start + 0.12f, 1.2f),
                (start + 0.25f, 1),
                (0.75f, 1),
                (1, 0.15f)
            );
        }
        spikes.Add(new Animator { Clips = new(clip) }).Ended.Wire(spikes.Hide);
        return spikes;
    }

    /// <summary>A patch of something nasty, bubbling or in flames.</summary>
    public static Node Puddle(Color color, bool burns = false) =>
        new Node("Puddle").With(
            // Under whatever enemies mark there.
            TownArt.Area("Pool", color).Set<SpriteRenderer>(static pool => pool.Order = -1),
            burns
                ? Fx.Rising(color, "Fx/Flame", 0.85f, rate: 14, size: 0.45f)
                : Fx.Rising(color, "Fx/Bubble", 0.85f, size: 0.18f)
        );

    private static Node Once(Node effect) => new Node(effect.Name).With(effect).With(new OneShot());
}

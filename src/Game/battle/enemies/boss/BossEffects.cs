/*
 * Registers, by name, how to build each object that boss skills put into the battle. All pairs a
 * path with a builder, and the private methods below it assemble the nodes from pictures, clips,
 * colliders and enemy bodies. The nodes carry looks and touch, while much of their course is left
 * to the skill that takes them: the time bomb has its own flight switched off, and parts of a boss
 * come without a death of their own. A path must match the name its user asks for, so a constant
 * and its entry in All change together.
 */
namespace kwb;

/// <summary>The pool tags and templates of what boss skills fire, throw and leave. The pictures are in boss-effects.svg.</summary>
public static class BossEffects
{
    public const string Bomb = "bullet_011";
    public const string Splash = "1320062";
    public const string WebCircle = "Red_circle_spider";
    public const string FallingSpider = "boss_031_Fake";
    public const string Head = "MiniBoss";
    /// <summary>
    /// The same suffix that BossDeath.Build puts on a boss's remains, here joined to the head's
    /// pool tag.
    /// </summary>
    public const string HeadRemains = Head + AIPooling.DeathSuffix;
    public const string SandStorm = "SandStorms";
    public const string TowerCurse = "tower_curse";

    // Copied from their templates, not pooled.
    public const string Crater = "CrackHole";
    public const string TrailFumes = "Fx_Boss_Trail_Bullet_Slow";
    /// <summary>
    /// Carries its folder already and is used in All as it stands, whereas the pool tags above get
    /// theirs put in front there.
    /// </summary>
    public const string EscortSpawner = Prefabs + "Skill1320073";

    /// <summary>Seconds from the falling meteor's first sight to its impact.</summary>
    public const float MeteorFallTime = 1.5f;

    private const string Pool = ObjectPooler.TemplateFolder;
    private const string Prefabs = EnemySkillsUtilities.SkillObjects;
    /// <summary>
    /// From the beam's foot to its tip. The collider is centred at half of it, 13, so that it
    /// begins at the node, and the burst sits at 25.5, just inside the end.
    /// </summary>
    private const float BeamLength = 26;

    /// <summary>Of the blast, at scale 1.</summary>
    private const float BombReach = 2.68f;

    private static readonly Color Glare = Color.Hex(0xff4fd8);

    /// <summary>
    /// The prefix decides who finds an entry: Pool for the object pooler, Prefabs for skill
    /// objects, the enemies' folder for the hand, and none for the crater and the fumes. The plain
    /// meteor has no suffix, but the other two end in their enemy id, so the frost one is
    /// "meteor_falling_1230048".
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        [
            EnemyShots.Shot("bullet_bone", "Bone", spins: true),
            EnemyShots.Shot("bullet_fire", "Fireball"),
            EnemyShots.Shot("bullet_pod", "Spore"),
            EnemyShots.Shot("bullet_rocket", "Rocket"),
            EnemyShots.Shot("bullet_scythe", "Scythe", spins: true),
            EnemyShots.Shot("bullet_seed", "Pod", spins: true),
            EnemyShots.Shot("bullet_ball", "Ball", spins: true),
            (Prefabs + Bomb, TimeBomb),
            (Pool + "bullet_pod", () => Throbbing("Pod")),
            (Prefabs + "charging_orb", () => Throbbing("Orb")),
            (Prefabs + "thrown_flask", () => Tumbling("Flask")),
            (Prefabs + "thrown_fire", () => Tumbling("Fireball")),
            (Prefabs + "thrown_rock", () => Tumbling("Rock")),
            (Prefabs + "meteorite", () => Fx.Picture("BossFx/Meteorite", DrawLayer.Shots)),
            (Prefabs + "mine", () => EnemyEffects.Ground("Mine", "Mine", 1).With(new AOEDamage())),
            (Prefabs + "aura_toll", PulsingAura),
            (Prefabs + "beam_sweep", SweepingBeam),
            (Prefabs + "beam_frost", () => HeldBeam("Frost")),
            (Prefabs + "beam_glare", () => HeldBeam("Glare")),
            (Prefabs + "beam_lure", () => Fx.Picture("BossFx/Lure", DrawLayer.Effects).Named("Lure")),
            (Pool + Splash, () => Fx.Burst(EnemyEffects.Frost, 1).Named(Splash)),
            (Pool + WebCircle, () => EnemyEffects.Ground(WebCircle, "Web", 1)),
            (Pool + TowerCurse, () => new Node(TowerCurse).With(Fx.Picture("BossFx/Chains", DrawLayer.Effects))),
            (Pool + SandStorm, Storm),
            (Pool + FallingSpider, () => Double(BossLooks.Spider, Motions.Pulse(ANIM_FIELD.Skill1End, Figure.Body))),
            (Prefabs + "meteor_falling", () => Double(BossLooks.Meteors[0], Plummet())),
            (Prefabs + $"meteor_falling_{EnemyIds.FrostMeteor}", () => Double(BossLooks.Meteors[1], Plummet())),
            (Prefabs + $"meteor_falling_{EnemyIds.VoidMeteor}", () => Double(BossLooks.Meteors[2], Plummet())),
            (Pool + Head, LooseHead),
            (Pool + HeadRemains, () => EnemyBuilder.RemainsOf(BossLooks.Head, EnemyType.Elite)),
            (RESOURCE_STR.Enemys + BossLooks.Hand.Asset, Hand),
            (Crater, () => Fx.Picture("BossFx/Crater", DrawLayer.Decal)),
            (TrailFumes, () => Fx.Rising(Color.Hex(0xb6e83a), "Fx/Puff", radius: 0.3f, size: 0.2f)),
            (EscortSpawner, () => new Node("Escort").With(new SkillEscortSpawner())),
        ];

    private static Node Throbbing(string sprite) => Moving(sprite, Motions.Pulse(ANIM_FIELD.Loop, "", 0.3f, 1.4f));

    private static Node Tumbling(string sprite) => Moving(sprite, Motions.Spin(ANIM_FIELD.Loop, seconds: 0.6f));

    /// <summary>
    /// The animator sits on the picture, inside an outer node, so that a skill can place and turn
    /// the outer node without working against the clip.
    /// </summary>
    private static Node Moving(string sprite, Clip motion) =>
        new Node(sprite).With(
            Fx.Picture($"EnemyShot/{sprite}", DrawLayer.Shots, scale: 1.5f)
                .With(new Animator { Clips = new ClipSet(motion) })
        );

    /// <summary>Harmless to the touch; its skill moves it, and sets it off.</summary>
    private static Node TimeBomb()
    {
        var bomb = ShotBuilder
            .Build(Bomb, "EnemyShot/Bomb")
            .Animated(Motions.Pulse(ANIM_FIELD.Loop, "", 0.6f, 1.2f).Key("", Channel.Flash, 0, 0.5f, 0));
        // With both off, the bomb neither flies like a shot nor runs out by itself, and stays
        // until its skill is done with it.
        bomb.move!.Enabled = bomb._timeToLive!.Enabled = false;
        // Marks the ground as far as the blast reaches, 2.68 at scale 1; scaling the whole bomb
        // scales the mark with it.
        return bomb.Node.With(EnemyEffects.Ground("Reach", "Landing", BombReach));
    }

    /// <summary>
    /// Ground and wave are both built at size 1, so the node's scale sets how far the toll reaches.
    /// Each play sends the wave from a fifth of that out to the edge in 0.4 seconds, fading as it
    /// arrives.
    /// </summary>
    private static Node PulsingAura() =>
        EnemyEffects
            .Ground("Toll", "Danger", 1)
            .With(Fx.Zone(Color.White, 1, "Fx/Wave").Named("Wave"))
            .With(
                new Animator
                {
                    Clips = new ClipSet(
                        new Clip(ANIM_FIELD.Play, 0.4f).Scale("Wave", 0.2f, 1).Key("Wave", Channel.Alpha, 1, 1, 0)
                    ),
                }
            );

    /// <summary>
    /// Unlike HeldBeam it has no collider, so showing it touches nobody; the line gets no points
    /// here, which leaves its course to the skill.
    /// </summary>
    private static Node SweepingBeam() =>
        new Node("Sweep")
            .With(new Node("Line").With(new LineRenderer { Sprite = Art.Get("BossFx/GlareRay") }))
            .With(Fx.Picture("EnemyShot/Glare", DrawLayer.Overlay, scale: 2.4f))
            .With(Fx.Rising(Glare, rate: 30));

    /// <summary>One unit wide, pointing up, with a burst at its tip.</summary>
    private static Node HeldBeam(string look) =>
        new Node("Beam").With(
            Fx.Picture($"BossFx/{look}Beam", DrawLayer.Effects)
                .With(
                    new BoxCollider
                    {
                        Size = new Vector2(1, BeamLength),
                        Offset = new Vector2(0, BeamLength / 2),
                        Mask = Layers.Player,
                    }
                )
                .With(new AimedBeam()),
            Fx.Picture($"BossFx/{look}Burst", DrawLayer.Effects)
                .At(0, BeamLength - 0.5f)
                .With(new Animator { Clips = new(Motions.Pulse(ANIM_FIELD.Loop, seconds: 0.3f)) })
        );

    private static Node Storm()
    {
        var storm = Templates.Build("Map/SandStorm");
        // The map's storm must keep a CircleCollider on its root, because this looks it up there.
        storm.Require<CircleCollider>().Underfoot();
        return storm;
    }

    /// <summary>A boss's likeness, to be given the boss's scale.</summary>
    private static Node Double(EnemyLook look, Clip clip) =>
        new Node($"{look.Asset}Double").With(EnemyBuilder.FigureOf(look).Animated(clip).Node);

    private static Clip Plummet()
    {
        // Must outlast the fall and the squash after it: Impact + 0.05 has to stay below 1, so
        // with 2 seconds here MeteorFallTime must stay under 1.9.
        const float Length = 2;
        // Clip keys are fractions of the length: 1.5 / 2 = 0.75. There the body, dropped from 60
        // up, meets the ground; a tenth of a second later, at 0.8, it is squashed to three
        // quarters, and it is back in shape at the end.
        const float Impact = MeteorFallTime / Length;
        return new Clip(ANIM_FIELD.Play, Length)
            .Key(Figure.Body, Channel.Y, (0, 60), (Impact, 0))
            .Key(Figure.Body, Channel.ScaleY, (Impact, 1.1f), (Impact + 0.05f, 0.75f), (1, 1));
    }

    private static Node LooseHead()
    {
        var head = PartOfBoss(BossLooks.Head, EnemyType.Boss);
        // Set by hand, as no table row is applied here; SetupBody would replace it with the row's
        // speed.
        head.baseMaxMoveSpeed = 5;
        return head.Node;
    }

    /// <summary>
    /// A part that stays where its skill puts it: it can't be knocked back, has no agent to walk
    /// with, and does no damage by its touch. HandAttack shares its health and animator.
    /// </summary>
    private static Node Hand()
    {
        var hand = PartOfBoss(BossLooks.Hand, EnemyType.Elite);
        hand.moveComponent!.knockbackImmune = true;
        // Switched off before the field is cleared below, since afterwards nothing here could
        // reach it; movement code that checks for a null agent then passes the hand by.
        hand.agent!.Enabled = false;
        (hand.agent, hand.damageToPlayer) = (null, 0);
        return hand.Node.With(new HandAttack { healthHand = hand.enemyHealth, animator = hand.animator });
    }

    /// <summary>An enemy that can be shot, but whose end is for its skill to stage.</summary>
    private static AIComponent PartOfBoss(EnemyLook look, EnemyType rank)
    {
        var part = EnemyBuilder.Build(look, rank);
        // A fresh event drops whatever Build attached to the death, so the skill must add its own
        // listener, and only after this point.
        part.enemyHealth.onDeath = new();
        part.isPartOfBoss = true;
        // Taken from the look, as there is no row to give a size: drawn at 3, the part counts as
        // 1.5.
        part.size = look.DrawnSize / 2;
        return part;
    }
}

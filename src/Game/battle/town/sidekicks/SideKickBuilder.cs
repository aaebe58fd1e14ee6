/*
 * Describes each side-kick as a Kind row and turns the rows into two families of pooled templates,
 * the living units and their fallen bodies. For a unit, Build lets the row's Create make the
 * controller and hang its own effects on the node, then adds what all share: figure, health,
 * movement, colliders and bars, and a gun if the row has a hand. Both families take their pool
 * names from the row, and a unit carries the name of its fallen body in its remains field. A new
 * side-kick therefore needs a row, a body picture of the same name and a controller.
 */
namespace kwb;

/// <summary>The side-kicks' templates, pooled under the names that their table gives them.</summary>
public static class SideKickBuilder
{
    /// <summary>
    /// Skill, Summon and Return name animation clips that Dress gives to every kind; the two Debug
    /// names are pool names of the range markers.
    /// </summary>
    public const string Skill = "Skill";
    public const string Summon = "Summon";
    public const string Return = "Return";
    public const string DebugAttackRange = "DebugAttackRange";
    public const string DebugMoveRange = "DebugMoveRange";

    /// <summary>World units a second: a little more than the hero's usual pace.</summary>
    private const float Speed = 9;

    /// <summary>The world units that a bar of the respawn fill's width spans.</summary>
    private const float RespawnBarSpan = 2.8f * SideKickController.RespawnBarWidth;

    /// <param name="Name">Of its picture, and after "SideKick_" of its pool.</param>
    /// <param name="Create">Makes the unit, and puts what is its own on the given node.</param>
    /// <param name="Death">The sound of its fall.</param>
    /// <param name="Revival">The sound of its return.</param>
    /// <param name="Hand">Where its gun stands; null for a healer.</param>
    /// <param name="Hover">How high it floats; 0 for one that walks.</param>
    private sealed record Kind(
        string Name,
        Func<Node, SideKickController> Create,
        SoundName Death,
        SoundName Revival,
        Vector2? Hand = null,
        float Hover = 0
    )
    {
        /// <summary>
        /// Counts only for a kind that walks: Fall and Dress both test Hover first, so a floating
        /// beast would drop and hover like any other flyer.
        /// </summary>
        public bool IsBeast { get; init; }

        public Clip Idle => Hover > 0 ? Motions.Hover(ANIM_FIELD.Idle, height: Hover) : Motions.Idle(ANIM_FIELD.Idle);

        public Func<float, Clip> Fall =>
            Hover > 0 ? Deaths.Drop
            : IsBeast ? Deaths.RollOver
            : Deaths.Topple;
    }

    private static Vector2 Hand => new(0.25f, -0.05f);

    /// <summary>
    /// A property, so every read makes fresh rows; they hold only functions, and a unit or effect
    /// comes into being when Create is called.
    /// </summary>
    private static Kind[] Kinds =>
        [
            new("WoodKeeper", WoodKeeper, SoundName.Woodkeeper_Die, SoundName.Woodkeeper_Revive, Hand),
            new("Doggo", Doggo, SoundName.Doggo_Die, SoundName.Doggo_Revive, new(0.6f, -0.15f)) { IsBeast = true },
            new("Veteran", _ => new SideKickVeteran(), SoundName.Veteran_Die, SoundName.Veteran_Revive, Hand),
            new("CheerLeader", CheerLeader, SoundName.Cheerleader_Die, SoundName.Cheerleader_Revive, Hand),
            new("Engineer", Engineer, SoundName.Mechanic_Die, SoundName.Mechanic_Revive, Hand, Hover: 0.3f),
            new("HealingDrone", HealingDrone, SoundName.Sidekick_Die, SoundName.Sidekick_Revive, Hover: 0.7f),
            new(
                "Lady",
                node => new SideKickLadySkill { healArea = node.AddChild(Area(TownArt.Healing, "Fx/Plus")) },
                SoundName.Lady_Die,
                SoundName.Lady_Revive
            ),
            new(
                "Priest",
                node => new SideKickPriest { healArea = node.AddChild(Area(TownArt.Spark, "Fx/Plus")) },
                SoundName.Priest_Die,
                SoundName.Priest_Revive
            ),
        ];

    /// <summary>
    /// Pairs each name with a function that builds the unit, so going through the rows makes no
    /// nodes by itself.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        ObjectPooler.Family(Kinds.Select(kind => ("SideKick_" + kind.Name, (Func<Node>)(() => Build(kind)))));

    /// <summary>
    /// The remains get the bare body with its fall and idle clips, without gun, bars or health.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Fallen() =>
        ObjectPooler.Family(
            Kinds.Select(kind =>
                (
                    RemainsOf(kind),
                    (Func<Node>)(() => CrewBuilder.Remains(RemainsOf(kind), BodyOf(kind), kind.Fall, kind.Idle))
                )
            )
        );

    [Template(DebugAttackRange)]
    private static Node ReachMarker() => TownArt.Area("Range", TownArt.Fire);

    [Template(DebugMoveRange)]
    private static Node ShotSizeMarker() => TownArt.Area("Range", TownArt.Plasma);

    /// <summary>
    /// Order matters here: Create comes first because all later steps fill in the controller it
    /// returns, and the health must exist before the collider and the bar that refer to it.
    /// </summary>
    private static Node Build(Kind kind)
    {
        var node = new Node("SideKick_" + kind.Name) { Tag = GAME_TAGE.SideKick };
        var unit = kind.Create(node);
        (unit.soundRevive, unit.remains) = (kind.Revival, RemainsOf(kind));
        unit.figure = Dress(kind);
        unit.health = new Health
        {
            _maxHP = 1,
            forBuilding = false,
            ai_owner = unit,
            hurtSound = SoundName.Hit_Human,
            deadSound = kind.Death,
        };
        // The controller joins the node only after its health and agent are set; the agent is
        // assigned by the out argument earlier in this same chain.
        node.With(unit.health)
            .With(
                new NavAgent
                {
                    Speed = Speed,
                    Acceleration = 60,
                    Radius = 0.9f,
                    OpensDoors = true,
                },
                out unit.agent
            )
            .With(
                new CircleCollider
                {
                    Radius = 0.6f,
                    Offset = new Vector2(0, 0.6f),
                    Layer = Layers.Player,
                }
            )
            .With(Layers.Stand())
            .With(unit)
            .With(
                new SideKickCollider
                {
                    sideKickController = unit,
                    health = unit.health,
                    isDrone = unit is SideKickHealingDroneSkil,
                }
            );
        // The gun hangs on the body part, not on the unit's node, so it moves along with the
        // body's animation. For a kind without a hand, unit.gun is left unset.
        if (kind.Hand is { } hand)
            unit.gun = unit
                .figure.Node.Find(Figure.Body)!
                .AddChild(new Node("Gun") { LocalPosition = hand, LocalScale = new Vector2(0.75f) })
                .Add(new Gun());

        // The bars sit 0.3 above the head, and a floating kind's head is higher by its hover: the
        // healing drone's bars are at its figure's height + 0.7 + 0.3, those of a walker at height
        // + 0.3.
        var barHeight = unit.figure.Height + kind.Hover + 0.3f;
        var respawnBar = UnitBars.Plain(barHeight, RespawnBarSpan);
        (unit.loadingBar = respawnBar.fillBar).Color = TownArt.Frost;
        // A unit starts out alive: the normal figure and the health bar are shown, while the
        // ghost, the respawn bar and the attack range wait hidden.
        unit.normalStage = node.AddChild(unit.figure.Node);
        unit.deathStage = node.AddChild(Ghost().Gradual().Hidden());
        unit.hpbar = node.AddChild(UnitBars.Ally(unit.health, barHeight, 1.6f));
        unit.loadingBarHolder = node.AddChild(respawnBar.Node.Hidden());
        unit.attackRangeObject = node.AddChild(Templates.Build(TownEffects.AttackRange).Hidden());
        return node;
    }

    /// <summary>
    /// The one source of this name, for the template and for the unit's remains field, so that the
    /// two cannot drift apart.
    /// </summary>
    private static string RemainsOf(Kind kind) => $"SideKick_{kind.Name}_death";

    /// <summary>
    /// Used for the living and the fallen alike, so that the remains look like the unit that fell.
    /// </summary>
    private static Figure BodyOf(Kind kind) => Figure.Of("SideKick/Body/" + kind.Name, shadow: 0.7f).WithLimbs();

    /// <summary>
    /// Idle and move get the same hover height, so a flyer keeps its level when it sets off.
    /// Attack, skill, summon and return play once and pass into idle, while move has no successor.
    /// </summary>
    private static Figure Dress(Kind kind)
    {
        return BodyOf(kind)
            .Animated(
                kind.Idle,
                kind.Hover > 0 ? Motions.Hover(ANIM_FIELD.move, 0.5f, kind.Hover)
                    : kind.IsBeast ? Motions.Gallop(ANIM_FIELD.move)
                    : Motions.Walk(ANIM_FIELD.move),
                Motions.Bounce(ANIM_FIELD.Atk, 0.3f).Then(ANIM_FIELD.Idle),
                Motions.Slam(Skill, 0.9f, 0.8f).Then(ANIM_FIELD.Idle),
                Motions.Cast(Summon).Then(ANIM_FIELD.Idle),
                Motions.Pop(Return, 0.4f).Then(ANIM_FIELD.Idle)
            );
    }

    /// <summary>It rises from the fallen body.</summary>
    private static Node Ghost() =>
        Figure
            .Of("SideKick/Ghost", shadow: 0.5f)
            .Animated(
                new Clip("Rise", 0.7f)
                    .Key(Figure.Body, Channel.Alpha, (0.3f, 0), (1, 1))
                    .Key(Figure.Body, Channel.Y, (0.3f, -0.6f), (1, 0.2f))
                    .Then(ANIM_FIELD.Idle),
                Motions.Hover(ANIM_FIELD.Idle, 1.4f, 0.2f)
            )
            .Node;

    private static Node Area(Color color, string sprite) => TownEffects.Aura(color, sprite).Hidden();

    /// <summary>
    /// Without this the emitter would play whenever its node becomes active; now it waits until it
    /// is told to play.
    /// </summary>
    private static Particles OnDemand(Node emitter)
    {
        var particles = emitter.Require<Particles>();
        particles.PlayOnEnable = false;
        return particles;
    }

    private static SideKickWoodKeeper WoodKeeper(Node node)
    {
        var chips = OnDemand(Fx.Spark(TownArt.Dust, 1.2f, 4).At(0, 2));
        chips.Spread = 70;
        return new() { slash = chips, SlashMilleniumHit = node.AddChild(new Node("Slash").At(0, 1).With(chips.Node)) };
    }

    /// <summary>
    /// Unlike the wood keeper's, this slash node starts hidden, so it has to be activated before
    /// the bark can be seen.
    /// </summary>
    private static SideKickDoggo Doggo(Node node)
    {
        var bark = OnDemand(Fx.Ring(Color.White.WithAlpha(0.3f), 1, 0.3f));
        return new() { slash = bark, SlashMilleniumHit = node.AddChild(new Node("Slash").With(bark.Node).Hidden()) };
    }

    private static SideKickCheerLeader CheerLeader(Node node) =>
        new() { areaBuffer = node.AddChild(Area(Color.Hex(0xffa94d), "Fx/Star")) };

    private static SideKickEngineer Engineer(Node node)
    {
        // The figure is placed 1.5 below the drone's node and its clips lift the body by 1.5, so
        // the body floats at the node itself: -1.5 + 1.5 = 0. The arrival clip ends at 1.5 as
        // well, so that idle takes over without a jump; a change to one of these numbers needs the
        // same change in the others.
        var figure = Figure
            .Of("SideKick/RepairDrone", shadow: 0.5f)
            .Animated(
                Motions.Hover(ANIM_FIELD.Idle, height: 1.5f),
                Motions.Pop(DroneEngineerSkill.TeleStart).Key(Figure.Body, Channel.Y, 0.5f, 1.5f).Then(ANIM_FIELD.Idle),
                Motions.Hover(DroneEngineerSkill.Action, 0.3f, 1.5f).Key(Figure.Body, Channel.Rotation, -8, 8, -8),
                Motions.Fall(DroneEngineerSkill.TeleEnd)
            );
        // It hovers in front of the building that it is at.
        var drone = new Node("Drone").With(figure.Node.At(0, -1.5f)).Add(new DroneEngineerSkill { figure = figure });
        // Area already hides the zone, which is why only the drone is hidden when both are added
        // below.
        var zone = Area(TownArt.Healing, "Fx/Plus");
        zone.LocalScale = new Vector2(4);
        node.With(drone.Node.Hidden(), zone);
        return new() { droneEngineerSkillSample = drone, circlingHealZoneSample = zone };
    }

    /// <summary>
    /// The line and both end effects belong to the beam's node, so showing or hiding that one node
    /// switches the whole beam. It starts hidden, and the controller gets the beam component to
    /// work with.
    /// </summary>
    private static SideKickHealingDroneSkil HealingDrone(Node node)
    {
        var beam = new Node("Beam").At(0, 1).Add<LightingStrikeLineRender>();
        beam.lineRenderer = beam.Node.Add(
            new LineRenderer
            {
                Sprite = Art.Get("SideKick/Beam"),
                Width = 0.6f,
                Tiled = true,
                ScrollSpeed = 5,
            }
        );
        beam.beamStart = beam.Node.AddChild(Fx.Picture("Fx/Spark", DrawLayer.Effects, TownArt.Healing, 0.5f));
        beam.beamEnd = beam.Node.AddChild(Fx.Rising(TownArt.Healing, "Fx/Plus"));
        node.AddChild(beam.Node.Hidden());
        return new() { lazeHealForCrew = beam };
    }
}

/*
 * Builds the node trees of the dojos' fighters, of the remains they leave and of the gold mine's
 * worker. All and Fallen pair a name with a function for each entry of DojoKind.Dojos, so nothing
 * is built until that function is called. Build stores the name of the remains in the crew, and
 * that name must match the one that Fallen lists. Fighters, remains and worker get their bodies
 * from Dress; Remains also serves callers that bring their own figure.
 */
namespace kwb;

/// <summary>The crews of every dojo kind, and the gold mine's worker.</summary>
public static class CrewBuilder
{
    /// <summary>Crews carry the hero's weapons, and are smaller.</summary>
    private const float GunScale = 0.75f;
    private static readonly Vector2 Hand = new(0.5f, 0.9f);

    public static string PathOf(ACTIVE_BUILDING_TYPE kind) => "Prefab/Idea_05/" + NameOf(kind);

    /// <summary>
    /// The kind's number is the key: for 3 this gives PF_Crew_3, from which PathOf makes the
    /// template's path and RemainsOf makes PF_Crew_3_death. Changing it here changes all of them
    /// together.
    /// </summary>
    private static string NameOf(ACTIVE_BUILDING_TYPE kind) => $"PF_Crew_{(int)kind}";

    private static string RemainsOf(DojoKind kind) => NameOf(kind.Type) + "_death";

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        DojoKind.Dojos.Select(kind => (PathOf(kind.Type), (Func<Node>)(() => Build(kind))));

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Fallen() =>
        ObjectPooler.Family(DojoKind.Dojos.Select(kind => (RemainsOf(kind), (Func<Node>)(() => BuildRemains(kind)))));

    /// <summary>
    /// Order matters here: the health, agent and gun are stored in the crew as they are created,
    /// and later steps read them. The collider and the bar need crew.health, and the wiring of the
    /// strike needs crew.gun.
    /// </summary>
    private static Node Build(DojoKind kind)
    {
        var crew = kind.Crew();
        (crew.startSpeedCrew, crew.remains) = (kind.Speed, RemainsOf(kind));
        // The fighting clip loops and raises "Strike" at its moment of impact, which is wired to
        // the gun below; the single attack falls back to idle instead. A kind that flies hovers
        // where others walk.
        crew.figure = Dress($"{(int)kind.Type}")
            .Animated(
                IdleOf(kind),
                kind.Flies ? Motions.Hover(ANIM_FIELD.move, 0.5f) : Motions.Walk(ANIM_FIELD.move),
                kind.Attack(CrewUtils.Fighting).Event(Motions.Impact, "Strike") with
                {
                    Loop = true,
                },
                kind.Attack(ANIM_FIELD.Atk).Then(ANIM_FIELD.Idle),
                Motions.Slam(ANIM_FIELD.Jump, 1)
            );
        crew.figure.animator.OutOfStep = true;
        var node = new Node(NameOf(kind.Type)) { Tag = GAME_TAGE.Crew }
            .With(crew.figure.Node)
            .With(
                new Health
                {
                    _maxHP = 1,
                    forBuilding = false,
                    ai_owner = crew,
                    hurtSound = SoundName.Hit_Human,
                    deadSound = kind.Death,
                },
                out crew.health
            )
            .With(
                new NavAgent
                {
                    Speed = kind.Speed,
                    Radius = 0.55f,
                    OpensDoors = true,
                },
                out crew.agent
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
            .With(crew)
            .With(
                new CrewCollider
                {
                    crewController = crew,
                    health = crew.health,
                    isDrone = kind.IsMachine,
                }
            );
        // The gun hangs from the body part of the figure, so it moves with it, and a figure
        // without that part would fail here.
        crew.gun = crew
            .figure.Node.Find(Figure.Body)!
            .AddChild(new Node("Gun") { LocalScale = new Vector2(GunScale) }.At(0.25f, 0))
            .Add(new Gun());
        // Wired only now because the handler is bound to the gun that crew.gun holds at this
        // moment.
        crew.figure.animator.Event.Wire(crew.gun.CastAnimAtackCrew);
        crew.attackRangeObject = node.AddChild(Templates.Build(TownEffects.AttackRange).Hidden());
        return node.With(UnitBars.Ally(crew.health, crew.figure.Height + 0.2f, 1.6f, true));
    }

    /// <summary>
    /// A worker has no health, collider, gun or bar, only a figure, an agent and its controller.
    /// </summary>
    [Template(ObjectPooler.TemplateFolder + BuildingMainBase.WorkerPool)]
    private static Node Worker()
    {
        var figure = Dress("Worker")
            .Animated(
                Motions.Idle(ANIM_FIELD.Idle),
                Motions.Walk(ANIM_FIELD.Walk),
                Motions.Lunge(ANIM_FIELD.Work, 0.8f, 0.3f) with
                {
                    Loop = true,
                }
            );
        var worker = new CrewWorkerController { figure = figure };
        return new Node(BuildingMainBase.WorkerPool)
            .With(figure.Node)
            .With(new NavAgent { Speed = 5, OpensDoors = true }, out worker.agent)
            .With(worker);
    }

    /// <summary>What falls in the place of one of the town's fighters, who can then be sent again at once.</summary>
    public static Node Remains(string name, Figure figure, Func<float, Clip> fall, Clip idle)
    {
        var node = new Node(name);
        // The fall is made for the figure's height, and the node hides itself when the animator
        // reports the end, so whoever shows it need not clear it away.
        figure.Animated(fall(figure.Height).After(idle)).animator.Ended.Wire(node.Hide);
        return node.With(figure.Node, Fx.Puff(TownArt.Frost, 0.7f, 4).At(0, 0.6f));
    }

    private static Clip IdleOf(DojoKind kind) =>
        kind.Flies ? Motions.Hover(ANIM_FIELD.Idle) : Motions.Idle(ANIM_FIELD.Idle);

    /// <summary>
    /// A kind without a fall of its own leaves no body, only a puff on a one-shot node.
    /// </summary>
    private static Node BuildRemains(DojoKind kind) =>
        kind.Fall is { } fall
            ? Remains(RemainsOf(kind), Dress($"{(int)kind.Type}"), fall, IdleOf(kind))
            : new Node(RemainsOf(kind)).With(Fx.Puff(TownArt.Frost).At(0, 1)).With(new OneShot());

    /// <summary>A body, and the tool in its hand if it has one.</summary>
    private static Figure Dress(string name)
    {
        var figure = Figure.Of("Town/Crew/Body_" + name, shadow: 0.7f).WithLimbs();
        // The tool is looked up by the same name as the body, so Body_3 goes with Tool_3; where
        // there is no such picture, the figure stays without that part.
        return Art.Find("Town/Crew/Tool_" + name) is null ? figure : figure.Part("Arm", "Town/Crew/Tool_" + name, Hand);
    }
}

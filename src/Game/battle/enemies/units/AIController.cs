namespace kwb;

/// <summary>
/// The register of enemies and crews. Every night frame it files the living, visible enemies in a quadtree, which
/// answers all questions about who is near a point.
/// </summary>
public sealed partial class AIController : Component
{
    private const float TreeRadius = 5000;
    private const int CrowdedStage = 1000003;
    private const int CrowdedStageCapacity = 100;

    /// <summary>The share of a walk that goes to the side without the walker turning there.</summary>
    private const float SidestepShare = 0.3f;

    private static readonly string[] ClearedTags =
    [
        GAME_TAGE.Enemy,
        GAME_TAGE.Bullet,
        GAME_TAGE.Whip,
        GAME_TAGE.EProjectile,
        GAME_TAGE.EnemyChampion,
    ];

    /// <summary>Every shown enemy, in the order of their coming.</summary>
    public static readonly List<AIComponent> aiComponents = [];

    /// <summary>How many enemies a node of the tree holds before it splits.</summary>
    public int maxNumberOfNodes = 16;
    public HordeSpawner hordeSpawner = null!;

    /// <summary>The hero's node.</summary>
    public Node? followTarget;
    public float bossRadius = 1.5f;

    [Transient]
    public List<CrewController> listCrews = [];

    /// <summary>The enemies in the tree; an enemy's index is its id there.</summary>
    private readonly List<AIComponent> AIPoints = [];
    private readonly Footprint footprint = new();
    private QuadTree<Point> AIquadTree = null!;

    public static AIController SharedInstance => Scene.Sole<AIController>()!;

    public PlayerController Player => field ??= followTarget?.Get<PlayerController>()!;

    protected override void OnCreate()
    {
        aiComponents.Clear();
        var capacity = SelectedMap.Stage?.stageID == CrowdedStage ? CrowdedStageCapacity : maxNumberOfNodes;
        AIquadTree = new(new Rectangle(0, 0, TreeRadius), capacity);
    }

    protected override void OnFrame()
    {
        if (Battlefield.IsNight && MapInitializer.instance.Init)
            UpdateAIs();
    }

    protected override void OnDestroy()
    {
        aiComponents.Clear();
        ListPool<int>.Clear();
        ListPool<AIComponent>.Clear();
    }

    public void Register(AIComponent ai) => aiComponents.Add(ai);

    public void UnRegister(AIComponent ai) => aiComponents.RemoveSame(ai);

    public void TargetRegister(CrewController go)
    {
        if (listCrews.Contains(go))
            return;
        listCrews.Add(go);
        this.PostNotification(Notifications.AddCrew);
        RefreshBuildingHP();
    }

    public void TargetRemove(CrewController go)
    {
        if (listCrews.Remove(go))
            this.PostNotification(Notifications.RemoveCrew);
        RefreshBuildingHP();
    }

    public void Reset()
    {
        ClearTree();
        aiComponents.Clear();
    }

    /// <summary>Clears the field of enemies, their skills and all shots. The meteor outlasts its waves.</summary>
    public void KillAll()
    {
        if (GameDataManager.IsMeteorFall)
            return;
        MolotovFactory.SharedInstance?.DisableEnemyMolotovs();
        SkillEnemySummon.Instance?.KillAllEnemies();
        foreach (var tag in ClearedTags)
            DisableByTag(tag);
        FlameSystem.SharedInstance?.PutOutAll();
        Reset();
    }

    public void DisableByTag(string tag)
    {
        foreach (var node in Scene.FindAllByTag(tag).ToList())
            node.Hide();
    }

    public void UpdateAIs()
    {
        ClearTree();
        for (var i = 0; i < aiComponents.Count; i++)
        {
            Prefetch.Ahead(aiComponents, i);
            var ai = aiComponents[i];
            if (!ai.CanBeHit)
                continue;
            InsertEnemy(ai);
            if (!ai.dontLookAtPlayer)
                AILookTowards(ai, TowardsHero(ai));
        }
    }

    public void InsertEnemy(AIComponent ai)
    {
        var point = new Point(ai.Position.X, ai.Position.Y, ai.size * 0.5f, AIPoints.Count);
        AIquadTree.Insert(point);
        footprint.Add(point.rect);
        AIPoints.Add(ai);
    }

    /// <summary>Turns the enemy the way it walks, else to its target, else along the direction; not too often.</summary>
    public void AILookTowards(AIComponent ai, Vector2 direction)
    {
        if (!ai.IsActiveRotation())
            return;
        if (ai.targetMove is not null)
            direction = ai.agent?.Velocity ?? ai.targetMove.Position - ai.Position;
        else if (ai.targetSkill is not null)
            direction = ai.targetSkill.Position - ai.Position;
        else if (ai.maxMoveSpeed == 0 && followTarget is not null)
            direction = TowardsHero(ai);

        // One that stands to attack keeps facing its victim, and one that walks up or down turns for no sidestep.
        if (MathF.Abs(direction.X) > SidestepShare * direction.Length())
            _AILookTowards(ai, direction);
    }

    public void _AILookTowards(AIComponent ai, Vector2 direction) => ai.FacesLeft = direction.X < 0;

    public Vector2 TowardsHero(AIComponent ai) => (followTarget?.Position ?? ai.Position) - ai.Position;

    private void ClearTree()
    {
        AIquadTree.ClearAllNodes();
        footprint.Clear();
        AIPoints.Clear();
    }

    private static void RefreshBuildingHP()
    {
        if (LevelManager.Current is not { } level)
            return;
        foreach (var building in level.listBuilding)
            building.UpgradeMaxHP();
    }

    // Nothing in the game calls what follows.

    public void ForceRoat(AIComponent ai) => ai.FacesLeft = true;
}

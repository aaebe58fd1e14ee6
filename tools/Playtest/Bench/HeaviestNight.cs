namespace Duskmere.Playtest;

/// <summary>
/// The last chapter's town at level 3 under its own mobs and boss. Every frame it replaces the enemies that fell and the
/// shots that ended, so hits, deaths, drops and spawns are all in the cost. The town and the boss are too tough to fall.
/// </summary>
internal sealed class HeaviestNight(int enemies, int shots, int[] mobs) : Component
{
    private const int Stage = LatePlayer.Stage;
    private const int Enemies = 100;
    private const int Shots = 500;
    private const float Unbeatable = 1e9f;

    /// <summary>The added shots start within this of the main base, and fly every way.</summary>
    private const float TownRadius = 15;

    /// <summary>An aimed shot starts this far from its enemy.</summary>
    private const float AimedRange = 8;

    /// <summary>A mob lasts about as many of the added shots.</summary>
    private const float HitsToKill = 40;

    /// <summary>As many as a hero can hold, all evolved.</summary>
    private static readonly int[] LateSkills =
    [
        SkillId.SpiralBlade,
        SkillId.StormHammer,
        SkillId.MechaPhoenix,
        SkillId.AcidDevice,
        SkillId.MegaRocket,
        SkillId.EvolvedLightning,
    ];

    private const int GunLevels = 5;

    private readonly List<Projectile> flying = [];
    private int frames,
        pausedFrames;

    /// <summary>How many shots have struck an enemy.</summary>
    public int Hits { get; private set; }

    /// <summary>Most of the added shots fly wide. While there have been fewer hits a frame than this, they fly at an enemy.</summary>
    public double HitsWanted { get; set; }

    /// <param name="times">Multiplies the enemies and the shots.</param>
    public static HeaviestNight Begin(DrivenGame game, int times = 1)
    {
        LatePlayer.Create(game);
        game.StartBattle(Stage, DrivenGame.Row(1, delay: 9999), DrivenGame.Row(2));
        return BeginHere(game, times);
    }

    /// <summary>On the first day of the stage that is open.</summary>
    public static HeaviestNight BeginHere(DrivenGame game, int times = 1)
    {
        if (game.Battle.IsChoosingTownMod)
            game.PlayUntil(() => !game.Battle.IsChoosingTownMod);
        BuildTown(game.Level);
        game.StartNight();
        foreach (var health in Scene.FindAll<Health>())
            health.HP = health.maxHP = Unbeatable;

        var rows = WireJson
            .Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!
            .listStages.Find(stage => stage.stageID == Stage)!
            .listDataSpawn;
        // Amid the added shots the boss would stop most of them, so he stays outside.
        var boss = game.SpawnEnemy(Outskirts(), rows.Last(row => row.bossID > 0).bossID, Unbeatable);
        boss.agent!.Enabled = false;
        int[] mobs =
        [
            .. rows.Select(LevelManager.EnemyOf).Distinct().Where(id => GameDataManager.enemy.Find(id) is Mob),
        ];
        AIPooling.SharedInstance.AddAIsToPoolByWave([.. mobs.Select(id => DrivenGame.Row(1, mob: id))], _ => { });
        return EngineTest.Place(new HeaviestNight(times * Enemies + 1, times * Shots, mobs));
    }

    /// <summary>
    /// From now on every added shot flies at an enemy, and the hero fights with the skills of a last night. His crossbow is
    /// the gun that costs the most: whatever it looses leaves a trail of fire, its ultimate's rain of arrows too.
    /// </summary>
    public void Aim(DrivenGame game)
    {
        if (game.Hero is not { checkTrailBurnOnBow: true, gun.gunData.id: GunId.Crossbow })
            throw new PlaytestException("The hero lacks his crossbow.");
        game.Hero.gun.weaponLevel = GunLevels;
        Alarm.Every(1, 1, UltimateSkillController.Instance.ActiveUltimateSkill);
        if (SideKickManager.Instance.listSideKick.Count < 3 || !game.Mount.IsAlive())
            throw new PlaytestException("The hero lacks his side-kicks or his mount.");
        Array.ForEach(LateSkills, id => game.GiveSkill(id));
        Alarm.Every(1, 1, game.Mount.OnButtonSkillClicked);
        HitsWanted = double.PositiveInfinity;
    }

    /// <summary>A night that ended or stood still would look cheap.</summary>
    public void CheckItWasFought()
    {
        if (!this.IsAlive() || pausedFrames > 0 || !Battlefield.IsNight || flying.Count < shots)
            throw new PlaytestException($"The night did not last: {pausedFrames} frames paused, {flying.Count} shots.");
    }

    [Sample("HeaviestNight")]
    private static void Show(DrivenGame game)
    {
        Begin(game).Aim(game);
        game.RunFor(20);
    }

    protected override void OnCreate() => ProjectileImpactEvents.SharedInstance.AddHitEnemyObserver((_, _) => Hits++);

    protected override void OnFrame()
    {
        frames++;
        pausedFrames += Clock.Scale < 1 ? 1 : 0;
        var recipe = GunUtility.GetProjectileRecipe(Battlefield.Hero.gun);
        for (int alive = AIController.aiComponents.Count; alive < enemies; alive++)
            MapInitializer.instance.hordeSpawner.Spawn(Chance.Pick(mobs), HitsToKill * recipe.damage, 20, Outskirts());

        flying.RemoveAll(static shot => !shot.IsRunning);
        // The added shots stand for the whole town's. Only the hero's own few may leave his bow's trail of fire.
        bool leavesFire = Battlefield.Hero.checkTrailBurnOnBow;
        Battlefield.Hero.checkTrailBurnOnBow = false;
        while (flying.Count < shots)
        {
            var (muzzle, heading) = Hits < HitsWanted * frames ? AimedShot() : StrayShot();
            flying.Add(ProjectileFactory.SharedInstance.SpawnProjectile(recipe, heading, muzzle)!);
        }
        Battlefield.Hero.checkTrailBurnOnBow = leavesFire;
    }

    private static (Vector2 Muzzle, Vector2 Heading) StrayShot() =>
        (LevelManager.Current!.mainBuilding.Position + TownRadius * Chance.InCircle, Chance.Direction);

    private static (Vector2 Muzzle, Vector2 Heading) AimedShot()
    {
        var heading = Chance.Direction;
        return (Chance.Pick(AIController.aiComponents).Position - AimedRange * heading, heading);
    }

    private static Vector2 Outskirts() =>
        Navigation.NearestWalkable(LevelManager.Current!.mainBuilding.Position + 28 * Chance.Direction);

    private static void BuildTown(LevelManager level)
    {
        var configs = BuildingConfigs.ShareInstance;
        level.mainBuilding.LoadData(2, 0);
        foreach (var (i, plot) in level.listBuilding.Where(plot => plot.current_buildding_level == 0).ToList().Index())
        {
            plot.Show();
            plot.LoadData(
                3,
                plot.buildingType switch
                {
                    BUILDING_TYPE.TOWER => configs.tower_skills[i % configs.tower_skills.Count].id,
                    BUILDING_TYPE.DOJO => configs.dojo_skills[i % configs.dojo_skills.Count].id,
                    BUILDING_TYPE.HOUSE => BuildingSkillId.House,
                    BUILDING_TYPE.WALL => BuildingSkillId.Wall,
                    _ => BuildingSkillId.ResearchDamage,
                }
            );
        }
    }
}

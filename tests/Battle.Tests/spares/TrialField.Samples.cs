/*
 * Supplies sample values for trying out spares where a declaration alone does not show what would
 * work. ValueOf goes by the owner and the name of a value, SampleOf by the name of its type, and
 * both answer null when they have no row. Samples come from the running battle where it has a
 * fitting object, and are otherwise built on the spot, some together with a neighbour on the same
 * node. The helpers at the end build those nodes, pairs and shots.
 */
using kwb.Stats;

namespace Duskmere.Game.Tests;

// What cannot be told from a declaration. A new spare needs a row here only if it fails without one.
internal sealed partial class TrialField
{
    /// <summary>
    /// The first row that fits wins. A row with a discard serves any owner that has a value of that
    /// name, so a new one can reach further than the spare it was written for. Naming the owner, as
    /// for VictoryAchievedUI, keeps it narrow. Generic types go by their runtime name, which ends
    /// in a backtick and the number of type parameters.
    /// </summary>
    private object? ValueOf(Type owner, string name) =>
        (owner.Name, name) switch
        {
            (_, "projectilePrefab") => Shot<Projectile>().Node,
            (_, "enemy_id") => Gloomling,
            (_, "objPoolTag") => PickupTags.Wood,
            (_, "makeGhost") => true,
            (_, "rangeCombatProjectile") => bench.Make(typeof(Projectile)),
            (_, "numProjectiles") => 2,
            (_, "shatterPrefab") => AreaTemplates.HarmfulBlast(Color.White),
            (_, "seismicWardPrefab") => NodeOf<SetGameObjectActiveSummon>(),
            (_, "damageBoostPrefab") => NodeOf<DamageBoostInRange>(),
            (_, "runePrefab") => new Node().With(new Rune()),
            (nameof(VictoryAchievedUI), "uiObjs") => new[] { Ui.Heading(out _) },
            ("FastList`1", "index") => 0,
            _ => null,
        };

    /// <summary>
    /// Only the simple name of the type is compared, so a base type's row does not serve its heirs:
    /// ElectricGuitar needs one of its own beside Projectile. The battle's rows hand out living
    /// objects such as Hero and his health, and what one spare does to them is still there for the
    /// next in the same battle. The recipe is a copy made by the with expression, so its two
    /// projectiles do not change the one it was taken from.
    /// </summary>
    private object? SampleOf(Type type) =>
        type.Name switch
        {
            // What the battle has already.
            nameof(PlayerController) or nameof(IAI) => Hero,
            nameof(Health) => Hero.playerHealth,
            nameof(Gun) => Hero.gun,
            nameof(AIComponent) => enemy,
            nameof(AIController) => AIController.SharedInstance,
            nameof(BuildingBase) => BuildPlot<BuildingBase>(),
            nameof(SkillData) => GameDataManager.skill.activeSkills[0],
            nameof(ProjectileRecipe) => GunUtility.GetProjectileRecipe(Hero.gun) with { numOfProjectiles = 2 },
            nameof(AudioClip) => SoundData.Packaged.GetSoundElement(SoundName.Button_Click)!.clip,
            nameof(Routine) => Hero.StartDelayMethod(1, () => { }),
            nameof(BuildingGate) => new Node().Hidden().Add<BuildingGate>(),
            nameof(PowerupMenuState) => Battle.GetState<PowerupMenuState>(),
            nameof(EventData) => WireJson.Blank<EventData>(it =>
                it.tabs = [WireJson.Blank<TabData>(it => it.tasks = [])]
            ),
            nameof(TabData) => WireJson.Blank<TabData>(it => it.tasks = []),
            nameof(InfoRewardMilestone) => new InfoRewardMilestone { info = [] },
            nameof(RewardStageData) => new RewardStageData
            {
                rewards = [],
                dataStage = GameDataManager.LoginData.dataStage,
            },
            nameof(GetRewardStageDataRespond) => new GetRewardStageDataRespond
            {
                data = WireJson.Blank<GetRewardStageData>(it => it.loginData = GameDataManager.LoginData),
            },

            // One of a kind.
            nameof(Powerup) => HolyShield.Powerup,
            nameof(Graphic) => new Image(),
            nameof(Selectable) => new Button { Role = Role.Choice },
            nameof(ItemArtifact) => new ItemStack(),
            nameof(ValueModifier) => new MultValueModifier(0, 2),
            nameof(StatModifier) => new StatModBaseAdd(1),
            nameof(StatLinker) => new StatLinkerBasic(new Stat(), 1),
            nameof(TieredUnlockable) => bench.Make(typeof(RuneUnlocker)),
            nameof(LocalizedString) => new LocalizedString("holy_shield_name"),
            nameof(Projectile) => Shot<Projectile>(),

            // What needs a neighbour on its node.
            nameof(MenuEntry) => On(new Button { Role = Role.Choice }, new MenuEntry()),
            nameof(CheatButton) => On(new Button { Role = Role.Choice }, new CheatButton()),
            nameof(ToggleOnSelect) => On(new Toggle(), new ToggleOnSelect()),
            nameof(SetNativeSizeIcon) => On(new Image(), new SetNativeSizeIcon()),
            nameof(AutoShowPanel) => On(new Panel(), new AutoShowPanel()),
            nameof(StarterPackTimeCD) => On(new Label(), new StarterPackTimeCD { ParentObject = new() }),
            nameof(ElectricGuitar) => Shot<ElectricGuitar>().Node.With(new DamageBurn()).Require<ElectricGuitar>(),
            nameof(ScrollListSource) => Ui.Recycler(out _, Ui.Card().Height(100), 400).Add<ScrollListSource>(),

            nameof(DifficultyController) => Chooser(),
            _ => null,
        };

    /// <summary>
    /// The bench is asked by Type and its result has to be cast before the node can be read. Prefab
    /// values want that node, not the component on it.
    /// </summary>
    private Node NodeOf<T>()
        where T : Component => ((T)bench.Make(typeof(T))).Node;

    /// <summary>
    /// The neighbour goes onto the node first, so a spare that looks for it on being added will
    /// find it. What comes back is the spare, already on its node.
    /// </summary>
    private static T On<T>(Component neighbour, T spare)
        where T : Component => Ui.Stack(100, 100).With(neighbour).Add(spare);

    /// <summary>
    /// Each call builds another shot, so a spare that uses one up or changes it leaves the next
    /// sample as it was.
    /// </summary>
    private static T Shot<T>()
        where T : Projectile, new() => ShotBuilder.Build<T>("Sample", "Shots/BaseBolt");

    /// <summary>
    /// Build returns the node and hands out the controller separately. The node is hung under home
    /// and the list gets two modifiers, so that there is something to choose between.
    /// </summary>
    private DifficultyController Chooser()
    {
        home.AddChild(DifficultyController.Build(out var chooser));
        chooser.modList.mods = [new EliteDamageModifier(), new ReduceVisionModifier()];
        return chooser;
    }
}

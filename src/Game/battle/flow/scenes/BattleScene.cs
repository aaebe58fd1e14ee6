/*
 * Builds two scenes from code: the battle itself, and a transit scene with a loading cover. The
 * hero comes first, because the game controller, the loadout and the enemy systems are handed it.
 * The systems node is filled next, and the screens last, since they take the finished controller
 * and map.
 */
namespace kwb;

/// <summary>The scene that holds the town, its battle and the lobby laid over it. Each area builds its own share.</summary>
public static class BattleScene
{
    public const string Name = "Battle";
    public const string TransitName = "BattleHack";

    [Template("Scenes/" + Name)]
    private static Node Build()
    {
        var hero = HeroBuilder.Build(out var controls);
        var game = new GameController { hero = hero };
        var map = new MapInitializer { GameLevel = new Node("GameLevel") };

        var systems = new Node("Systems")
            .With(new PauseController())
            .With(new SlowUpdateSystem())
            .With(new GameTimer())
            .With(new LoadoutInitializer { Player = hero })
            .With(map)
            .With(new Node("Pools").With(new ObjectPooler()), new Node("GameController").With(game));
        HeroSystems.Build(systems);
        StatusSystems.Build(systems);
        EnemySystems.Build(systems, hero);
        TownSystems.Build(systems);
        // These lookups search the children of the systems node, so they must follow the Build
        // calls above that fill it.
        game.battle_bonus_modifier = systems.GetInChildren<IG_Battle_Bonus>()!;
        map.hordeSpawner = systems.GetInChildren<HordeSpawner>()!;

        // Added after the lookups because it copies the spawner reference, which is unset on the
        // map until then.
        systems.Add(new DifficultyInitializer { hordeSpawner = map.hordeSpawner, gameController = game });

        return new Node(Name).With(
            systems,
            CameraMap.Build(hero.Node),
            map.GameLevel,
            hero.Node,
            controls,
            UIUtils.Build(),
            BattleScreens.Build(game, map),
            BattleTutorial.Build(game),
            LobbyScreens.Build()
        );
    }

    [Template("Scenes/" + TransitName)]
    private static Node BuildTransit()
    {
        // The cover is built from the loading panel's own template and handed to the component
        // through the out parameter.
        var transit = new MoveToBattleScene();
        var cover = Templates.Build(UIUtils.PathOf(typeof(LoadingScenePanel))).As(out transit.cover);
        return new Node(TransitName).With(Canvas.Create("Transit").Node.With(cover).With(transit));
    }
}

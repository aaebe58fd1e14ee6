namespace Duskmere.Testing;

/// <summary>
/// Counts what the bot comes across in its battles: what lies on the map, the runes and the difficulty modifiers that are
/// at work, and the lesson on town mods.
/// </summary>
public sealed class Encounters
{
    private const string TownModLesson = nameof(TownModLesson);

    /// <summary>What any long game should bring.</summary>
    private static readonly string[] Expected =
    [
        TownModLesson,
        nameof(Crate),
        nameof(NextWaveZone),
        nameof(LevelManager.isNightMap),
        .. from type in typeof(Pickup).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Pickup)) && !type.IsAbstract
        select type.Name,
    ];

    private readonly SortedDictionary<string, int> met = [];
    private HashSet<(object Thing, string Name)> inSight = [];

    public IReadOnlyDictionary<string, int> Met => met;
    public IEnumerable<string> Missed => Expected.Except(met.Keys);

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        if (LevelManager.Current is not { } level || Scene.Sole<GameController>() is not { } game)
            return;
        // What a pause hides is not met anew after it.
        var now = Bot.IsInBattle ? ThingsIn(level) : [.. inSight];
        if (game.levelUpUI.arrowTut.IsActive)
            now.Add((game, TownModLesson));
        foreach (var (_, name) in now.Except(inSight))
            met[name] = met.GetValueOrDefault(name) + 1;
        inSight = now;
    }

    private static HashSet<(object Thing, string Name)> ThingsIn(LevelManager level)
    {
        object[] things =
        [
            .. Scene.FindAll<Pickup>(),
            .. Scene.FindAll<Crate>(),
            .. Scene.FindAll<NextWaveZone>(),
            .. Scene.FindAll<Rune>(),
            .. DifficultyInitializer.ShareInstante.InForce,
        ];
        HashSet<(object Thing, string Name)> now = [.. things.Select(thing => (thing, thing.GetType().Name))];
        if (level.isNightMap)
            now.Add((level, nameof(LevelManager.isNightMap)));
        return now;
    }
}
